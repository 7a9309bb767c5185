/*
 * Checks that a typed final price survives the way to a net price and back.
 */
import { expect, test } from 'vitest';
import { finalPriceText, netPriceText } from './price-text';

const rates = { ivaRate: 13, serviceChargeRate: 10 };

// 1500 / 1.23 is 1219.51219…, kept as 1219.5122; times 1.23 that is 1500.000006, shown as 1500.00.
test.each([
  ['1500', '1219.5122', '1500.00'],
  ['30.000', '24390.2439', '30000.00'],
  ['0', '0.0000', '0.00'],
])('a final price of %s is %s before taxes, and shows as %s', (final, net, shown) => {
  expect(netPriceText(final, rates)).toBe(net);
  expect(finalPriceText(net, rates)).toBe(shown);
});

test('what is no price leaves the one that was there', () => {
  expect(['', '-5', 'abc'].map((text) => netPriceText(text, rates))).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect(finalPriceText('', rates)).toBe('');
});
