/*
 * Takes the secret of one account and tries to hand the device over with it. Typed text passes
 * through `change` into the state, and `submit` gives it to `takeOver`, whose hook also supplies
 * the busy flag and the error shown below the input. Being mounted means being open: the caller
 * closes the dialog by removing it.
 */
import { useEffect, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Alert, AlertDescription } from '../../ui/alert';
import { Button } from '../../ui/button';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { EmployeeSecretInput } from '../employee-secret-input';
import { besidePinKeypad, PIN_LENGTH } from '../pin-keypad';
import type { Account } from './account';
import { useTakeOver } from './use-take-over';

type CredentialDialogProps = { account: Account; slug: string; onClose: () => void };

/** Asks for the PIN or the password of the person whose tile was pressed. */
export function CredentialDialog({ account, slug, onClose }: CredentialDialogProps) {
  const translator = useTranslator();
  const [secret, setSecret] = useState('');
  const [isKeypadOpen, setIsKeypadOpen] = useState(false);
  // After the dialog: whichever comes last lies on top.
  useEffect(() => setIsKeypadOpen(true), []);
  const { takeOver, isSubmitting, error, clearError } = useTakeOver(account, slug);
  const isSimpleUser = account.kind === 'simple';

  // Takes the text as an argument because `change` calls it before the new state has rendered;
  // `secret` would still lack the last digit.
  const submit = async (text: string) => {
    // On success nothing is reset here. After a failure the field is emptied and the keypad opened
    // again for the next try.
    if (await takeOver(text)) return;
    // Not done through `change`, which would also clear the error of the attempt that just failed.
    setSecret('');
    setIsKeypadOpen(true);
  };

  const change = (text: string) => {
    setSecret(text);
    clearError();
    // A PIN has a fixed length, so its last digit submits it. A password can end anywhere and
    // waits for the confirm key or the button.
    if (isSimpleUser && text.length === PIN_LENGTH) void submit(text);
  };

  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        // From above on a phone, whose keyboard comes from below.
        className={`${besidePinKeypad} bottom-auto max-md:rounded-t-none max-md:rounded-b-2xl max-md:border-t-0 max-md:border-b md:top-[10dvh]`}
      >
        <DialogHeader>
          <DialogTitle>
            {translator(isSimpleUser ? 'FastSwitch.enterPin' : 'FastSwitch.enterPassword')}
          </DialogTitle>
          <DialogDescription>
            {account.name} · {slug}
          </DialogDescription>
        </DialogHeader>
        <EmployeeSecretInput
          id="fast-switch-secret"
          kind={account.kind}
          value={secret}
          onChange={change}
          onConfirm={() => submit(secret)}
          keyboardOpen={isKeypadOpen}
          onKeyboardOpenChange={setIsKeypadOpen}
          disabled={isSubmitting}
        />
        {error && (
          <Alert variant="destructive">
            <AlertDescription>{error}</AlertDescription>
          </Alert>
        )}
        <DialogFooter>
          <Button type="button" variant="outline" onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="button" disabled={isSubmitting} onClick={() => submit(secret)}>
            {translator(isSubmitting ? 'Global.loading' : 'FastSwitch.continue')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
