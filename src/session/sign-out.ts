import { queryClient } from '../data/query-client';
import { clearPersistedAuthState } from '../data/stored-session';
import { tenantService } from '../data/tenant-service';
import { readCurrentSlug, writeCurrentSlug } from '../platform/known-backends';
import { goToSignIn } from '../platform/navigation';
import { within } from '../platform/patience';
import { useAuthStore } from './auth-store';
import { offlineWrites } from './offline-writes';
import { useOrganizationStore } from './organization-store';

const SIGN_OUT_PATIENCE_MS = 5_000;

/**
 * Signs this device out, and only this one: restaurants share one account among their tablets.
 * Writes that were not sent are lost; `sendUnsentWrites` says beforehand how many.
 */
export async function signOut(): Promise<{ error: null }> {
  const slug = useOrganizationStore.getState().currentOrganizationSlug ?? readCurrentSlug();
  try {
    const { auth } = tenantService.getCurrentClient();
    const { error } = await within(SIGN_OUT_PATIENCE_MS, auth.signOut({ scope: 'local' }));
    if (error) throw error;
  } catch (error) {
    console.error('Error signing out:', error);
  }

  useAuthStore.getState().clearAuthState();
  tenantService.disconnect();
  clearPersistedAuthState();
  // The slug is still stored: what waits is filed under it.
  await offlineWrites().discard();
  queryClient.getMutationCache().clear();

  if (slug?.trim()) writeCurrentSlug(slug.trim());
  goToSignIn();
  return { error: null };
}
