import type { Session } from '@supabase/supabase-js';
import { readStoredSession } from '../data/stored-session';
import { tenantService } from '../data/tenant-service';
import { getDefaultBackendConfig, readCurrentSlug } from '../platform/known-backends';
import { within } from '../platform/patience';
import { isOffline } from '../platform/reachability';
import { followAuthEvents } from './auth-events';
import { useAuthStore } from './auth-store';
import { confirmOperator, enterWaitingScreen, showWaitingScreen } from './confirm-operator';
import { isOperatorInDoubt, recallSignIn } from './kept-operator';
import { isSimpleUserOperator, type SimpleUserOperator } from './operator';
import { useOrganizationStore } from './organization-store';
import { fetchUserProfile } from './profile-service';

/** Some browsers leave a database that is damaged without an answer. */
const OPERATOR_PATIENCE_MS = 3_000;

/**
 * Takes up the sign-in and the operator that the device remembers, without waiting for the
 * network: the backend client renews the sign-in meanwhile, and tells if it was ended.
 */
export async function initializeAuth(): Promise<void> {
  useAuthStore.setState({ loading: true });
  const [session, isInDoubt] = await Promise.all([
    findStoredSession(),
    within(OPERATOR_PATIENCE_MS, isOperatorInDoubt()).catch(() => false),
  ]);
  if (!session) {
    if (isInDoubt && (await recallSignIn())) {
      location.reload();
      return;
    }
    useAuthStore.getState().clearAuthState();
    return;
  }
  useAuthStore.getState().keepSession(session);
  useOrganizationStore.getState().syncOrganizationFromSlug();
  if (isInDoubt) enterWaitingScreen();
  else restoreOperator(session);
  useAuthStore.setState({ loading: false });
}

async function findStoredSession(): Promise<Session | null> {
  const slug = readCurrentSlug();
  if (!slug) return readStoredSession(getDefaultBackendConfig().url);
  try {
    const connection = await tenantService.openOrganization(slug);
    tenantService.activate(connection);
    return readStoredSession(connection.config.url);
  } catch (error) {
    console.error('Error validating organization session:', error);
    return null;
  }
}

function restoreOperator(session: Session) {
  const auth = useAuthStore.getState();
  const operator = auth.activeOperator;
  if (!operator) {
    enterWaitingScreen();
    return;
  }
  auth.setActiveOperator(operator);
  if (isSimpleUserOperator(operator)) void confirmAtStart(operator);
  else void fetchUserProfile(session.user.id);
  // The device was waiting for somebody when the page closed, and still is.
  if (useAuthStore.getState().isInWaitingScreen) showWaitingScreen();
}

/** A PIN user may have been deactivated since; offline, the device's own memory has to do. */
async function confirmAtStart(operator: SimpleUserOperator) {
  if (await isOffline()) {
    console.warn('[Auth] Offline cold start: restoring persisted operator');
    return;
  }
  try {
    await confirmOperator();
  } catch (error) {
    console.error('[Auth] Failed to restore simple-user operator:', error);
    if (await isOffline()) return;
    if (useAuthStore.getState().activeOperator === operator) enterWaitingScreen();
  }
}

/** Runs once, when the page starts. */
export async function startSession() {
  followAuthEvents();
  try {
    await initializeAuth();
  } catch (error) {
    console.error('[AuthStore] Initialization failed:', error);
    useAuthStore.setState({ loading: false });
  }
}
