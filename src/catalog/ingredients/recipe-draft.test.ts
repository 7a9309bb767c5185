/*
 * Checks how toRecipe reads typed quantities: "1.250" as 1250, "0,5" as a half, negative or empty
 * text as 0.
 */
import { expect, test } from 'vitest';
import { toRecipe } from './recipe-draft';

test.each([
  ['1.250', 1250],
  ['1.25', 1.25],
  ['0,5', 0.5],
  ['0.004', 0],
  ['-1', 0],
  ['', 0],
])('a recipe takes "%s" as %d', (quantity, read) => {
  const line = { ingredientId: 'arroz', ingredientName: 'Arroz', unit: 'g', quantity, cost: 1.2 };
  expect(toRecipe([line])).toEqual([{ ingredientId: 'arroz', quantity: read }]);
});
