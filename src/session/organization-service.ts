import type { BackendClient } from '../data/backend-client';
import type { Json } from '../data/database.types';
import { getBackendClient } from '../data/tenant-service';
import { mergeSettings } from './merge-settings';
import type { OrganizationChanges, OrganizationSettings } from './organization';
import { getCachedCurrentOrganization } from './organization-cache';
import { mapDbToMembership, mapDbToOrganization, toOrganizationColumns } from './organization-row';

async function withStoredSettings(organizationId: string, wanted: OrganizationSettings) {
  const { data, error } = await getBackendClient()
    .from('organizations')
    .select('settings')
    .eq('id', organizationId)
    .single();
  if (error) throw error;
  const onPage = getCachedCurrentOrganization();
  const copy = onPage?.id === organizationId ? onPage.settings : {};
  return mergeSettings(copy, wanted, (data.settings ?? {}) as OrganizationSettings) as Json;
}

export const OrganizationDataService = {
  mapDbToOrganization,

  /** During a sign-in the organization is read on its own client, before it is the current one. */
  async getOrganizationBySlug(slug: string, client: BackendClient = getBackendClient()) {
    const { data, error } = await client.from('organizations').select().eq('slug', slug).single();
    if (error) throw error;
    return mapDbToOrganization(data);
  },

  async getMembershipByUserAndOrg(userId: string, organizationId: string) {
    const { data, error } = await getBackendClient()
      .from('organization_memberships')
      .select()
      .eq('user_id', userId)
      .eq('organization_id', organizationId)
      .single();
    if (error) throw error;
    return mapDbToMembership(data);
  },

  async updateOrganization(organizationId: string, changes: OrganizationChanges) {
    const columns = toOrganizationColumns(changes);
    const settings =
      changes.settings && (await withStoredSettings(organizationId, changes.settings));
    const { data, error } = await getBackendClient()
      .from('organizations')
      .update({ ...columns, ...(settings && { settings }) })
      .eq('id', organizationId)
      .select()
      .single();
    if (error) throw error;
    return mapDbToOrganization(data);
  },
};
