import type { Session } from '@supabase/supabase-js';
import { getProjectRef } from '../platform/known-backends';
import { readStoredText, removeStored, writeStoredText } from '../platform/storage';

/** Where the backend client keeps its sign-in. */
export const signInKey = (projectRef: string | null) => `sb-${projectRef}-auth-token`;

/** The PIN users who worked on this device, with the hashes of their PINs. */
export const PIN_USERS_KEY = 'pin-users';

const keptInMemory = new Map<string, string>();

/**
 * On its own the client library would not even read its sign-in where nothing more can be stored: a
 * device that is full would send no order any more.
 */
export const signInStorage = {
  getItem: (key: string) => keptInMemory.get(key) ?? readStoredText(key),
  setItem(key: string, value: string) {
    if (writeStoredText(key, value)) keptInMemory.delete(key);
    else keptInMemory.set(key, value);
  },
  removeItem(key: string) {
    keptInMemory.delete(key);
    removeStored(key);
  },
};

/**
 * The sign-in as the backend client keeps it on the device. Asking the client itself could take
 * half a minute: it first renews a sign-in that has expired, also without a connection.
 */
export function readStoredSession(url: string): Session | null {
  const projectRef = getProjectRef(url);
  if (!projectRef) return null;
  try {
    const session = JSON.parse(signInStorage.getItem(signInKey(projectRef)) ?? 'null');
    return session?.user?.id && session.access_token && session.refresh_token ? session : null;
  } catch {
    return null;
  }
}

/** Forgets every sign-in of the device, those of other organizations included. */
export function clearPersistedAuthState() {
  keptInMemory.clear();
  try {
    const signIns = Object.keys(localStorage).filter((key) => key.startsWith('sb-'));
    const stores = ['auth-storage', 'organization-storage', PIN_USERS_KEY];
    for (const key of [...stores, ...signIns]) removeStored(key);
  } catch (error) {
    console.error('Error clearing auth persisted state:', error);
  }
}
