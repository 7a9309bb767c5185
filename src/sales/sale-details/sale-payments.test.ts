/*
 * Checks how changing the method of one payment converts its amount, and when the dollars received
 * are stored along with the payments.
 */
import { expect, test } from 'vitest';
import { colones, dollars, method } from '../testing/sale';
import { reassignSalePaymentMethod, toStoredPayments } from './sale-payments';

const card = method('Tarjeta', 4);
const methods = [colones, dollars, card];
const payments = [
  { id: '1', paymentMethod: colones, amount: 100 },
  { id: '2', paymentMethod: dollars, amount: 10 },
];

// At a rate of 500, 100 colones become 0.2 dollars; at 520, 10 dollars become 5200. A rate of 0
// leaves the amount alone, and undefined means that there is nothing to change.
test.each([
  ['colones become dollars', '1', dollars.id, 500, [0.2, 10]],
  ['dollars become colones', '2', card.id, 520, [100, 5200]],
  ['without a rate nothing is converted', '1', dollars.id, 0, [100, 10]],
  ['from one method in colones to another', '1', card.id, 500, [100, 10]],
  ['the method it has already', '1', colones.id, 500, undefined],
  ['a method that is gone', '1', 'gone', 500, undefined],
])('%s', (_, id, methodId, rate, amounts) => {
  const changed = reassignSalePaymentMethod(payments, methods, id, methodId, rate);
  expect(changed?.map(({ amount }) => amount)).toEqual(amounts);
});

test('the dollars handed over stay while any dollars were paid with', () => {
  const corrected = reassignSalePaymentMethod(payments, methods, '1', card.id, 500) ?? [];
  expect(toStoredPayments(corrected, 20)).toEqual([
    { methodId: 'Tarjeta', amount: 100 },
    { methodId: 'Dólares', amount: 10 },
    { totalDollarsReceived: 20 },
  ]);
  // This moves the last dollar payment to colones, so the entry with the dollars received goes and
  // two payments remain.
  const inColones = reassignSalePaymentMethod(corrected, methods, '2', colones.id, 500) ?? [];
  expect(toStoredPayments(inColones, 20)).toHaveLength(2);
});
