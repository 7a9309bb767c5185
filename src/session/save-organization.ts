import type { Organization, OrganizationChanges } from './organization';
import {
  getCachedCurrentOrganization,
  invalidateOrganizationQuery,
  keepOrganization,
} from './organization-cache';
import { OrganizationDataService } from './organization-service';

let lastSave: Promise<unknown> = Promise.resolve();

/**
 * Writes what changed of the current organization, and throws when that fails. Of `settings`, name
 * only the keys that change. Saves of this page run one after another, each on what the one before
 * has left.
 */
export function saveOrganization(changes: OrganizationChanges): Promise<Organization> {
  const organization = getCachedCurrentOrganization();
  if (!organization) return Promise.reject(new Error('No organization loaded'));
  const save = lastSave.then(async () => {
    const saved = await OrganizationDataService.updateOrganization(organization.id, changes);
    keepOrganization(saved);
    return saved;
  });
  // Only the answer may have been lost: what is stored by now is read again.
  lastSave = save.catch(() => invalidateOrganizationQuery(organization.slug));
  return save;
}
