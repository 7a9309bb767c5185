/*
 * Checks that staged lines become printed lines with the same ids, unit prices and trimmed notes.
 * Small builders supply the few fields these tests need, and the results are compared with worked
 * amounts. The bundle's definition is built apart from the line that chose from it, so the two can
 * be made to disagree.
 */
import { expect, test } from 'vitest';
import type { ChoiceDefinition } from '../../catalog/choices/choice';
import type { Product } from '../../catalog/products/product';
import { stagedUnitPrice } from './staged-line';
import { toPrintedLines } from './staged-order';

const product = (id: string, price: number) =>
  ({ id, name: id, category: 'Menú', price }) as Product;
/**
 * The staged combo picks one unit, so 1 here makes that choice complete and 2 makes it fall short.
 */
const bundle = (requiredUnits: number): ChoiceDefinition => ({
  id: 'bundle',
  kind: 'promotion',
  organizationId: 'soda',
  productId: 'Combo',
  isActive: true,
  createdAt: new Date(),
  updatedAt: new Date(),
  groups: [
    {
      id: 'drinks',
      mode: 'choose',
      requiredUnits,
      options: [{ id: 'o', itemId: 'Fresco', quantity: 1, defaultQuantity: 0 }],
    },
  ],
});
const definitions = (bundled: ChoiceDefinition) => ({
  choices: [bundled],
  products: [{ id: 'Fresco', name: 'Fresco de cas' }],
  ingredients: [],
});
const combo = {
  id: '1',
  product: product('Combo', 5000),
  quantity: 2,
  selections: [{ groupId: 'drinks', lines: [{ itemId: 'Fresco', quantity: 1 }] }],
};

test('the printed lines are the written ones, with their prices and parts', () => {
  const egg = { modifierId: 'egg', name: 'Con huevo', price: 500 };
  // By weight, 0.25 kg at 8000 gives 2000; the egg turns 3000 into 3500. A note of one blank comes
  // out as undefined, like an empty one.
  const staged = [
    combo,
    { id: '2', product: product('Queso', 8000), quantity: 1, notes: '', weightKg: 0.25 },
    {
      id: '3',
      product: product('Casado', 3000),
      quantity: 1,
      notes: ' bien frito ',
      modifiers: [egg],
    },
    { id: '4', product: product('Casado', 3000), quantity: 1, notes: ' ' },
  ];
  const printed = toPrintedLines(staged, definitions(bundle(1)), new Date());
  expect(printed.map(({ id }) => id)).toEqual(staged.map(({ id }) => id));
  expect(printed.map(({ unitPrice, notes }) => [unitPrice, notes])).toEqual([
    [5000, undefined],
    [2000, undefined],
    [3500, 'bien frito'],
    [3000, undefined],
  ]);
  expect(printed[0]?.promotionComponents?.[0]?.productName).toBe('Fresco de cas');
});

test('a staged line costs what it will cost on the tab', () => {
  // The quantity of 2 must not enter the unit price: 0.25 of 3000 is 750, not 1500.
  expect(
    [
      { modifiers: [{ modifierId: 'egg', name: 'Con huevo', price: 500 }] },
      { weightKg: 0.25 },
      {},
    ].map((line) => stagedUnitPrice({ product: product('Casado', 3000), quantity: 2, ...line })),
  ).toEqual([3500, 750, 3000]);
});

test('a bundle that was changed meanwhile is not ordered as it was chosen', () => {
  expect(() => toPrintedLines([combo], definitions(bundle(2)), new Date())).toThrow(
    'requires exactly 2',
  );
});
