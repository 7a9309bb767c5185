/*
 * Reads organizations and memberships and saves changes to an organization, handing out mapped
 * objects instead of rows. A change without settings is one plain update. A change with settings
 * goes through a loop that reads, merges and writes under a condition, and starts over when the
 * row has changed in between. Backend errors are thrown on with their code, which the callers use
 * to tell the cases apart.
 */
import type { BackendClient } from '../data/backend-client';
import type { Json } from '../data/database.types';
import { getBackendClient } from '../data/tenant-service';
import type { OrganizationChanges, OrganizationSettings } from './organization';
import { mapDbToMembership, mapDbToOrganization, toOrganizationColumns } from './organization-row';

/**
 * A try is lost when the update matches no row. After five the save gives up, and does not go on
 * for as long as others keep writing.
 */
const TRIES = 5;

/**
 * The settings are one JSON value that several devices change: on top of what is stored now go only
 * the keys that changed here. `updated_at` tells whether another device was faster.
 */
async function saveWithSettings(organizationId: string, changes: OrganizationChanges) {
  const organizations = () => getBackendClient().from('organizations');
  for (let attempt = 1; attempt <= TRIES; attempt++) {
    const read = await organizations()
      .select('settings, updated_at')
      .eq('id', organizationId)
      .single();
    if (read.error) throw read.error;
    const { updated_at: readAt } = read.data;
    const stored = (read.data.settings ?? {}) as OrganizationSettings;
    const wanted = changes.settings;
    // The merge is shallow: a new `printerSettings` replaces the stored one whole, unless a
    // function builds it from `stored`. That function runs again in each try, so it must have no
    // effects of its own. A key set to undefined disappears when the value is turned into JSON.
    const settings = { ...stored, ...(typeof wanted === 'function' ? wanted(stored) : wanted) };

    const update = organizations()
      .update({
        ...toOrganizationColumns(changes),
        settings: settings as Json,
        updated_at: new Date().toISOString(),
      })
      .eq('id', organizationId);
    // Matches the row only while it still has the `updated_at` that was read. Null needs `is`,
    // because in SQL nothing equals null.
    const unchanged =
      readAt === null ? update.is('updated_at', null) : update.eq('updated_at', readAt);
    // No `single()` here: a lost race should come back as an empty list that leads to the next
    // try, and not as an error.
    const { data, error } = await unchanged.select();
    if (error) throw error;
    if (data[0]) return mapDbToOrganization(data[0]);
  }
  throw new Error('The settings of the organization could not be changed');
}

export const OrganizationDataService = {
  mapDbToOrganization,

  /** During a sign-in the organization is read on its own client, before it is the current one. */
  async getOrganizationBySlug(slug: string, client: BackendClient = getBackendClient()) {
    // No visible row is an error and not null; its code is what the organization context looks
    // for.
    const { data } = await client
      .from('organizations')
      .select()
      .eq('slug', slug)
      .single()
      .throwOnError();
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
    // A function and an empty object are truthy too, so both take the loop; the other columns
    // travel in the same update.
    if (changes.settings) return saveWithSettings(organizationId, changes);
    const { data, error } = await getBackendClient()
      .from('organizations')
      .update(toOrganizationColumns(changes))
      .eq('id', organizationId)
      .select()
      .single();
    if (error) throw error;
    return mapDbToOrganization(data);
  },
};
