/*
 * Follows a product through its form and back: opened, changed, checked and turned into the input
 * for saving. One valid product serves as the base, and each test alters only what it is about.
 * The last test covers the switches, whose partial results are spread over a form.
 */
import { expect, test } from 'vitest';
import type { Product } from './product';
import {
  canSaveProduct,
  emptyProductForm,
  type ProductFormData,
  toProductForm,
  toProductInput,
} from './product-form-data';
import { chooseWeekdays, switchRecipe, switchWeight } from './product-form-switches';

/**
 * The values are chosen to be awkward: a price with three decimals that must survive unrounded,
 * and weekdays out of order that must come back ascending.
 */
const beer: Product = {
  id: 'p1',
  name: 'Cerveza',
  category: 'Bebidas',
  categoryId: 'c1',
  cost: 0,
  price: 975.609,
  stock: 24,
  organizationId: 'o1',
  defaultModifierCategoryId: 'm1',
  availableWeekdays: [5, 1],
};
const open = (more: Partial<Product> = {}, isBundle = false) =>
  toProductForm({ ...beer, ...more }, [], isBundle);

test('an opened product is saved as it was, its stock left to the sales', () => {
  const form = open();
  // Passing the same form twice means nobody touched the stock, so it is left undefined.
  expect(toProductInput(form, form)).toMatchObject({
    name: 'Cerveza',
    price: 975.609,
    stock: undefined,
    defaultModifierCategoryId: 'm1',
    availableWeekdays: [1, 5],
  });
  // Emptying the field is a change and means 0, not "leave it as it is".
  expect(toProductInput({ ...form, stock: '' }, form).stock).toBe(0);
  expect(toProductInput({ ...form, stock: '1.500' }, form).stock).toBe(1500);
  // Weight changes two things: the same "1.500" is now one and a half, and the modifier category
  // of the base product no longer applies.
  const weighed = open({ isSoldByWeight: true });
  expect(weighed.openModifiersOnAdd).toBe(false);
  expect(toProductInput({ ...weighed, stock: '1.500' }, weighed).stock).toBe(1.5);
});

test.each<[string, Partial<ProductFormData>, boolean]>([
  ['a price of 0', { price: '0' }, true],
  ['no price', { price: ' ' }, false],
  ['a negative price', { price: '-5' }, false],
  ['a cost that is no number', { cost: '5-' }, false],
  ['a negative stock', { stock: '-1' }, false],
  ['no name', { name: ' ' }, false],
  ['no day of the week', { limitWeekdays: true, availableWeekdays: [] }, false],
  [
    'no day while it is off sale',
    { limitWeekdays: true, availableWeekdays: [], isEnabled: false },
    true,
  ],
  ['modifiers without a category', { defaultModifierCategoryId: '' }, false],
])('%s: can be saved %#', (_, change, canSave) => {
  // The unaltered form can be saved, so every false comes from the one change in its row.
  expect(canSaveProduct({ ...open(), ...change })).toBe(canSave);
});

test('a dish has a recipe, a weighed product has none, and neither without a day', () => {
  // The order of the spreads is the order of the user's choices; the later switch overrides what
  // the earlier one set.
  const dish = { ...emptyProductForm(), ...switchRecipe(true) };
  expect(dish).toMatchObject({ isComposite: true, avoidTracking: true });
  expect({ ...dish, ...switchWeight(true) }).toMatchObject({ isComposite: false, recipe: [] });
  expect({ ...open(), ...chooseWeekdays([]) }).toMatchObject({ limitWeekdays: false });
});
