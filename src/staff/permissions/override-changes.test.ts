/*
 * Checks that overrides keep only what differs from the role and that discounts are cut to the
 * editor's limit. The expectations rest on the cashier's defaults: no deleteTab, and a discount of
 * 30.
 */
import { expect, test } from 'vitest';
import { areSameOverrides, withMaxDiscount, withPermission } from './override-changes';

test('a permission switched on and off again leaves nothing to save', () => {
  const changed = withPermission({}, 'cashier', 'deleteTab', true);
  expect(changed).toEqual({ deleteTab: true });
  const back = withPermission(changed, 'cashier', 'deleteTab', false);
  expect(back).toEqual({});
  expect(areSameOverrides({}, back)).toBe(true);
  expect(areSameOverrides({}, changed)).toBe(false);
});

test.each([
  ['nobody grants more than their own limit', 80, 50, { maxDiscount: 50 }],
  ['the default of the role is no exception', 30, 50, {}],
  ['none at all is one', 0, 100, { maxDiscount: 0 }],
])('discounts: %s', (_, typed, ownLimit, overrides) => {
  // Starting from 40 shows that typing the default removes an existing exception.
  expect(withMaxDiscount({ maxDiscount: 40 }, 'cashier', typed, ownLimit)).toEqual(overrides);
});
