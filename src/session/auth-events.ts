import type { AuthChangeEvent, Session } from '@supabase/supabase-js';
import { signInKey } from '../data/stored-session';
import { tenantService } from '../data/tenant-service';
import { useAuthStore } from './auth-store';

/**
 * Follows what the backend client does with the sign-in by itself: renewing it, or finding that
 * it was ended. Only state may change in here; the client waits for it.
 */
export function handleAuthStateChange(event: AuthChangeEvent, session: Session | null) {
  const auth = useAuthStore.getState();
  if (event === 'SIGNED_OUT') {
    auth.clearAuthState();
    return;
  }
  if (event !== 'SIGNED_IN' && event !== 'TOKEN_REFRESHED') return;
  if (!session || session.access_token === auth.session?.access_token) return;
  auth.keepSession(session);
}

let unsubscribe = () => {};

function followCurrentClient() {
  unsubscribe();
  unsubscribe = () => {};
  if (!tenantService.isConnected()) return;
  const { data } = tenantService.getCurrentClient().auth.onAuthStateChange(handleAuthStateChange);
  unsubscribe = () => data.subscription.unsubscribe();
}

/** Leaving in one window forgets every sign-in of the device, also that of the kitchen's window. */
function followOtherWindows({ key, newValue }: StorageEvent) {
  if (newValue === null && key === signInKey(tenantService.getCurrentProjectRef())) {
    useAuthStore.getState().clearAuthState();
  }
}

/** One subscription at a time, always on the backend that the page works with. */
export function followAuthEvents() {
  followCurrentClient();
  const stop = tenantService.subscribe(followCurrentClient);
  window.addEventListener('storage', followOtherWindows);
  return () => {
    stop();
    unsubscribe();
    window.removeEventListener('storage', followOtherWindows);
  };
}
