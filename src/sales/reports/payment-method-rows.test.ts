import { expect, test } from 'vitest';
import { formatCurrency } from '../../session/currency';
import { colones, dollars, sale } from '../testing/sale';
import { describeMethodAmount, getPaymentMethodRows } from './payment-method-rows';
import { summarizeSalesRange } from './sales-totals';

test('dollars show as they were paid, and count as what they are worth', () => {
  const day = new Date(2024, 4, 4);
  const payments = [
    { id: '1', paymentMethod: dollars, amount: 12.5 },
    { id: '2', paymentMethod: colones, amount: 18_750 },
  ];
  const rows = getPaymentMethodRows(
    summarizeSalesRange([sale({ paymentMethods: payments })], day, day, 500),
  );
  expect(
    rows.map((row) => [
      row.name,
      row.percentage,
      describeMethodAmount(row, (amount) => formatCurrency(amount, 'CRC')),
    ]),
  ).toEqual([
    ['DÓLARES', 25, '$12.50 (₡6,250.00)'],
    ['COLONES', 75, '₡18,750.00'],
  ]);
});
