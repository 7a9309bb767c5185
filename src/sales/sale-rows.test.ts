import { expect, test } from 'vitest';
import { summarizeSalesRange } from './reports/sales-totals';
import { mapSaleRow, type SaleRow } from './sale-rows';
import { colones, dollars } from './testing/sale';

const day = new Date(2024, 4, 4, 12);
const paymentMethods = new Map([colones, dollars].map((method) => [method.id, method]));

test.each([
  ['colones', colones, 5879.67476],
  ['dollars', dollars, 5879.67476 / 500],
])('what was paid in %s adds up to the totals of the sales, to the cent', (_, method, amount) => {
  const row = {
    total: 5879.67,
    sale_date: day.toISOString(),
    payment_methods: [{ methodId: method.id, amount }],
  } as SaleRow;
  const sale = mapSaleRow(row, { paymentMethods, members: new Map(), simpleUsers: new Map() });
  const { paymentMethodBreakdown } = summarizeSalesRange([sale, sale, sale], day, day, 500);
  expect(paymentMethodBreakdown.get(method.name)?.total).toBeCloseTo(17_639.01, 3);
});
