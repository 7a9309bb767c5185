import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import { getCachedCurrentOrganization, type OrganizationData } from '../organization-cache';
import { OrganizationDataService } from '../organization-service';
import { useOrganizationStore } from '../organization-store';

/**
 * The organization's key for electronic documents. A device keeps it only until it is closed: what
 * waited for the connection would be sent, and refused, before the organization is read again.
 */
export async function readApiKey() {
  const kept = getCachedCurrentOrganization();
  return kept?.haciendaApiKey ?? readStoredApiKey();
}

/** Another device may have changed it. */
export async function readStoredApiKey() {
  const slug = useOrganizationStore.getState().currentOrganizationSlug;
  if (!slug) return undefined;

  const organization = await OrganizationDataService.getOrganizationBySlug(slug);
  const queryKey = queryKeys.organization(slug);
  queryClient.setQueryData<OrganizationData>(
    queryKey,
    (known) => known && { ...known, organization },
    // The membership beside it was not read again, and keeps its age.
    { updatedAt: queryClient.getQueryState(queryKey)?.dataUpdatedAt },
  );
  return organization.haciendaApiKey;
}
