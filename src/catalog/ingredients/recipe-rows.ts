import type { IngredientAmount } from './ingredient';

/** What a recipe is sent as, in the order of its lines. */
export const toRecipeColumns = (lines: readonly IngredientAmount[]) =>
  lines.map(({ ingredientId, quantity }) => ({ ingredient_id: ingredientId, quantity }));
