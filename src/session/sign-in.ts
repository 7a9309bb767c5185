import type { Session } from '@supabase/supabase-js';
import { createBackendClient } from '../data/backend-client';
import { type OrganizationConnection, tenantService } from '../data/tenant-service';
import { isGone } from '../platform/failures';
import { generateUuid } from '../platform/uuid';
import { useAuthStore } from './auth-store';
import { offlineWrites } from './offline-writes';
import type { Organization } from './organization';
import { invalidateOrganizationQuery } from './organization-cache';
import { OrganizationDataService } from './organization-service';
import { useOrganizationStore } from './organization-store';
import { fetchUserProfile } from './profile-service';
import { useSavedAccountsStore } from './saved-accounts';

/** A failure is returned, never thrown: the screen that asked shows it. */
export interface SignInResult {
  error: Error | null;
}

export const asError = (reason: unknown): Error => {
  if (reason instanceof Error) return reason;
  const message =
    typeof reason === 'object' && reason !== null && 'message' in reason
      ? String(reason.message)
      : String(reason);
  return new Error(message, { cause: reason });
};

/**
 * Signs a member in to an organization. Until the password and the membership are proved nothing
 * on the device changes: the register of the old organization goes on behind the dialog.
 */
export async function signIn(
  email: string,
  password: string,
  slug: string,
  raiseLoading = true,
): Promise<SignInResult> {
  useAuthStore.setState({ loading: raiseLoading });
  try {
    const connection = await tenantService.openOrganization(slug);
    const { tokens, organization } = await proveMember(connection, email, password);
    const { data, error } = await connection.client.auth.setSession(tokens);
    if (error) throw error;
    // On a tablet whose clock is wrong the tokens look expired, and were renewed just now.
    const session = data.session ?? tokens;

    tenantService.activate(connection);
    const auth = useAuthStore.getState();
    auth.keepSession(session);
    useAuthStore.setState({ isInWaitingScreen: false });
    auth.applyMemberOperator();
    useOrganizationStore.getState().setCurrentOrganizationSlug(slug);
    const orgName = organization.name || slug;
    useSavedAccountsStore.getState().upsertAccount({ email, slug, orgName });
    invalidateOrganizationQuery(slug);
    void fetchUserProfile(session.user.id);
    // Orders and payments may have waited for somebody to sign in here again.
    offlineWrites()
      .replay()
      .catch((reason) => console.error('What was left unsent could not be continued:', reason));
    return { error: null };
  } catch (reason) {
    return { error: asError(reason) };
  } finally {
    useAuthStore.setState({ loading: false });
  }
}

/** Tries the password on a client of its own, which the device forgets afterwards. */
async function proveMember(
  { slug, config }: OrganizationConnection,
  email: string,
  password: string,
): Promise<{ tokens: Session; organization: Organization }> {
  const trial = createBackendClient(config, {
    persistSession: false,
    autoRefreshToken: false,
    authStorageKey: `sign-in-${generateUuid()}`,
  });
  try {
    const { data, error } = await trial.auth.signInWithPassword({ email, password });
    if (error) throw error;
    const organization = await OrganizationDataService.getOrganizationBySlug(slug, trial).catch(
      async (reason) => {
        await trial.auth.signOut({ scope: 'local' });
        if (!isGone(reason)) throw reason;
        // An account that may not read the organization has no business here.
        throw new Error('Invalid login credentials', { cause: reason });
      },
    );
    return { tokens: data.session, organization };
  } finally {
    await trial.auth.dispose();
  }
}
