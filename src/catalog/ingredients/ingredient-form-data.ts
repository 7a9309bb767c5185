import { parseInputNumber } from '../../ui/input-number';
import { roundMoney } from '../amounts/prices';
import {
  isNonNegativeNumberText,
  parseDecimalInput,
  readTypedAmount,
} from '../amounts/typed-amount';
import type { Ingredient } from './ingredient';
import type { IngredientInput } from './ingredients-service';

/** What the form shows. Every number is the text that was typed. */
export type IngredientFormData = {
  name: string;
  categoryId: string;
  unit: Ingredient['unit'];
  cost: string;
  stock: string;
  minimumStockLevel: string;
  providerId: string;
  providerCode: string;
  sku: string;
  notes: string;
  avoidTracking: boolean;
};

const numberText = (number: number | undefined) => (number === undefined ? '' : String(number));

export const toIngredientForm = (
  ingredient: Ingredient | undefined,
  categoryId = '',
): IngredientFormData => ({
  name: ingredient?.name ?? '',
  categoryId: ingredient ? (ingredient.categoryId ?? '') : categoryId,
  unit: ingredient?.unit ?? 'g',
  // A digit typed before a 0 would make 500 of 50.
  cost: numberText(ingredient?.cost || undefined),
  stock: numberText(ingredient?.stock || undefined),
  minimumStockLevel: numberText(ingredient?.minimumStockLevel),
  providerId: ingredient?.providerId ?? '',
  providerCode: ingredient?.providerCode ?? '',
  sku: ingredient?.sku ?? '',
  notes: ingredient?.notes ?? '',
  avoidTracking: ingredient?.avoidTracking ?? false,
});

/** A gram costs a colón or two, and "1.125" is little more than one; for a whole unit, it is thousands. */
export function readCost({ cost, unit }: Pick<IngredientFormData, 'cost' | 'unit'>) {
  if (!cost.trim()) return 0;
  const amount = unit === 'unit' ? readTypedAmount(cost) : (parseInputNumber(cost) ?? Number.NaN);
  return Number.isFinite(amount) ? roundMoney(amount) : amount;
}

export const canSaveIngredient = (form: IngredientFormData) =>
  form.name.trim() !== '' &&
  readCost(form) >= 0 &&
  [form.stock, form.minimumStockLevel].every(isNonNegativeNumberText);

/** The stock is left out unless somebody changed it: sales go on while the form is open. */
export function toIngredientInput(
  form: IngredientFormData,
  opened: IngredientFormData,
  type: Ingredient['category'] = 'food',
): Omit<IngredientInput, 'id'> {
  const { stock, minimumStockLevel, avoidTracking } = form;
  return {
    name: form.name.trim(),
    category: type,
    unit: form.unit,
    cost: readCost(form),
    stock: stock === opened.stock ? undefined : parseDecimalInput(stock),
    minimumStockLevel: minimumStockLevel.trim() ? parseDecimalInput(minimumStockLevel) : undefined,
    providerId: form.providerId,
    providerCode: form.providerCode.trim(),
    sku: form.sku,
    notes: form.notes.trim(),
    avoidTracking,
    categoryId: form.categoryId,
  };
}
