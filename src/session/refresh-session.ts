import type { BackendClient } from '../data/backend-client';
import { tenantService } from '../data/tenant-service';
import { isExpiredSession } from '../platform/failures';
import { within } from '../platform/patience';
import { useAuthStore } from './auth-store';

/** The client itself would go on trying for half a minute. */
const REFRESH_PATIENCE_MS = 8_000;

const currentClient = (): BackendClient =>
  tenantService.isConnected() ? tenantService.getCurrentClient() : tenantService.getMainClient();

async function renew(): Promise<boolean> {
  const client = currentClient();
  const { data, error } = await within(REFRESH_PATIENCE_MS, client.auth.refreshSession());
  if (error || !data.session) return false;
  // Meanwhile somebody has signed out, or in to another organization.
  if (client !== currentClient()) return false;
  useAuthStore.getState().keepSession(data.session);
  return true;
}

/** Renews the sign-in. False when that is not possible, for whatever reason. */
export async function refreshSession(): Promise<boolean> {
  try {
    return await renew();
  } catch (error) {
    console.warn('The sign-in could not be renewed:', error);
    return false;
  }
}

/** After a failed call: true when the sign-in had expired and is renewed, so that trying again helps. */
export const handleApiError = async (error: unknown): Promise<boolean> =>
  isExpiredSession(error) && refreshSession();

/** Reads once more after a renewed sign-in: a list left empty would look like nothing there. */
export async function withFreshSession<T>(read: () => Promise<T>): Promise<T> {
  try {
    return await read();
  } catch (error) {
    if (await handleApiError(error)) return read();
    throw error;
  }
}
