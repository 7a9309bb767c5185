import { type BackendClient, createBackendClient } from '../../data/backend-client';
import { tenantService } from '../../data/tenant-service';

export interface RecoveryLink {
  slug: string;
  accessToken: string;
  refreshToken: string;
}

/** What the mailed link carries; null when it is no such link, or an outdated one. */
export function readRecoveryLink({ search, hash }: { search: string; hash: string }) {
  const fragment = new URLSearchParams(hash.replace(/^#/, ''));
  const slug =
    new URLSearchParams(search).get('organization_slug') || fragment.get('organization_slug');
  const accessToken = fragment.get('access_token');
  // The link that confirms an address signs in as well, but changes no password.
  const isRecovery = fragment.get('type') === 'recovery' && fragment.get('token_type') === 'bearer';
  if (!slug || !accessToken || !isRecovery) return null;
  return { slug, accessToken, refreshToken: fragment.get('refresh_token') ?? '' };
}

/**
 * Signs in with the link, on a client of its own: whoever is at work on this device keeps their
 * sign-in, and above all their password.
 */
export async function openRecoverySession(link: RecoveryLink): Promise<BackendClient> {
  const { config } = await tenantService.openOrganization(link.slug);
  const client = createBackendClient(config, {
    persistSession: false,
    autoRefreshToken: false,
    authStorageKey: 'password-recovery',
  });
  const { error } = await client.auth.setSession({
    access_token: link.accessToken,
    refresh_token: link.refreshToken,
  });
  if (error) throw error;
  return client;
}
