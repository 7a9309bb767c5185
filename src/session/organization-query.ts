import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { tenantService } from '../data/tenant-service';
import { isPassing } from '../platform/failures';
import { navigateTo } from '../platform/navigation';
import { useAuthStore } from './auth-store';
import { confirmOperator } from './confirm-operator';
import { isSimpleUserOperator, normalizeSimpleUserRole } from './operator';
import type { Organization, OrganizationMembership } from './organization';
import type { OrganizationData } from './organization-cache';
import { OrganizationDataService } from './organization-service';
import { handleApiError } from './refresh-session';

/** The organization, and what whoever operates the device is in it. */
export const organizationQuery = (slug: string) =>
  queryOptions({
    queryKey: queryKeys.organization(slug),
    queryFn: () => readOrganization(slug),
    staleTime: 5 * 60_000,
    retry: 1,
    retryDelay: 1_000,
  });

async function readOrganization(slug: string): Promise<OrganizationData> {
  const { user } = useAuthStore.getState();
  // The sign-in may end while this is tried again. What the device knows of the organization stays.
  if (!slug || !user) throw new Error('Nobody is signed in');
  try {
    await tenantService.connectToOrganizationBySlug(slug);
  } catch (error) {
    navigateTo('/fast-switch');
    throw error;
  }
  const organization = await readOrRenewSignIn(slug);
  await confirmOperator();
  const membership =
    simpleUserMembership(organization, user.id) ?? (await readMembership(organization, user.id));
  return { organization, membership };
}

async function readOrRenewSignIn(slug: string): Promise<Organization> {
  try {
    return await OrganizationDataService.getOrganizationBySlug(slug);
  } catch (error) {
    if (!(await handleApiError(error))) {
      console.error('[useOrganizationData] Failed to load organization:', error);
    }
    throw error;
  }
}

async function readMembership(organization: Organization, userId: string) {
  try {
    return await OrganizationDataService.getMembershipByUserAndOrg(userId, organization.id);
  } catch (error) {
    // No answer is not "no member": the device keeps the rights that it knows.
    if (isPassing(error) || (await handleApiError(error))) throw error;
    console.warn('[useOrganizationData] Failed to load membership:', error);
    return null;
  }
}

/** A PIN user has no membership of their own; they work under the member's, with their own role. */
function simpleUserMembership(
  organization: Organization,
  userId: string,
): OrganizationMembership | null {
  const { activeOperator, simpleUser } = useAuthStore.getState();
  if (!isSimpleUserOperator(activeOperator)) return null;
  if (simpleUser?.organization_id !== organization.id) return null;
  return {
    id: `simple:${activeOperator.id}`,
    userId,
    organizationId: organization.id,
    role: normalizeSimpleUserRole(activeOperator.role),
    isActive: true,
    joinedAt: new Date(),
    permissionOverrides: activeOperator.permissionOverrides ?? {},
  };
}
