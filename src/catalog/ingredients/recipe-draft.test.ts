import { expect, test } from 'vitest';
import { toRecipe } from './recipe-draft';

test.each([
  ['1.250', 1.25],
  ['0,125', 0.125],
  ['-1', 0],
  ['', 0],
])('a recipe takes "%s" as %d', (quantity, read) => {
  const line = { ingredientId: 'arroz', ingredientName: 'Arroz', unit: 'kg', quantity, cost: 900 };
  expect(toRecipe([line])).toEqual([{ ingredientId: 'arroz', quantity: read }]);
});
