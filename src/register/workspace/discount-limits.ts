import {
  getEffectiveMaxDiscount,
  type PermissionOverrides,
  ROLE_ADMIN,
  ROLE_CASHIER,
  ROLE_MANAGER,
} from '../../session/permissions';

type MaybeRole = string | null | undefined;

/** Whoever has no limit of their own is held to the cashier's. */
export const toDiscountRole = (role: MaybeRole) =>
  role === ROLE_ADMIN || role === ROLE_MANAGER ? role : ROLE_CASHIER;

/** Percent, as typed: nothing and nonsense count as no discount. */
export const parseDiscount = (text: string) => Number.parseFloat(text) || 0;

export const clampDiscount = (percent: number) =>
  Number.isFinite(percent) ? Math.min(Math.max(percent, 0), 100) : 0;

/** Whether this person may give this discount, all in percent. */
export function validateDiscountForRole(
  discount: number,
  role: MaybeRole,
  currentDiscount?: number,
  overrides?: PermissionOverrides,
) {
  const limit = getEffectiveMaxDiscount(role, overrides);
  // A cashier may keep or lower what somebody with a higher limit has given.
  const kept = role === ROLE_CASHIER ? (currentDiscount ?? 0) : 0;
  const maxAllowed = Math.max(limit ?? 0, kept);
  return {
    validation: { isValid: limit !== null && discount <= maxAllowed, maxAllowed },
    maxDiscountAllowed: maxAllowed,
  };
}
