/*
 * Checks the two questions the register asks of a product: whether it is sold on the restaurant's
 * weekday, and whether its category lets it be shown.
 */
import { expect, test } from 'vitest';
import type { Product } from './product';
import { isAvailableOnWeekday, isForSale } from './product-availability';

test.each([
  ['every day', null, true],
  ['no day', [], false],
  ['that day at the restaurant', [0], true],
  ['the day it already is in London', [1], false],
])('a product sold %s', (_, availableWeekdays, isAvailable) => {
  // 03:00 UTC on Monday is 21:00 on Sunday in Costa Rica, six hours behind, so day 0 has to match
  // and day 1 must not.
  const sundayNight = new Date('2024-05-06T03:00:00Z');
  expect(isAvailableOnWeekday({ availableWeekdays }, 'America/Costa_Rica', sundayNight)).toBe(
    isAvailable,
  );
});

test('a hidden category hides its products, no category hides nothing', () => {
  const inCategory = (showInSales: boolean) => ({ productCategory: { showInSales } }) as Product;
  expect([inCategory(true), inCategory(false), {} as Product].map(isForSale)).toEqual([
    true,
    false,
    true,
  ]);
});
