import { useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { notify } from '../../ui/notify';
import { PIN_LENGTH } from '../pin-keypad';
import { OneFieldDialog } from './one-field-dialog';
import { PinField } from './pin-field';
import { useResetPin } from './use-simple-user-changes';

export function ResetPinDialog({ userId, onClose }: { userId: string; onClose: () => void }) {
  const translator = useTranslator();
  const [pin, setPin] = useState('');
  const { mutate: reset, isPending } = useResetPin();

  const save = () =>
    reset(
      { id: userId, pin },
      {
        onSuccess: () => {
          onClose();
          notify.success(translator('SimpleUsers.pinReset'));
        },
        onError: (error) =>
          notify.error(translator('SimpleUsers.resetError'), {
            description: describeFailure(error, translator),
          }),
      },
    );
  return (
    <OneFieldDialog
      title={translator('SimpleUsers.resetPinTitle')}
      saveLabel={translator('SimpleUsers.savePin')}
      canSave={!isPending && pin.length === PIN_LENGTH}
      onSave={save}
      onClose={onClose}
    >
      <PinField
        id="new-pin"
        label={translator('SimpleUsers.newPin')}
        value={pin}
        onChange={setPin}
      />
    </OneFieldDialog>
  );
}
