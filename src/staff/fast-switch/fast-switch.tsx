/*
 * Shows who can take over a shared device, and opens the credential dialog or the attendance clock
 * for the account picked. The organization is found first; its id feeds the two list queries,
 * whose results are merged into tiles. The state of those queries decides between loading, an
 * empty message and the tiles, with a notice above when a member has to sign in or a list failed.
 * Leaving for the sign-in page takes a confirmation, except by going back in the browser.
 */
import { useQuery } from '@tanstack/react-query';
import { KeyRound } from 'lucide-react';
import { useEffect, useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { readCurrentSlug } from '../../platform/known-backends';
import { useBackendReachable } from '../../platform/reachability';
import { useAuthStore } from '../../session/auth-store';
import { isMemberNeeded } from '../../session/member-access';
import { useOrganizationContext } from '../../session/organization-context';
import { organizationQuery } from '../../session/organization-query';
import { Alert, AlertDescription } from '../../ui/alert';
import { BoltLoader } from '../../ui/bolt-loader';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { lazyPart } from '../../ui/lazy-page';
import { useFastSwitchMembers } from '../use-fast-switch-members';
import { useSimpleUsers } from '../use-simple-users';
import { type Account, toAccounts } from './account';
import { AccountTiles } from './account-tiles';
import { CredentialDialog } from './credential-dialog';
import { exitToLogin } from './exit-to-login';
import { FastSwitchHeader } from './fast-switch-header';

/** Works only with a connection, so the device need not keep it. */
const AttendanceClock = lazyPart(
  'AttendanceClock',
  () => import('../attendance/clock/attendance-clock'),
);

/** Until somebody is chosen the device waits here, also after a restart. */
function useWaitingScreen() {
  useEffect(() => {
    // Kept in the auth store, and the cleanup below does not reset it: unmounting this screen
    // alone does not end the waiting.
    useAuthStore.setState({ isInWaitingScreen: true });
    // Going back would show the screen of whoever worked here before.
    window.addEventListener('popstate', exitToLogin);
    // Without this, going back on a later screen would also sign out. It works because
    // `exitToLogin` is the same function reference that was added.
    return () => window.removeEventListener('popstate', exitToLogin);
  }, []);
}

/** Also what the device knows of it, when no member is signed in who may read it. */
function useOrganizationHere() {
  const { currentOrganization, isLoading } = useOrganizationContext();
  const simpleUser = useAuthStore((state) => state.simpleUser);
  // An empty string means that no organization is known on this device.
  const slug = currentOrganization?.slug ?? readCurrentSlug() ?? '';
  // `enabled: false` makes this a pure look into the query cache; it sends no request by itself.
  const { data: known } = useQuery({ ...organizationQuery(slug), enabled: false });
  // The open organization wins, then that of the PIN user, then the cached one. With none of them
  // the id is undefined.
  const id = currentOrganization?.id ?? simpleUser?.organization_id ?? known?.organization?.id;
  // Once any source has given an id, the context may go on loading without holding up the screen.
  return { id, slug, isLoading: !id && isLoading };
}

/** The waiting screen of a shared device: who works now? */
export function FastSwitch() {
  const translator = useTranslator();
  useWaitingScreen();
  // Selects a boolean, so a change within the user object does not render the screen again.
  const isSignedIn = useAuthStore((state) => state.user !== null);
  const { id: organizationId, slug, isLoading } = useOrganizationHere();

  const members = useFastSwitchMembers(organizationId);
  const simpleUsers = useSimpleUsers(organizationId, 'active');
  // A list that failed counts as empty here, so the accounts of the other one can still be chosen.
  const accounts = toAccounts(members.data ?? [], simpleUsers.data ?? []);
  // One message is enough: if both lists fail, the error of the PIN users is shown.
  const failure = simpleUsers.error ?? members.error;
  // This notice takes the place of the failure alert and of the empty message, since an empty grid
  // says nothing while nobody may read the lists.
  const needsMember = !isSignedIn || isMemberNeeded(failure);
  // A paused query does not count as loading, hence the separate check below. It matters only with
  // no accounts at all: if one list has some, they are shown although the other is paused.
  const lists = [members, simpleUsers];
  // Without a connection a list that was never read waits, and is not known to be empty.
  const isWaiting =
    isLoading ||
    lists.some((list) => list.isLoading) ||
    (accounts.length === 0 && lists.some((list) => list.isPaused));

  // The account itself serves as the open flag. Setting null unmounts the dialog, and whatever was
  // typed goes with it.
  const [chosen, setChosen] = useState<Account | null>(null);
  const [clocked, setClocked] = useState<Account | null>(null);
  const [isExiting, setIsExiting] = useState(false);
  // Only adds a warning to the exit dialog; leaving stays possible without a connection.
  const isReachable = useBackendReachable();

  return (
    <div className="flex grow flex-col">
      <FastSwitchHeader
        exitToLoginLabel={translator('FastSwitch.exitToLogin')}
        onExitToLogin={() => setIsExiting(true)}
      />
      <div className="mx-auto flex w-full max-w-5xl grow flex-col items-center gap-6 p-4 sm:p-6">
        <div className="text-center">
          <h1 className="font-semibold text-2xl tracking-tight">
            {translator('FastSwitch.title')}
          </h1>
          <p className="text-muted-foreground text-sm">{translator('FastSwitch.trappedHelp')}</p>
          {slug && <p className="mt-1 font-mono text-muted-foreground text-xs">{slug}</p>}
        </div>
        {needsMember && (
          <Alert>
            <KeyRound />
            <AlertDescription>{translator('FastSwitch.memberFirst')}</AlertDescription>
          </Alert>
        )}
        {failure && !needsMember && (
          <Alert variant="destructive">
            <AlertDescription>
              {[translator('FastSwitch.pinUsersLoadError'), describeFailure(failure, translator)]
                .filter(Boolean)
                .join(': ')}
            </AlertDescription>
          </Alert>
        )}
        {isWaiting ? (
          <div className="flex grow flex-col items-center justify-center gap-2">
            <BoltLoader size="md" ringAndSpin={false} />
            <p className="text-muted-foreground text-sm">{translator('Global.loading')}</p>
          </div>
        ) : accounts.length === 0 ? (
          !needsMember && (
            <p className="max-w-prose text-center text-muted-foreground">
              {translator('FastSwitch.emptyAccountsGrid')}
            </p>
          )
        ) : (
          <AccountTiles accounts={accounts} onChoose={setChosen} onMarkAttendance={setClocked} />
        )}
      </div>
      {chosen && <CredentialDialog account={chosen} slug={slug} onClose={() => setChosen(null)} />}
      {clocked && <AttendanceClock account={clocked} onClose={() => setClocked(null)} />}
      <ConfirmDialog
        open={isExiting}
        onOpenChange={setIsExiting}
        title={translator('FastSwitch.exitConfirmTitle')}
        description={
          <>
            {translator('FastSwitch.exitConfirmDescription')}
            {!isReachable && (
              <strong className="mt-2 block">{translator('Offline.lockedOut')}</strong>
            )}
          </>
        }
        confirmLabel={translator('FastSwitch.exitConfirmAction')}
        cancelLabel={translator('Global.cancel')}
        onConfirm={exitToLogin}
      />
    </div>
  );
}
