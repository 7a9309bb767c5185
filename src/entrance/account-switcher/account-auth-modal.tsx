/*
 * Signs a person in to another organization or account from a dialog, either one already saved on
 * the device or a new one. A submit first tries to send writes still waiting on the device if the
 * organization changes; if some remain, a second dialog asks before they are left behind. Only
 * then does the sign-in run, and it ends either in closing and going to the tabs or in a
 * translated error under the fields. The dialog has no open state of its own, so its parent shows
 * and hides it by mounting it.
 */
import { type FormEvent, useState } from 'react';
import { useNavigate } from 'react-router';
import { knownReason } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { isNetworkError } from '../../platform/failures';
import { readCurrentSlug } from '../../platform/known-backends';
import { sendUnsentWrites } from '../../session/offline-writes';
import { useOrganizationContext } from '../../session/organization-context';
import type { SavedAccount } from '../../session/saved-accounts';
import { signIn } from '../../session/sign-in';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { FormError } from '../sign-in/form-error';
import { TextField } from '../sign-in/text-field';
import { toSlug } from '../sign-in/use-sign-in-form';

type AccountAuthModalProps = {
  /** The saved account to switch to; without one, another is added. */
  account?: SavedAccount;
  /**
   * Called on dismissal, on cancel and after a successful sign-in. The caller must unmount the
   * modal then, because the dialog is rendered permanently open.
   */
  onClose: () => void;
};

/** Only a password that was proved wrong may be called so. */
function explain(failure: Error, isSwitch: boolean): TranslationKey {
  // The order matters: a failed connection says nothing about the password, so it is ruled out
  // first, and a reason known by name comes before the general texts. Matching the message is the
  // last resort: when switching, "Invalid login credentials" gives incorrectPassword and other
  // text gives switchError.
  if (isNetworkError(failure)) return 'Offline.notChecked';
  const reason = knownReason(failure);
  if (reason) return reason;
  if (!isSwitch) return 'AccountSwitcher.addAccountError';
  return failure.message.includes('Invalid login credentials')
    ? 'AccountSwitcher.incorrectPassword'
    : 'AccountSwitcher.switchError';
}

export function AccountAuthModal({ account, onClose }: AccountAuthModalProps) {
  const translator = useTranslator();
  const navigate = useNavigate();
  // The account only seeds these fields at mount; a different account passed later would not
  // change them, so each account needs a fresh mount.
  const [slug, setSlug] = useState(account?.slug ?? '');
  const [email, setEmail] = useState(account?.email ?? '');
  const [password, setPassword] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState<TranslationKey | null>(null);
  const [unsentCount, setUnsentCount] = useState(0);
  // Names the organization whose unsent work is at stake in the warning, not the one being signed
  // in to.
  const left = useOrganizationContext().currentOrganization?.name ?? readCurrentSlug() ?? '';
  const isSwitch = account !== undefined;
  // A password of spaces alone counts as missing here, yet a filled one is sent untrimmed, since
  // spaces may belong to it.
  const isIncomplete = [slug, email, password].some((text) => !text.trim());

  // Wraps a setter so that typing in a field also takes away the error of the last attempt.
  const edit = (keep: (text: string) => void) => (text: string) => {
    setError(null);
    keep(text);
  };

  const submit = async (event: FormEvent) => {
    event.preventDefault();
    if (isBusy || isIncomplete) return;
    setIsBusy(true);
    setError(null);
    // Compared as a slug, the way it is sent, so that different spelling of the current
    // organization does not count as leaving it. Another account of the same organization skips
    // the sending and the warning.
    const isOther = toSlug(slug) !== readCurrentSlug();
    const count = isOther ? await sendUnsentWrites() : 0;
    // With nothing left over the form stays busy and change takes over. With a count of 3, the
    // form is released and the confirmation opens with "3" in its text; signing in then waits for
    // the answer.
    if (count === 0) return change();
    setIsBusy(false);
    setUnsentCount(count);
  };

  // Reached from submit, or from the confirmation once the person accepts the loss. It therefore
  // closes the confirmation and sets the busy state itself, as submit has released it in the
  // second case.
  const change = async () => {
    setUnsentCount(0);
    setIsBusy(true);
    const { error: failure } = await signIn(email.trim(), password, toSlug(slug), false);
    setIsBusy(false);
    if (!failure) {
      onClose();
      // Replaces the history entry, so that going back does not return to the page the switch
      // began on.
      void navigate('/tabs', { replace: true });
      return;
    }
    console.error('[AccountAuthModal] Sign-in error:', failure);
    const reason = explain(failure, isSwitch);
    setError(reason);
    // Only a wrong password is emptied; after a lost connection the typed one stays for another
    // try. The plain setter is used because edit would wipe the error just set.
    if (reason === 'AccountSwitcher.incorrectPassword') setPassword('');
  };

  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-md">
        <form noValidate onSubmit={submit} className="grid gap-4">
          <DialogHeader>
            <DialogTitle>
              {translator(isSwitch ? 'AccountSwitcher.switchTo' : 'AccountSwitcher.addAccount')}
            </DialogTitle>
            <DialogDescription>
              {account?.orgName ?? translator('AccountSwitcher.addAccountDescription')}
            </DialogDescription>
          </DialogHeader>
          {!isSwitch && (
            <TextField
              label={translator('AccountSwitcher.organizationSlug')}
              placeholder={translator('Global.myOrganizationPlaceholder')}
              autoComplete="organization"
              autoCapitalize="none"
              spellCheck={false}
              autoFocus
              disabled={isBusy}
              value={slug}
              onChange={edit(setSlug)}
            />
          )}
          <TextField
            label={translator('Global.email')}
            placeholder="ana@example.com"
            type="email"
            autoComplete="email"
            readOnly={isSwitch}
            tabIndex={isSwitch ? -1 : undefined}
            className={isSwitch ? 'bg-muted text-muted-foreground' : undefined}
            disabled={isBusy}
            value={email}
            onChange={edit(setEmail)}
          />
          <TextField
            label={translator(isSwitch ? 'AccountSwitcher.enterPassword' : 'Global.password')}
            placeholder="••••••••"
            type="password"
            autoComplete="current-password"
            autoFocus={isSwitch}
            disabled={isBusy}
            value={password}
            onChange={edit(setPassword)}
          />
          <FormError>{error && translator(error)}</FormError>
          <DialogFooter>
            <Button type="button" variant="outline" disabled={isBusy} onClick={onClose}>
              {translator('Global.cancel')}
            </Button>
            <Button type="submit" disabled={isBusy || isIncomplete}>
              {translator(
                isBusy
                  ? 'Global.loading'
                  : isSwitch
                    ? 'AccountSwitcher.continue'
                    : 'AccountSwitcher.addAccount',
              )}
            </Button>
          </DialogFooter>
        </form>
        <ConfirmDialog
          open={unsentCount > 0}
          onOpenChange={() => setUnsentCount(0)}
          title={translator('Offline.leaveUnsentTitle')}
          description={translator('Offline.leaveUnsentDescription', {
            count: String(unsentCount),
            organization: left,
          })}
          confirmLabel={translator('Offline.leaveUnsent')}
          cancelLabel={translator('Global.cancel')}
          onConfirm={change}
        />
      </DialogContent>
    </Dialog>
  );
}
