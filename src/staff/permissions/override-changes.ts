/*
 * Derives new overrides from old ones without changing the object passed in, and compares two
 * sets, so an editor can keep the opened set beside its draft.
 */
import {
  getRoleDefaultMaxDiscount,
  PERMISSION_KEYS,
  type PermissionKey,
  type PermissionOverrides,
  roleHasPermission,
} from '../../session/permissions';

/** What the overrides hold is always a difference: back at the role's own value, a key leaves them. */
export function withPermission(
  overrides: PermissionOverrides,
  role: string,
  key: PermissionKey,
  allowed: boolean,
): PermissionOverrides {
  const { [key]: _, ...others } = overrides;
  return allowed === roleHasPermission(role, key) ? others : { ...others, [key]: allowed };
}

export function withMaxDiscount(
  overrides: PermissionOverrides,
  role: string,
  percent: number,
  editorMaxDiscount: number,
): PermissionOverrides {
  // Cut to the range from 0 to the lower of 100 and the editor's limit: with a limit of 50, 80
  // becomes 50 and -5 becomes 0.
  const maxDiscount = Math.min(Math.max(percent, 0), 100, editorMaxDiscount);
  const { maxDiscount: _, ...others } = overrides;
  return maxDiscount === (getRoleDefaultMaxDiscount(role) ?? 0)
    ? others
    : { ...others, maxDiscount };
}

export const areSameOverrides = (one: PermissionOverrides, other: PermissionOverrides) =>
  one.maxDiscount === other.maxDiscount && PERMISSION_KEYS.every((key) => one[key] === other[key]);
