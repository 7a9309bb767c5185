import { installationSettings } from './settings';
import { readStoredText, writeStoredText } from './storage';

/** A project of the backend: where it is, and its public key. */
export interface BackendConfig {
  url: string;
  anonKey: string;
}

export interface OrganizationCredentials {
  supabaseUrl: string;
  supabaseAnonKey: string;
}

export const STORAGE_KEYS = {
  /** The organization connected last. It outlives signing out, so that its name is offered again. */
  currentOrganizationSlug: 'currentOrganizationSlug',
  organizationCredentialsPrefix: 'orgConnectionCredentials',
} as const;

/** Another window of this device may work for another organization, and store its name. */
let slugOfThisWindow: string | null = null;

/** What a window keeps for itself is still there after a reload. */
export const readCurrentSlug = () =>
  slugOfThisWindow ??
  (readStoredText(STORAGE_KEYS.currentOrganizationSlug, 'session') ||
    readStoredText(STORAGE_KEYS.currentOrganizationSlug) ||
    null);

export function writeCurrentSlug(slug: string) {
  slugOfThisWindow = slug;
  writeStoredText(STORAGE_KEYS.currentOrganizationSlug, slug, 'session');
  writeStoredText(STORAGE_KEYS.currentOrganizationSlug, slug);
}

const credentialsKey = (slug: string) => `${STORAGE_KEYS.organizationCredentialsPrefix}:${slug}`;

/** An organization reached once from this device is reached again without the registry. */
export function readCachedCredentials(slug: string): OrganizationCredentials | null {
  try {
    const stored = JSON.parse(readStoredText(credentialsKey(slug)) ?? 'null');
    const { supabaseUrl, supabaseAnonKey } = stored ?? {};
    if (typeof supabaseUrl !== 'string' || typeof supabaseAnonKey !== 'string') return null;
    return { supabaseUrl, supabaseAnonKey };
  } catch {
    return null;
  }
}

export const saveCachedCredentials = (slug: string, credentials: OrganizationCredentials) =>
  writeStoredText(credentialsKey(slug), JSON.stringify(credentials));

export function getDefaultBackendConfig(): BackendConfig {
  const { registryUrl, registryKey } = installationSettings();
  return { url: registryUrl, anonKey: registryKey };
}

/** The first label of the host name; sign-ins are filed under it. */
export function getProjectRef(url: string): string | null {
  try {
    return new URL(url).hostname.split('.')[0] || null;
  } catch {
    return null;
  }
}

/** The backend whose answer tells whether this device can work online. */
export function currentBackendUrl(): string {
  const slug = readCurrentSlug();
  const credentials = slug ? readCachedCredentials(slug) : null;
  return credentials?.supabaseUrl ?? getDefaultBackendConfig().url;
}
