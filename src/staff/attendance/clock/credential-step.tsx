import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { DialogFooter } from '../../../ui/dialog';
import { EmployeeSecretInput } from '../../employee-secret-input';
import type { Account } from '../../fast-switch/account';
import { PIN_LENGTH } from '../../pin-keypad';
import type { AttendanceClock } from './use-attendance-clock';

type CredentialStepProps = {
  clock: AttendanceClock;
  account: Account;
  isOffline: boolean;
  onClose: () => void;
};

/** The PIN or the password, where a face will not do. */
export function CredentialStep({ clock, account, isOffline, onClose }: CredentialStepProps) {
  const translator = useTranslator();
  const [secret, setSecret] = useState('');
  const [isKeypadOpen, setIsKeypadOpen] = useState(false);
  const isDisabled = clock.isLocked || isOffline;

  const submit = (text: string) => {
    if (!text || isDisabled) return;
    setIsKeypadOpen(false);
    void clock.tryCredential(text, () => setSecret(''));
  };
  const change = (text: string) => {
    setSecret(text);
    clock.clearError();
    if (account.kind === 'simple' && text.length === PIN_LENGTH) submit(text);
  };

  return (
    <>
      <EmployeeSecretInput
        id="attendance-secret"
        kind={account.kind}
        value={secret}
        onChange={change}
        onConfirm={() => submit(secret)}
        keyboardOpen={isKeypadOpen}
        onKeyboardOpenChange={setIsKeypadOpen}
        disabled={isDisabled}
      />
      <DialogFooter>
        {account.hasBiometricsEnrolled ? (
          <Button variant="outline" disabled={clock.isBusy} onClick={() => clock.changeMode(false)}>
            {translator('Attendance.useFace')}
          </Button>
        ) : (
          <Button variant="outline" disabled={clock.isBusy} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
        )}
        <Button disabled={isDisabled || !secret} onClick={() => submit(secret)}>
          {translator(clock.isBusy ? 'Attendance.verifying' : 'Attendance.markButton')}
        </Button>
      </DialogFooter>
    </>
  );
}
