/*
 * Turns the question held by useSignOut into a dialog, which is open just as long as there is one;
 * staying and leaving go straight back to that hook.
 */
import { useTranslator } from '../../i18n/language-context';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import type { useSignOut } from './use-sign-out';

/** Asks before somebody signs out who would lose orders, or could not sign in again. */
export function SignOutQuestion({
  question,
  stay,
  leave,
  isLeaving,
}: ReturnType<typeof useSignOut>) {
  const translator = useTranslator();
  // Unsent writes outrank being offline in the title and the button; with 3 unsent and no
  // connection, the description gives both reasons.
  const { unsentCount = 0, isOffline = false } = question ?? {};
  return (
    <ConfirmDialog
      open={question !== undefined}
      onOpenChange={stay}
      title={translator(unsentCount > 0 ? 'Offline.unsentTitle' : 'Offline.signOutTitle')}
      description={
        <>
          {unsentCount > 0 &&
            translator('Offline.unsentDescription', { count: String(unsentCount) })}{' '}
          {isOffline && translator('Offline.lockedOut')}
        </>
      }
      confirmLabel={translator(unsentCount > 0 ? 'Offline.signOutAnyway' : 'Global.signOut')}
      cancelLabel={translator('Global.cancel')}
      confirmVariant="destructive"
      isConfirming={isLeaving}
      onConfirm={leave}
    />
  );
}
