/*
 * Carries a modifier into its edit form and back: a stored modifier, or none, becomes text fields,
 * these are checked, and then they are turned into the input that the service saves. Empty text
 * stands for a missing value in the form, and becomes null again for the category and the notes.
 * The way back checks nothing itself, so canSaveModifier has to pass first.
 */
import { priceText } from '../amounts/price-text';
import { isNonNegativeNumberText, readTypedAmount } from '../amounts/typed-amount';
import type { Ingredient } from '../ingredients/ingredient';
import {
  hasQuantity,
  type RecipeDraftLine,
  toDraftLine,
  toRecipe,
} from '../ingredients/recipe-draft';
import type { ProductModifier } from './modifier';
import type { ProductModifierInput } from './modifiers-service';

export const MODIFIER_NAME_MAX_LENGTH = 25;
export const MODIFIER_NOTES_MAX_LENGTH = 130;

export type ModifierForm = {
  name: string;
  type: string;
  categoryId: string;
  notes: string;
  price: string;
  recipe: RecipeDraftLine[];
};

export const toModifierForm = (
  modifier: ProductModifier | undefined,
  ingredients: readonly Ingredient[],
): ModifierForm => ({
  name: modifier?.name ?? '',
  type: modifier?.type ?? '',
  categoryId: modifier?.categoryId ?? '',
  notes: modifier?.notes ?? '',
  price: modifier?.price ? priceText(modifier.price) : '',
  recipe: (modifier?.ingredients ?? []).map(({ ingredientId, quantity }) => {
    // An ingredient that isn't in the list still gets a line, nameless and at cost 0, so its id
    // and quantity aren't lost from the form.
    const known = ingredients.find(({ id }) => id === ingredientId);
    return toDraftLine(known ?? { id: ingredientId, name: '', unit: 'unit', cost: 0 }, quantity);
  }),
});

export const canSaveModifier = ({ name, type, notes, price, recipe }: ModifierForm) =>
  name.trim() !== '' &&
  name.length <= MODIFIER_NAME_MAX_LENGTH &&
  type !== '' &&
  notes.length <= MODIFIER_NOTES_MAX_LENGTH &&
  isNonNegativeNumberText(price) &&
  recipe.every(hasQuantity);

/**
 * Notes of nothing but spaces are stored as null, and a blank price as 0.
 */
export const toModifierInput = (id: string, form: ModifierForm): ProductModifierInput => ({
  id,
  name: form.name.trim(),
  type: form.type,
  categoryId: form.categoryId || null,
  notes: form.notes.trim() || null,
  price: form.price.trim() ? readTypedAmount(form.price) : 0,
  ingredients: toRecipe(form.recipe),
});
