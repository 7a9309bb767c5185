import { expect, test } from 'vitest';
import type { Promotion } from '../../catalog/choices/promotion';
import type { Product } from '../../catalog/products/product';
import { toOrder } from './staged-order';

const product = (id: string, price: number) =>
  ({ id, name: id, category: 'Menú', price }) as Product;
const bundle = (requiredUnits: number): Promotion => ({
  id: 'bundle',
  organizationId: 'soda',
  promoProductId: 'Combo',
  isActive: true,
  createdAt: new Date(),
  updatedAt: new Date(),
  groups: [
    {
      id: 'drinks',
      productPromotionId: 'bundle',
      mode: 'choose',
      requiredUnits,
      options: [{ id: 'o', groupId: 'drinks', componentProductId: 'Fresco', defaultQuantity: 0 }],
    },
  ],
});
const definitions = (promotion: Promotion) => ({
  promotions: [promotion],
  configurations: [],
  products: [{ id: 'Fresco', name: 'Fresco de cas' }],
  ingredients: [],
});
const combo = {
  lineId: '1',
  product: product('Combo', 5000),
  quantity: 2,
  notes: '',
  promotionSelections: [{ groupId: 'drinks', lines: [{ productId: 'Fresco', quantity: 1 }] }],
};

test('the printed lines are the written ones, with their prices and parts', () => {
  const egg = { modifierId: 'egg', name: 'Con huevo', price: 500 };
  const staged = [
    combo,
    { lineId: '2', product: product('Queso', 8000), quantity: 1, notes: '', weightKg: 0.25 },
    {
      lineId: '3',
      product: product('Casado', 3000),
      quantity: 1,
      notes: ' bien frito ',
      modifiers: [egg],
    },
    { lineId: '4', product: product('Casado', 3000), quantity: 1, notes: ' ' },
  ];
  const { items, printed } = toOrder(staged, definitions(bundle(1)), new Date());
  expect(printed.map(({ id }) => id)).toEqual(items.map(({ itemId }) => itemId));
  expect(printed.map(({ unitPrice, notes }) => [unitPrice, notes])).toEqual([
    [5000, undefined],
    [2000, undefined],
    [3500, 'bien frito'],
    [3000, undefined],
  ]);
  expect(printed[0]?.promotionComponents?.[0]?.productName).toBe('Fresco de cas');
});

test('a bundle that was changed meanwhile is not ordered as it was chosen', () => {
  expect(() => toOrder([combo], definitions(bundle(2)), new Date())).toThrow('requires exactly 2');
});
