/*
 * Checks the exceptions to a role's rights from two sides: which of them survive the cleaning, and
 * what the survivors change when a right is asked for.
 */
import { expect, test } from 'vitest';
import { getEffectiveMaxDiscount, hasPermission, sanitizePermissionOverrides } from './permissions';

// The order of steps shows in the 49.6: rounded to 50 it equals the manager's default and goes.
// Without a role there is no default to compare with, so 30 stays, while `other` goes as an
// unknown key.
test.each([
  [
    'a discount equal to the default is no exception',
    { deleteTab: true, maxDiscount: 30 },
    'cashier',
    { deleteTab: true },
  ],
  ['a permission equal to the default is no exception', { createWithdrawals: true }, 'cashier', {}],
  [
    'discounts are rounded before they are compared',
    { manageProducts: false, maxDiscount: 49.6 },
    'manager',
    { manageProducts: false },
  ],
  ['a discount outside of 0 to 100 is dropped', { maxDiscount: 150 }, 'manager', {}],
  ['admins take no exceptions', { deleteTab: false }, 'admin', {}],
  [
    'without a role everything well formed stays',
    { deleteTab: true, maxDiscount: 30, other: 1 },
    undefined,
    { deleteTab: true, maxDiscount: 30 },
  ],
  ['a list is no record', [true], 'cashier', {}],
])('%s', (_, stored, role, kept) => {
  expect(sanitizePermissionOverrides(stored, role)).toEqual(kept);
});

test('exceptions count for managers and cashiers only', () => {
  const overrides = { deleteTab: true, createWithdrawals: false, maxDiscount: 80 };
  const rights = ['admin', 'manager', 'cashier', 'accountant', undefined].map((role) => [
    hasPermission(role, overrides, 'deleteTab'),
    hasPermission(role, overrides, 'createWithdrawals'),
    getEffectiveMaxDiscount(role, overrides),
  ]);
  // One row for each role, in the order above. The accountant may still withdraw although the
  // exception says false, and a missing role gets no right at all.
  expect(rights).toEqual([
    [true, true, 100],
    [true, false, 80],
    [true, false, 80],
    [false, true, null],
    [false, false, null],
  ]);
});
