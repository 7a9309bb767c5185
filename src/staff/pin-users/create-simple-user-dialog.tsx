/*
 * Asks for a name and a PIN typed twice, then creates a PIN user. All fields live in one form
 * object, and the errors are derived from it instead of being stored. Submitting first makes
 * errors visible and then sends the form only if it has none. Success closes the dialog; failure
 * leaves it open with what was typed.
 */
import { useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { isDuplicate } from '../../platform/failures';
import { generateUuid } from '../../platform/uuid';
import { LONGEST_USERNAME } from '../../session/simple-users-service';
import { Button } from '../../ui/button';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { notify } from '../../ui/notify';
import { PIN_LENGTH } from '../pin-keypad';
import { PinField } from './pin-field';
import { useCreateSimpleUser } from './use-simple-user-changes';

type Form = { username: string; pin: string; confirmPin: string };

/**
 * Gives each field at most one error, checking for a missing value before a malformed one. The
 * name is measured without outer spaces, so "Al" passes and " A " does not. A key exists only for
 * a field with an error, because submit counts the keys.
 */
function errorsOf({ username, pin, confirmPin }: Form) {
  const errors: Partial<Record<keyof Form, TranslationKey>> = {};
  if (!username.trim()) errors.username = 'SimpleUsers.usernameRequired';
  else if (username.trim().length < 2) errors.username = 'SimpleUsers.usernameMin';
  if (!pin) errors.pin = 'SimpleUsers.pinRequired';
  else if (pin.length !== PIN_LENGTH) errors.pin = 'SimpleUsers.pinFourDigits';
  // Compared with the PIN as typed, whatever its length: 12 entered twice gives an error on the
  // first field only, while 1234 and 1243 give a mismatch on the second.
  if (!confirmPin) errors.confirmPin = 'SimpleUsers.confirmPinRequired';
  else if (confirmPin !== pin) errors.confirmPin = 'SimpleUsers.pinMismatch';
  return errors;
}

export function CreateSimpleUserDialog({ onClose }: { onClose: () => void }) {
  const translator = useTranslator();
  // Made once for each opening of the dialog and sent with every attempt, so trying again after a
  // failure carries the same id. The function is passed and not called, so React runs it for the
  // first render only.
  const [id] = useState(generateUuid);
  const [form, setForm] = useState<Form>({ username: '', pin: '', confirmPin: '' });
  const [isSubmitted, setIsSubmitted] = useState(false);
  const { mutate: create, isPending } = useCreateSimpleUser();
  // Merges into the latest state, so a change to one field keeps the others.
  const change = (changed: Partial<Form>) => setForm((known) => ({ ...known, ...changed }));
  // Nothing is marked before the first submit. From then on the errors follow every keystroke, and
  // a corrected field loses its error at once.
  const errors = isSubmitted ? errorsOf(form) : {};
  const errorOf = (field: keyof Form) => errors[field] && translator(errors[field]);

  const submit = () => {
    setIsSubmitted(true);
    // Worked out afresh, because setIsSubmitted takes effect only with the next render: on the
    // first submit, the errors above are still empty. The pending check keeps a second request
    // from starting while one is running.
    if (isPending || Object.keys(errorsOf(form)).length > 0) return;
    create(
      { id, username: form.username.trim(), pin: form.pin },
      {
        onSuccess: () => {
          onClose();
          notify.success(translator('SimpleUsers.created'));
        },
        // A taken name is something the user can put right, so it gets its own message; other
        // failures are described in general terms.
        onError: (error) =>
          isDuplicate(error)
            ? notify.error(translator('SimpleUsers.usernameTaken'))
            : notify.error(translator('SimpleUsers.createError'), {
                description: describeFailure(error, translator),
              }),
      },
    );
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator('SimpleUsers.createTitle')}
      onSubmit={submit}
      footer={
        <>
          <Button type="button" variant="outline" onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={isPending}>
            {translator(isPending ? 'Global.loading' : 'SimpleUsers.create')}
          </Button>
        </>
      }
    >
      <Field
        id="simple-user-name"
        label={translator('SimpleUsers.username')}
        error={errorOf('username')}
      >
        <Input
          id="simple-user-name"
          autoComplete="off"
          maxLength={LONGEST_USERNAME}
          placeholder="María"
          value={form.username}
          onChange={({ target }) => change({ username: target.value })}
        />
      </Field>
      <PinField
        id="simple-user-pin"
        label={translator('SimpleUsers.pin')}
        error={errorOf('pin')}
        value={form.pin}
        onChange={(pin) => change({ pin })}
      />
      <PinField
        id="simple-user-confirm-pin"
        label={translator('SimpleUsers.confirmPin')}
        error={errorOf('confirmPin')}
        value={form.confirmPin}
        onChange={(confirmPin) => change({ confirmPin })}
      />
    </FormDialog>
  );
}
