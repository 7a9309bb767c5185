/*
 * Makes a PIN user the operator of the device while the backend sign-in stays that of the member.
 * The member's stored session is looked up first, then the PIN is checked, and only after that are
 * session, organization and operator set. A wrong PIN therefore leaves all three in the stores as
 * they were. Failures come back in the result and are not thrown.
 */
import { readStoredSession } from '../data/stored-session';
import { tenantService } from '../data/tenant-service';
import { useAuthStore } from './auth-store';
import { MemberNeeded } from './member-access';
import { useOrganizationStore } from './organization-store';
import { asError, type SignInResult } from './sign-in';
import { simpleUserLoginService } from './simple-user-login-service';

/** Lets a PIN user work the device, under the sign-in of the member who is on it. */
export async function signInSimpleUser(
  simpleUserId: string,
  pin: string,
  slug: string,
): Promise<SignInResult> {
  useAuthStore.setState({ loading: true });
  try {
    const connection = await tenantService.openOrganization(slug);
    const before = readStoredSession(connection.config.url);
    if (!before) throw new MemberNeeded('No member session; sign in as a member first');
    tenantService.activate(connection);

    const simpleUser = await simpleUserLoginService.loginSimpleUser(simpleUserId, pin);
    if (!simpleUser) throw new Error('INVALID_SIMPLE_USER_PIN');

    // Reading the user may have renewed the sign-in.
    const auth = useAuthStore.getState();
    // If the storage has no session by now, the one read before the PIN check is kept.
    auth.keepSession(readStoredSession(connection.config.url) ?? before);
    useAuthStore.setState({ isInWaitingScreen: false });
    useOrganizationStore.getState().setCurrentOrganizationSlug(slug);
    auth.applySimpleUserOperator(simpleUser);
    return { error: null };
  } catch (reason) {
    return { error: asError(reason) };
  } finally {
    useAuthStore.setState({ loading: false });
  }
}
