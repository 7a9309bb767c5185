import type { ProductFormData } from './product-form-data';

/** What else changes when a switch of the form is turned. */

const noModifiers = { openModifiersOnAdd: false, defaultModifierCategoryId: '' };

export const switchWeight = (isSoldByWeight: boolean): Partial<ProductFormData> =>
  isSoldByWeight
    ? { isSoldByWeight, isComposite: false, recipe: [], ...noModifiers }
    : { isSoldByWeight };

export const switchModifiers = (openModifiersOnAdd: boolean): Partial<ProductFormData> =>
  openModifiersOnAdd ? { openModifiersOnAdd } : noModifiers;

/** A dish has no stock of its own: its ingredients have. */
export const switchRecipe = (isComposite: boolean): Partial<ProductFormData> =>
  isComposite
    ? { isComposite, avoidTracking: true, isSoldByWeight: false }
    : { isComposite, avoidTracking: false, recipe: [] };

const ALL_WEEKDAYS = [0, 1, 2, 3, 4, 5, 6];

export const switchWeekdays = (
  limitWeekdays: boolean,
  known: readonly number[],
): Partial<ProductFormData> => ({
  limitWeekdays,
  availableWeekdays: limitWeekdays ? (known.length > 0 ? [...known] : ALL_WEEKDAYS) : [],
});

/** Without a single day left, the limit has no sense. */
export const chooseWeekdays = (days: readonly number[]): Partial<ProductFormData> => ({
  limitWeekdays: days.length > 0,
  availableWeekdays: days.toSorted((one, other) => one - other),
});
