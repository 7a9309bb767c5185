/*
 * Checks validateDiscountForRole against a table of cases, comparing the verdict and the highest
 * discount allowed together.
 */
import { expect, test } from 'vitest';
import type { PermissionOverrides } from '../../session/permissions';
import { toDiscountRole, validateDiscountForRole } from './discount-limits';

/**
 * The order has to match the parameters of the test below, and the first entry becomes its name.
 */
type Case = [
  what: string,
  role: string | undefined,
  discount: number,
  current: number | undefined,
  overrides: PermissionOverrides,
  isValid: boolean,
  maxAllowed: number,
];

// For a cashier at 46 with 45 given before, the larger of 30 and 45 is the limit, so 46 fails. A
// manager's earlier 60 does not count.
test.each<Case>([
  ['a cashier gives up to 30 %', 'cashier', 30, undefined, {}, true, 30],
  ['and no more', 'cashier', 35, undefined, {}, false, 30],
  ['but keeps what a manager gave', 'cashier', 45, 45, {}, true, 45],
  ['without raising it', 'cashier', 46, 45, {}, false, 45],
  ['a manager is held to a limit of their own', 'manager', 25, 60, { maxDiscount: 20 }, false, 20],
  ['an admin is not', 'admin', 100, undefined, { maxDiscount: 20 }, true, 100],
  ['an accountant gives none', 'accountant', 1, undefined, {}, false, 0],
  ['unless held to the limit of a cashier', toDiscountRole('accountant'), 30, 0, {}, true, 30],
])('%s', (_, role, discount, current, overrides, isValid, maxAllowed) => {
  const { validation } = validateDiscountForRole(discount, role, current, overrides);
  expect(validation).toEqual({ isValid, maxAllowed });
});
