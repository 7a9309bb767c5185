import { readCachedCredentials } from '../platform/known-backends';
import { type BackendClient, createBackendClient } from './backend-client';
import { tenantService } from './tenant-service';

/** Signs somebody in beside the member whose sign-in the device works with, and keeps nothing of it. */
export function openSeparateClient(authStorageKey: string): BackendClient {
  const slug = tenantService.getCurrentOrganizationSlug();
  const credentials = slug ? readCachedCredentials(slug) : null;
  if (!credentials) throw new Error('Organization credentials are not available');
  return createBackendClient(
    { url: credentials.supabaseUrl, anonKey: credentials.supabaseAnonKey },
    { persistSession: false, autoRefreshToken: false, authStorageKey },
  );
}
