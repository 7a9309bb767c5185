/*
 * Pins down how the ingredient form reads typed numbers, what it leaves out of the input and when
 * it can be saved.
 */
import { expect, test } from 'vitest';
import type { Ingredient } from './ingredient';
import {
  canSaveIngredient,
  readCost,
  toIngredientForm,
  toIngredientInput,
} from './ingredient-form-data';

const milk: Ingredient = {
  id: 'i1',
  name: 'Leche',
  organizationId: 'o1',
  category: 'drink',
  unit: 'oz',
  cost: 28,
  stock: 12.5,
  minimumStockLevel: 0,
  avoidTracking: false,
  createdAt: new Date(0),
  updatedAt: new Date(0),
};

test('an ingredient keeps its kind and a minimum of 0, and its stock is left to the sales', () => {
  const form = toIngredientForm(milk);
  // The same form is passed as current and as opened, so the stock counts as untouched and is left
  // out. The minimum of 0 has to survive, since 0 is a real minimum and not a missing one.
  expect(toIngredientInput(form, form, milk.category)).toMatchObject({
    category: 'drink',
    stock: undefined,
    minimumStockLevel: 0,
  });
  expect(toIngredientInput({ ...form, stock: '1,5' }, form)).toMatchObject({ stock: 1.5 });
  // For stock, a comma marks decimals and a dot before three digits marks thousands.
  expect(toIngredientInput({ ...form, stock: '25.000' }, form)).toMatchObject({ stock: 25_000 });
});

test.each([
  ['g', '1.125', 1.13],
  ['oz', '1,5', 1.5],
  ['unit', '1.500', 1500],
  ['g', '', 0],
  ['g', '1.125.5', Number.NaN],
] as const)('a cost per %s of "%s" is %s', (unit, cost, read) => {
  expect(readCost({ unit, cost })).toBe(read);
  // NaN fails the `>= 0` check, so "1.125.5" can't be saved, whereas an empty cost reads as 0 and
  // can.
  expect(canSaveIngredient({ ...toIngredientForm(milk), unit, cost })).toBe(!Number.isNaN(read));
});

test('a new one is food, without a minimum, and has to have a name', () => {
  const form = toIngredientForm(undefined, 'c1');
  expect(toIngredientInput(form, form)).toMatchObject({
    category: 'food',
    categoryId: 'c1',
    minimumStockLevel: undefined,
  });
  expect(canSaveIngredient(form)).toBe(false);
  expect(canSaveIngredient({ ...form, name: 'Sal' })).toBe(true);
  expect(canSaveIngredient({ ...form, name: 'Sal', cost: '-1' })).toBe(false);
});
