/**
 * Decides what a person may do and how much discount they may give. The tables by role give the
 * starting point; for managers and cashiers a personal exception goes before it, for other roles
 * exceptions are ignored. Cleaning keeps just the differences from the role, so a changed default
 * reaches everybody without an exception of their own. A role that the tables do not know has no
 * rights.
 */
export const ROLE_ADMIN = 'admin';
export const ROLE_MANAGER = 'manager';
/** Shown to people as "Staff". */
export const ROLE_CASHIER = 'cashier';

export type AppRole = 'admin' | 'manager' | 'cashier' | 'accountant';

export const SIMPLE_USER_ROLES = [ROLE_CASHIER, ROLE_MANAGER] as const;
export type SimpleUserRole = (typeof SIMPLE_USER_ROLES)[number];

/**
 * The type comes from this list, so a new key fails to compile until both tables of rights below
 * have a value for it. The groups of the editor are checked for wrong keys but not for missing
 * ones: add it there by hand.
 */
export const PERMISSION_KEYS = [
  'manageProducts',
  'removeItemsFromTabs',
  'deleteTab',
  'editCashBalancing',
  'createWithdrawals',
] as const;
export type PermissionKey = (typeof PERMISSION_KEYS)[number];

/** The sections of the permissions editor. */
export const PERMISSION_GROUPS = {
  tabs: ['removeItemsFromTabs', 'deleteTab'],
  catalog: ['manageProducts'],
  cash: ['editCashBalancing', 'createWithdrawals'],
} as const satisfies Record<string, readonly PermissionKey[]>;

/**
 * Admin and manager share this one object, and cashier and accountant the next, so a change here
 * reaches both roles.
 */
const everything: Record<PermissionKey, boolean> = {
  manageProducts: true,
  removeItemsFromTabs: true,
  deleteTab: true,
  editCashBalancing: true,
  createWithdrawals: true,
};
const withdrawalsOnly: Record<PermissionKey, boolean> = {
  manageProducts: false,
  removeItemsFromTabs: false,
  deleteTab: false,
  editCashBalancing: false,
  createWithdrawals: true,
};

export const ROLE_PERMISSIONS: Record<AppRole, Record<PermissionKey, boolean>> = {
  admin: everything,
  manager: everything,
  cashier: withdrawalsOnly,
  accountant: withdrawalsOnly,
};

/** Whole percent. The accountant may not discount at all, and so has no entry. */
export const DEFAULT_MAX_DISCOUNT_BY_ROLE: Partial<Record<AppRole, number>> = {
  admin: 100,
  manager: 50,
  cashier: 30,
};

/** Where one person differs from the defaults of their role. */
export type PermissionOverrides = Partial<Record<PermissionKey, boolean>> & {
  maxDiscount?: number;
};

type MaybeRole = string | null | undefined;

/**
 * `hasOwn` and not `in`, which would also accept inherited names such as "toString" as roles.
 */
const isAppRole = (role: MaybeRole): role is AppRole =>
  typeof role === 'string' && Object.hasOwn(ROLE_PERMISSIONS, role);

export const canHaveOverrides = (role: MaybeRole) => role === ROLE_MANAGER || role === ROLE_CASHIER;

export const roleHasPermission = (role: MaybeRole, key: PermissionKey) =>
  isAppRole(role) && ROLE_PERMISSIONS[role][key] === true;

export function hasPermission(
  role: MaybeRole,
  overrides: PermissionOverrides | null | undefined,
  key: PermissionKey,
) {
  // Testing for a boolean lets false count as an exception that takes a right away; a missing key
  // falls back on the role.
  const override = canHaveOverrides(role) ? overrides?.[key] : undefined;
  return typeof override === 'boolean' ? override : roleHasPermission(role, key);
}

/** Null means that no discount at all is allowed, not that any is. */
export const getRoleDefaultMaxDiscount = (role: MaybeRole): number | null =>
  isAppRole(role) ? (DEFAULT_MAX_DISCOUNT_BY_ROLE[role] ?? null) : null;

export function getEffectiveMaxDiscount(
  role: MaybeRole,
  overrides: PermissionOverrides | null | undefined,
): number | null {
  // An exception of 0 is a number and stays 0, where a test for truth would give a cashier the
  // default of 30.
  const override = canHaveOverrides(role) ? overrides?.maxDiscount : undefined;
  return typeof override === 'number' ? override : getRoleDefaultMaxDiscount(role);
}

/** Keeps only what is well formed and differs from the defaults of the role. */
export function sanitizePermissionOverrides(value: unknown, role?: string): PermissionOverrides {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return {};
  // Admins and accountants end with no exceptions. An undefined role goes on: it means that there
  // are no defaults to compare with.
  if (role !== undefined && !canHaveOverrides(role)) return {};

  const stored = value as Record<string, unknown>;
  const overrides: PermissionOverrides = {};
  for (const key of PERMISSION_KEYS) {
    const allowed = stored[key];
    if (typeof allowed !== 'boolean') continue;
    // For a cashier `deleteTab: true` stays, as the role does not have it, and `createWithdrawals:
    // true` goes.
    if (role === undefined || allowed !== roleHasPermission(role, key)) overrides[key] = allowed;
  }

  if (typeof stored.maxDiscount === 'number' && Number.isFinite(stored.maxDiscount)) {
    // Rounding comes before the comparison and the range check: 100.4 becomes 100 and is within
    // range, 100.5 becomes 101 and is dropped.
    const percent = Math.round(stored.maxDiscount);
    const isDefault = role !== undefined && percent === getRoleDefaultMaxDiscount(role);
    if (percent >= 0 && percent <= 100 && !isDefault) overrides.maxDiscount = percent;
  }
  return overrides;
}

/**
 * Counts keys without looking at their values, so the number means differences from the role when
 * the exceptions were sanitized with that role.
 */
export const countPermissionOverrides = (overrides: PermissionOverrides | null | undefined) =>
  Object.keys(overrides ?? {}).length;
