/** As they are stored, and what they are called. */
export const INGREDIENT_UNITS = {
  g: 'Ingredients.ingredientUnitG',
  oz: 'Ingredients.ingredientUnitOz',
  unit: 'Ingredients.ingredientUnitUnid',
} as const;
