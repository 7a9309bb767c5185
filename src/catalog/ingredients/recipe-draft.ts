import { parseDecimalInput } from '../amounts/typed-amount';
import type { Ingredient, IngredientAmount } from './ingredient';

/** One row of a recipe that is being edited. */
export type RecipeDraftLine = {
  ingredientId: string;
  ingredientName: string;
  unit: string;
  /** As typed. */
  quantity: string;
  /** Of one unit. */
  cost: number;
};

export const toDraftLine = (
  { id, name, unit, cost }: Pick<Ingredient, 'id' | 'name' | 'unit' | 'cost'>,
  quantity = 1,
): RecipeDraftLine => ({
  ingredientId: id,
  ingredientName: name,
  unit,
  quantity: String(quantity),
  cost,
});

/** Stock is counted in hundredths: the 1.250 g of a recipe are more than a kilogram. */
const quantityOf = ({ quantity }: RecipeDraftLine) => Math.max(0, parseDecimalInput(quantity));

export const hasQuantity = (line: RecipeDraftLine) => quantityOf(line) > 0;

export const lineCost = (line: RecipeDraftLine) => quantityOf(line) * line.cost;

export const recipeCost = (lines: readonly RecipeDraftLine[]) =>
  lines.reduce((sum, line) => sum + lineCost(line), 0);

export const toRecipe = (lines: readonly RecipeDraftLine[]): IngredientAmount[] =>
  lines.map((line) => ({ ingredientId: line.ingredientId, quantity: quantityOf(line) }));
