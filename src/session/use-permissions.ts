import { useMemo } from 'react';
import { useAuthStore } from './auth-store';
import { type ActiveOperator, isSimpleUserOperator, normalizeSimpleUserRole } from './operator';
import type { OrganizationMembership } from './organization';
import { getCachedOrganizationData } from './organization-cache';
import { useOrganizationContext } from './organization-context';
import {
  type AppRole,
  getEffectiveMaxDiscount,
  hasPermission,
  type PermissionKey,
} from './permissions';

/**
 * The PIN user who operates counts, not the member whose sign-in they work under. After another
 * member has signed in, the organization read last still tells what the one before was.
 */
function operatorRights(
  operator: ActiveOperator | null,
  lastMembership: OrganizationMembership | null,
  userId: string | undefined,
) {
  if (isSimpleUserOperator(operator)) {
    return {
      currentRole: normalizeSimpleUserRole(operator.role) as AppRole,
      permissionOverrides: operator.permissionOverrides ?? {},
    };
  }
  const membership = lastMembership?.userId === userId ? lastMembership : null;
  return {
    currentRole: membership?.role,
    permissionOverrides: membership?.permissionOverrides ?? {},
  };
}

/** What whoever operates the device may do. */
export function usePermissions() {
  const operator = useAuthStore((state) => state.activeOperator);
  const userId = useAuthStore((state) => state.user?.id);
  const { currentMembership } = useOrganizationContext();
  return useMemo(() => {
    const { currentRole, permissionOverrides } = operatorRights(
      operator,
      currentMembership,
      userId,
    );
    const hasRole = (role: AppRole) => currentRole === role;
    const hasAnyRole = (roles: readonly AppRole[]) =>
      currentRole !== undefined && roles.includes(currentRole);
    return {
      currentRole,
      permissionOverrides,
      hasRole,
      hasAnyRole,
      isAdmin: () => hasRole('admin'),
      isManager: () => hasRole('manager'),
      isCashier: () => hasRole('cashier'),
      isAccountant: () => hasRole('accountant'),
      isAdminOrManager: () => hasAnyRole(['admin', 'manager']),
      can: (key: PermissionKey) => hasPermission(currentRole, permissionOverrides, key),
      /** Whole percent; null allows no discount at all. */
      maxDiscount: getEffectiveMaxDiscount(currentRole, permissionOverrides),
    };
  }, [operator, currentMembership, userId]);
}

/** The same question outside the screens, answered from the organization read last. */
export function hasRole(role: AppRole): boolean {
  const { user, activeOperator } = useAuthStore.getState();
  const membership = getCachedOrganizationData()?.membership ?? null;
  return user !== null && operatorRights(activeOperator, membership, user.id).currentRole === role;
}
