import type { Session } from '@supabase/supabase-js';
import { getProjectRef } from '../platform/known-backends';
import { readStoredText, removeStored } from '../platform/storage';

/** Where the backend client keeps its sign-in. */
export const signInKey = (projectRef: string | null) => `sb-${projectRef}-auth-token`;

/** The PIN users who worked on this device, with the hashes of their PINs. */
export const PIN_USERS_KEY = 'pin-users';

/**
 * The sign-in as the backend client keeps it on the device. Asking the client itself could take
 * half a minute: it first renews a sign-in that has expired, also without a connection.
 */
export function readStoredSession(url: string): Session | null {
  const projectRef = getProjectRef(url);
  if (!projectRef) return null;
  try {
    const session = JSON.parse(readStoredText(signInKey(projectRef)) ?? 'null');
    return session?.user?.id && session.access_token && session.refresh_token ? session : null;
  } catch {
    return null;
  }
}

/** Forgets every sign-in of the device, those of other organizations included. */
export function clearPersistedAuthState() {
  try {
    const signIns = Object.keys(localStorage).filter((key) => key.startsWith('sb-'));
    const stores = ['auth-storage', 'organization-storage', PIN_USERS_KEY];
    for (const key of [...stores, ...signIns]) removeStored(key);
  } catch (error) {
    console.error('Error clearing auth persisted state:', error);
  }
}
