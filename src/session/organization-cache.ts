import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { readCurrentSlug } from '../platform/known-backends';
import type { Organization, OrganizationMembership } from './organization';
import { useOrganizationStore } from './organization-store';

/** What one read of the organization brings: itself, and what its operator is in it. */
export interface OrganizationData {
  organization: Organization | null;
  membership: OrganizationMembership | null;
}

/** Reads the organization again; its membership depends on who operates the device. */
export function invalidateOrganizationQuery(slug = readCurrentSlug()) {
  if (slug) void queryClient.invalidateQueries({ queryKey: queryKeys.organization(slug) });
}

/** Shows a saved organization at once. Reads that began before the save are dropped. */
export function keepOrganization(organization: Organization) {
  queryClient.setQueryData<OrganizationData>(
    queryKeys.organization(organization.slug),
    (known) => known && { ...known, organization },
  );
  invalidateOrganizationQuery(organization.slug);
}

export function getCachedOrganizationData(): OrganizationData | null {
  const slug = useOrganizationStore.getState().currentOrganizationSlug;
  if (!slug) return null;
  return queryClient.getQueryData<OrganizationData>(queryKeys.organization(slug)) ?? null;
}

/** For code outside the screens. */
export const getCachedCurrentOrganization = () => getCachedOrganizationData()?.organization ?? null;
