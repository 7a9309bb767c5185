/*
 * Checks the sums behind paying a bill: dollars at a rate, when a bill counts as paid, and whose
 * amount shrinks by the change. The methods in `METHODS` are shared by these cases, and the
 * payments are written as pairs of method and amount.
 */
import { expect, test } from 'vitest';
import {
  capPaymentsToTotal,
  convertToOtherCurrency,
  isFullyPaid,
  lacksExchangeRate,
  paymentRateOf,
  sumPaymentsInLocal,
} from './payments';

/**
 * Dollars and colones are cash; the card is not, which decides where change comes off.
 */
const METHODS = [
  { id: 'dollars', defaultPaymentMethodId: 1 },
  { id: 'colones', defaultPaymentMethodId: 2 },
  { id: 'card', defaultPaymentMethodId: 4 },
];
const paid = (...payments: [methodId: string, amount: number][]) =>
  payments.map(([methodId, amount]) => ({ methodId, amount }));

test('dollars count at the rate, unless the bill is in dollars or nobody set a rate', () => {
  const payments = paid(['dollars', 10], ['colones', 2000]);
  // 10 × 520 + 2000 is 7200; without a rate the 10 is added as it is.
  expect(sumPaymentsInLocal(payments, METHODS, 520)).toBe(7200);
  expect(sumPaymentsInLocal(payments, METHODS, 0)).toBe(2010);
  expect(paymentRateOf({ currency: 'CRC', exchangeRate: 520 })).toBe(520);
  expect(paymentRateOf({ currency: 'USD', exchangeRate: 520 })).toBe(0);
});

test.each([
  ['dollars', 'CRC', 0, true],
  ['dollars', 'CRC', 520, false],
  ['dollars', 'USD', 0, false],
  ['colones', 'CRC', 0, false],
])(
  '%s on a bill in %s at the rate %d lack the rate: %s',
  (id, currency, exchangeRate, isLacking) => {
    const [method = {}] = METHODS.filter((known) => known.id === id);
    expect(lacksExchangeRate(method, { currency, exchangeRate })).toBe(isLacking);
  },
);

test.each([
  [10_000, 9999.995, true],
  [10_000, 9999.98, false],
  [10_000, 12_000, true],
  [0, 0, false],
])('of %d, %d paid is enough: %s', (total, amount, isEnough) => {
  // 0.005 short is within the tolerance of 0.01, and 0.02 short is not.
  expect(isFullyPaid(paid(['card', amount]), METHODS, total, 520)).toBe(isEnough);
});

// In the third case 10 dollars are 5000, so 12,000 was paid and 2000 comes off the colones, the
// cash entered last. In the fourth the cash covers only 1000 of the 2000, and the card gives the
// rest.
test.each([
  [10_000, paid(['card', 6000], ['colones', 6000]), paid(['card', 6000], ['colones', 4000])],
  [10_000, paid(['colones', 12_000], ['card', 3000]), paid(['colones', 7000], ['card', 3000])],
  [
    10_000,
    paid(['dollars', 10], ['card', 4000], ['colones', 3000]),
    paid(['dollars', 10], ['card', 4000], ['colones', 1000]),
  ],
  [5000, paid(['colones', 1000], ['card', 6000]), paid(['colones', 0], ['card', 5000])],
  [7500, paid(['dollars', 20]), paid(['dollars', 15])],
  [10_000, paid(['colones', 4000]), paid(['colones', 4000])],
])('the change on %d comes off the cash', (total, payments, recorded) => {
  expect(capPaymentsToTotal(payments, total, METHODS, 500)).toEqual(recorded);
});

test('a total is shown in the other currency', () => {
  // 5000 / 512.37 is about 9.7586, rounded to cents.
  expect(convertToOtherCurrency(5000, 'CRC', 512.37)).toEqual({ amount: 9.76, currency: 'USD' });
  expect(convertToOtherCurrency(10, 'USD', 512.37)).toEqual({ amount: 5123.7, currency: 'CRC' });
  expect(convertToOtherCurrency(10, 'CRC', 0)).toBeUndefined();
});
