/*
 * Translates between a stored product and the text fields of its form. `toProductForm` fills the
 * form, `canSaveProduct` judges what was typed, and `toProductInput` turns it into the values to
 * save. The last one also needs the form as it was opened, to tell a changed stock from an
 * untouched one. It doesn't check anything itself, so `canSaveProduct` has to come first: an
 * unreadable cost would otherwise be saved as 0.
 */
import { parseInputNumber } from '../../ui/input-number';
import { priceText } from '../amounts/price-text';
import { readTypedAmount } from '../amounts/typed-amount';
import type { RecipeDraftLine } from '../ingredients/recipe-draft';
import type { Product } from './product';
import type { ProductInput } from './products-service';

/** What the form shows. Every number is the text that was typed. */
export type ProductFormData = {
  /**
   * Where a product has no value the form holds an empty string, and saving turns that back into
   * null, 0 or undefined, depending on the field.
   */
  name: string;
  categoryId: string;
  cost: string;
  /** Net. */
  price: string;
  stock: string;
  minimumStockLevel: string;
  providerId: string;
  providerCode: string;
  sku: string;
  notes: string;
  avoidTracking: boolean;
  isEnabled: boolean;
  isComposite: boolean;
  isSoldByWeight: boolean;
  openModifiersOnAdd: boolean;
  defaultModifierCategoryId: string;
  /**
   * Kept apart from the days, so that "limited, but no day chosen yet" can be told from "sold
   * every day".
   */
  limitWeekdays: boolean;
  /** 0 is Sunday; ascending. */
  availableWeekdays: number[];
  recipe: RecipeDraftLine[];
};

/**
 * A dish starts with tracking off; any other product starts tracked.
 */
export const emptyProductForm = (isComposite = false, categoryId = ''): ProductFormData => ({
  name: '',
  categoryId,
  cost: '',
  price: '',
  stock: '',
  minimumStockLevel: '',
  providerId: '',
  providerCode: '',
  sku: '',
  notes: '',
  avoidTracking: isComposite,
  isEnabled: true,
  isComposite,
  isSoldByWeight: false,
  openModifiersOnAdd: false,
  defaultModifierCategoryId: '',
  limitWeekdays: false,
  availableWeekdays: [],
  recipe: [],
});

/** Blank for 0, which is as good as none: a digit typed before it would make 500 of 50. */
const numberText = (number: number | undefined) => (number ? String(number) : '');

export function toProductForm(
  product: Product,
  recipe: RecipeDraftLine[],
  isPromoBundle: boolean,
): ProductFormData {
  // Bundles and products sold by weight open without a modifier category, even if one is stored.
  // `canSaveProduct` and `toProductInput` make the same exception, and the three have to agree.
  const modifierCategory =
    isPromoBundle || product.isSoldByWeight ? '' : (product.defaultModifierCategoryId ?? '');
  const weekdays = product.availableWeekdays ?? [];
  // Fields the product lacks get their defaults here: enabled, not sold by weight, and untracked
  // only if it is a dish. `toSorted` copies the weekdays, so the product's own array keeps its
  // order.
  return {
    name: product.name,
    categoryId: product.categoryId ?? '',
    cost: numberText(product.cost),
    price: priceText(product.price),
    stock: numberText(product.stock),
    minimumStockLevel: numberText(product.minimumStockLevel),
    providerId: product.providerId ?? '',
    providerCode: product.providerCode ?? '',
    sku: product.sku ?? '',
    notes: product.notes ?? '',
    avoidTracking: product.avoidTracking ?? product.isComposite ?? false,
    isEnabled: product.isEnabled ?? true,
    isComposite: product.isComposite ?? false,
    isSoldByWeight: product.isSoldByWeight ?? false,
    openModifiersOnAdd: modifierCategory !== '',
    defaultModifierCategoryId: modifierCategory,
    limitWeekdays: weekdays.length > 0,
    availableWeekdays: weekdays.toSorted((one, other) => one - other),
    recipe,
  };
}

/** Kilograms have three decimals, units none: "1.500" is one and a half, or fifteen hundred. */
const readStock = (text: string, isWeight: boolean) =>
  isWeight ? (parseInputNumber(text) ?? Number.NaN) : readTypedAmount(text);

/**
 * Text that can't be read arrives as NaN, which fails `>= 0` just as a negative number does. Blank
 * text passes: the field is optional.
 */
const isBlankOrAmount = (number: number, text: string) => !text.trim() || number >= 0;

/**
 * A product that is off sale may be saved without a day, as it isn't sold on any.
 */
export const areWeekdaysMissing = (form: ProductFormData) =>
  form.isEnabled && form.limitWeekdays && form.availableWeekdays.length === 0;

export function canSaveProduct(form: ProductFormData, isPromoBundle = false) {
  const isModifierCategoryMissing =
    !isPromoBundle &&
    !form.isSoldByWeight &&
    form.openModifiersOnAdd &&
    !form.defaultModifierCategoryId;
  // The price is the one amount that may not be blank, though "0" is accepted. Cost, stock and
  // minimum stock may be empty but not unreadable: "5-" is refused.
  return (
    form.name.trim() !== '' &&
    form.categoryId !== '' &&
    readTypedAmount(form.price) >= 0 &&
    isBlankOrAmount(readTypedAmount(form.cost), form.cost) &&
    [form.stock, form.minimumStockLevel].every((text) =>
      isBlankOrAmount(readStock(text, form.isSoldByWeight), text),
    ) &&
    !areWeekdaysMissing(form) &&
    !isModifierCategoryMissing
  );
}

/** The stock is left out unless somebody changed it: sales go on while the form is open. */
export function toProductInput(
  form: ProductFormData,
  opened: ProductFormData,
  isPromoBundle = false,
): Omit<ProductInput, 'id' | 'category'> {
  // Blank text becomes 0 here, since neither NaN nor 0 is truthy.
  const stockOf = (text: string) => readStock(text, form.isSoldByWeight) || 0;
  const opensModifiers = form.openModifiersOnAdd && !isPromoBundle && !form.isSoldByWeight;
  // The stock is compared as text. Opened with "24" and still "24", it is undefined; emptied, it
  // is 0. A stock of 0 opens blank, so leaving it blank is no change either. A minimum of 0 is the
  // same as none and becomes undefined, while a provider, modifier category or weekday limit that
  // was taken away is sent as null.
  return {
    name: form.name.trim(),
    categoryId: form.categoryId,
    cost: readTypedAmount(form.cost) || 0,
    price: readTypedAmount(form.price),
    stock: form.stock === opened.stock ? undefined : stockOf(form.stock),
    minimumStockLevel: stockOf(form.minimumStockLevel) || undefined,
    providerId: form.providerId || null,
    providerCode: form.providerCode.trim(),
    sku: form.sku,
    notes: form.notes.trim(),
    avoidTracking: form.avoidTracking,
    isEnabled: form.isEnabled,
    isComposite: form.isComposite,
    isSoldByWeight: form.isSoldByWeight,
    defaultModifierCategoryId: opensModifiers ? form.defaultModifierCategoryId : null,
    availableWeekdays: form.limitWeekdays ? form.availableWeekdays : null,
  };
}
