import type { Translator } from '../../i18n/translate';

/** As they are stored, and what they are called. */
export const INGREDIENT_UNITS = {
  g: 'Ingredients.ingredientUnitG',
  oz: 'Ingredients.ingredientUnitOz',
  unit: 'Ingredients.ingredientUnitUnid',
} as const;

/** After a number. Grams and ounces are written alike in both languages. */
export const unitName = (unit: string, translator: Translator) =>
  unit === 'unit' ? translator(INGREDIENT_UNITS.unit) : unit;
