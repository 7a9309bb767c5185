/*
 * Checks that losses add up in money and, apart from that, per unit of measure.
 */
import { expect, test } from 'vitest';
import { type InventoryLoss, summarizeLosses } from './inventory-loss';

const lost = (loss: Partial<InventoryLoss>): InventoryLoss => ({
  id: 'loss',
  itemType: 'product',
  itemName: 'Queso',
  unit: 'kg',
  quantity: 1,
  unitCost: 100,
  unitPrice: 8000,
  source: 'catalog',
  tabCustomerName: null,
  note: null,
  reportedByName: null,
  reportedAt: '2026-07-01',
  ...loss,
});

test('products count at their price and ingredients at their cost, each unit by itself', () => {
  // The kilograms give 800 + 1600 = 2400, and 0.1 + 0.2 is rounded to 0.3. The 2 units have no
  // price and add nothing to the amount; 30 g at a cost of 100 add 3000.
  const summary = summarizeLosses([
    lost({ quantity: 0.1 }),
    lost({ quantity: 0.2 }),
    lost({ unit: 'unit', quantity: 2, unitPrice: null }),
    lost({ itemType: 'ingredient', unit: 'g', quantity: 30, unitPrice: null }),
  ]);
  expect(summary).toEqual({
    total: 5400,
    products: { quantities: { kg: 0.3, unit: 2 }, amount: 2400 },
    ingredients: { quantities: { g: 30 }, amount: 3000 },
  });
});
