/*
 * Tells the two kinds of operator apart and moves a PIN user between three shapes: the row with
 * its column names, the operator that the session holds, and the unchecked value that comes back
 * from storage. The row and the stored value both go through `toSimpleUserOperator`, which settles
 * the role and then measures the exceptions against it. The way back to a row fills in what an
 * operator does not carry.
 */
import {
  type PermissionOverrides,
  ROLE_CASHIER,
  ROLE_MANAGER,
  type SimpleUserRole,
  sanitizePermissionOverrides,
} from './permissions';

/** Who works the device: the member signed in on it, or a PIN user under that sign-in. */
export type ActiveOperator = MemberOperator | SimpleUserOperator;

export interface MemberOperator {
  type: 'member';
}

export interface SimpleUserOperator {
  type: 'simple_user';
  id: string;
  username: string;
  role: SimpleUserRole;
  permissionOverrides: PermissionOverrides;
}

/** A PIN user: a name and four digits, no account. The fields are named as the columns. */
export interface SimpleUser {
  id: string;
  organization_id: string;
  username: string;
  is_active: boolean;
  role: SimpleUserRole;
  has_biometrics_enrolled: boolean;
  has_accepted_biometric_terms: boolean;
  permission_overrides: PermissionOverrides;
  created_at: string;
  updated_at: string;
}

export const MEMBER_OPERATOR: MemberOperator = { type: 'member' };

/**
 * Whatever is not "manager" becomes a cashier, "admin" and a missing role too, so a bad value ends
 * with the lesser rights.
 */
export const normalizeSimpleUserRole = (role: unknown): SimpleUserRole =>
  role === ROLE_MANAGER ? ROLE_MANAGER : ROLE_CASHIER;

export const isSimpleUserOperator = (
  operator: ActiveOperator | null | undefined,
): operator is SimpleUserOperator => operator?.type === 'simple_user';

export function toSimpleUserOperator(
  user: Pick<SimpleUser, 'id' | 'username'> & { role?: unknown; permission_overrides?: unknown },
): SimpleUserOperator {
  // The role has to be settled before the exceptions. A missing one becomes cashier, and a stored
  // `createWithdrawals: true` then drops out as that role's default.
  const role = normalizeSimpleUserRole(user.role);
  return {
    type: 'simple_user',
    id: user.id,
    username: user.username,
    role,
    permissionOverrides: sanitizePermissionOverrides(user.permission_overrides, role),
  };
}

/** The record of a PIN user as far as the device remembers it. */
export function simpleUserFromOperator(
  operator: ActiveOperator,
  organizationId = '',
): SimpleUser | null {
  if (!isSimpleUserOperator(operator)) return null;
  // Biometrics and dates are placeholders here, as the operator holds none: do not write this
  // record back as if it had been read.
  return {
    id: operator.id,
    organization_id: organizationId,
    username: operator.username,
    is_active: true,
    role: normalizeSimpleUserRole(operator.role),
    has_biometrics_enrolled: false,
    has_accepted_biometric_terms: false,
    permission_overrides: operator.permissionOverrides ?? {},
    created_at: '',
    updated_at: '',
  };
}

export function parsePersistedOperator(value: unknown): ActiveOperator | null {
  if (typeof value !== 'object' || value === null) return null;
  const stored = value as Record<string, unknown>;
  if (stored.type === 'member') return MEMBER_OPERATOR;
  const { id, username, role, permissionOverrides } = stored;
  // Without a text as id and username nobody can be resumed. A bad role or bad exceptions do not
  // reject the record; they are put right below.
  if (stored.type !== 'simple_user' || typeof id !== 'string' || typeof username !== 'string') {
    return null;
  }
  return toSimpleUserOperator({ id, username, role, permission_overrides: permissionOverrides });
}

/** The name that the register and the cash day record. */
export function getOperatorDisplayName({
  activeOperator,
  profile,
  fallback,
}: {
  activeOperator: ActiveOperator | null | undefined;
  profile: { full_name?: string | null; username?: string | null } | null | undefined;
  fallback: string;
}): string {
  if (isSimpleUserOperator(activeOperator)) return activeOperator.username;
  // `||` and not `??`, so that a blank name counts as none: "  " with the username "ana" gives
  // "ana".
  return profile?.full_name?.trim() || profile?.username?.trim() || fallback;
}
