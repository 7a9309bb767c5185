/*
 * Checks the rounding of cents and net prices where binary fractions, negative zero or NaN would
 * show.
 */
import { expect, test } from 'vitest';
import {
  applyPriceMultiplier,
  formatMoneyTwoDecimals,
  formatPriceFourDecimals,
  netPriceFromFinal,
  priceWithModifiers,
  toCents,
} from './prices';

// -0.001 is formatted as "-0.00" and read as -0; `toCents` adds 0 to it, and `toBe` would tell the
// two zeros apart.
test.each([
  [1.005, 101],
  [-0.005, -1],
  [-0.001, 0],
  [1234567.891, 123456789],
  [Number.NaN, 0],
])('%d is %d cents, whatever its binary form', (amount, cents) => {
  expect(toCents(amount)).toBe(cents);
});

test('a final price typed in whole colones comes back exactly', () => {
  const rates = { ivaRate: 13, serviceChargeRate: 10 };
  const net = netPriceFromFinal(550, rates);
  expect(formatPriceFourDecimals(net)).toBe('447.1545');
  expect(formatMoneyTwoDecimals(applyPriceMultiplier(net, rates))).toBe('550.00');
  // Without charges the result is rounded to cents, not to four decimals.
  expect(netPriceFromFinal(10.567, { ivaRate: 0 })).toBe(10.57);
});

test('modifier prices are part of the unit price', () => {
  expect(priceWithModifiers({ price: 0.1 }, [{ price: 0.2 }, { price: Number.NaN }])).toBe(0.3);
});
