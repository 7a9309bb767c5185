import { expect, test } from 'vitest';
import { calculateTabTotals } from './tab-totals';

const organization = {
  settings: { serviceCharge: { enabled: true }, iva: { enabled: true } },
  serviceChargeRate: 10,
  ivaRate: 13,
};
const items = [
  { unitPrice: 1000, quantity: 2, discount: 0 },
  { unitPrice: 500, quantity: 1, discount: 10 },
];

test('discounts never stack, and both charges share the discounted base', () => {
  expect(calculateTabTotals({ items, discount: 20, tip: 300 }, organization)).toEqual({
    subtotal: 2450,
    discount: 20,
    discountAmount: 400,
    subtotalAfterDiscount: 2050,
    serviceCharge: 205,
    serviceChargeRate: 10,
    iva: 266.5,
    ivaRate: 13,
    tip: 300,
    total: 2821.5,
  });
});

test.each([
  ['a tab without lines costs its tip', { tip: 300 }, organization, 300],
  ['a negative tab discount counts as none', { items, discount: -5 }, undefined, 2450],
  [
    'a tab without service still pays IVA on everything',
    { items, serviceChargeDisabled: true },
    organization,
    2768.5,
  ],
  ['without an organization nothing is added', { items }, undefined, 2450],
  [
    'a charge that is on with a rate of 0 adds nothing',
    { items },
    { ...organization, ivaRate: 0, serviceChargeRate: null },
    2450,
  ],
])('%s', (_, tab, settings, total) => {
  expect(calculateTabTotals(tab, settings).total).toBe(total);
});

test('a tab that is exempt reports no rate', () => {
  const totals = calculateTabTotals({ items, ivaDisabled: true }, organization);
  expect(totals).toMatchObject({ iva: 0, ivaRate: undefined, serviceChargeRate: 10 });
});
