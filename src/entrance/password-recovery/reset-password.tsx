/*
 * Sets a new password for whoever opened a recovery link. The session made from the link yields an
 * error, a client or, while it is still opening, neither, and the page shows an error, the form or
 * a loader to match. The form changes the password through that client, then the page shows a
 * success note, tidies up the device's own sign-in and goes to the sign-in page.
 */
import { CircleCheck } from 'lucide-react';
import { type FormEvent, useState } from 'react';
import type { BackendClient } from '../../data/backend-client';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { writeCurrentSlug } from '../../platform/known-backends';
import { goToSignIn } from '../../platform/navigation';
import { delay } from '../../platform/patience';
import { useAuthStore } from '../../session/auth-store';
import { offlineWrites } from '../../session/offline-writes';
import { signOut } from '../../session/sign-out';
import { Alert, AlertDescription } from '../../ui/alert';
import { BoltLoader } from '../../ui/bolt-loader';
import { Button } from '../../ui/button';
import { FormError } from '../sign-in/form-error';
import { PasswordField } from '../sign-in/text-field';
import { RecoveryPage } from './recovery-page';
import { useRecoverySession } from './use-recovery-session';

/**
 * Passwords of six characters pass: "abcde" is refused, "abcdef" is accepted.
 */
const MIN_PASSWORD_LENGTH = 6;
/**
 * How long the success note stays before the page is left.
 */
const READING_TIME_MS = 1_500;

/** The recovery mail leads here. Without its link there is nothing to type into. */
export function ResetPassword() {
  const translator = useTranslator();
  const { slug, client, error } = useRecoverySession();
  const [isDone, setIsDone] = useState(false);

  // The order matters: the user is looked up after the possible sign-out, so the check sees the
  // store as that left it. With two writes waiting there is no sign-out, and a signed-in user
  // keeps their current slug.
  const finish = async () => {
    setIsDone(true);
    await delay(READING_TIME_MS);
    // Signing out would throw away what this device has not sent yet.
    if ((await offlineWrites().count()) === 0) await signOut();
    // Whoever is still at work here stays with their own organization, and so does what waits.
    if (slug && !useAuthStore.getState().user) writeCurrentSlug(slug);
    goToSignIn();
  };

  return (
    <RecoveryPage title={translator('Auth.setNewPassword')}>
      {isDone ? (
        <Alert>
          <CircleCheck />
          <AlertDescription>{translator('Auth.passwordResetSuccess')}</AlertDescription>
        </Alert>
      ) : error ? (
        <FormError>{translator(error)}</FormError>
      ) : client ? (
        <NewPasswordForm client={client} onDone={finish} />
      ) : (
        <BoltLoader size="sm" className="justify-self-center" />
      )}
    </RecoveryPage>
  );
}

/**
 * Needs a client that already holds the recovery session, because the update applies to the user
 * signed in on that client.
 */
function NewPasswordForm({ client, onDone }: { client: BackendClient; onDone: () => void }) {
  const translator = useTranslator();
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const [error, setError] = useState<string | null>(null);
  const [isUpdating, setIsUpdating] = useState(false);

  // A mismatch is reported before the length: "abc" with "abcd" gives the mismatch, "abc" twice
  // gives the length error.
  const findFault = () => {
    if (password !== confirmation) return translator('Errors.passwordsDontMatch');
    return password.length < MIN_PASSWORD_LENGTH ? translator('Errors.passwordMinLength') : null;
  };

  const submit = async (event: FormEvent) => {
    event.preventDefault();
    const fault = findFault();
    // Also clears the previous error when there is no fault now.
    setError(fault);
    if (fault || isUpdating) return;

    setIsUpdating(true);
    const { error: failure } = await client.auth.updateUser({ password });
    setIsUpdating(false);
    if (!failure) {
      // The local scope ends this client's session only, leaving the person's other sessions
      // alone. It is not awaited, so the success note does not wait for it.
      void client.auth.signOut({ scope: 'local' });
      onDone();
      return;
    }
    console.error('Error updating password:', failure);
    // When the failure has no description of its own, a general text is shown, so the form never
    // fails silently.
    setError(describeFailure(failure, translator) ?? translator('Errors.passwordResetError'));
  };

  // Shared by both fields. The form is noValidate, so the browser does not enforce minLength on
  // submit; findFault does.
  const field = { autoComplete: 'new-password', minLength: MIN_PASSWORD_LENGTH };
  return (
    <form noValidate onSubmit={submit} className="grid gap-5">
      <PasswordField
        {...field}
        label={translator('Auth.newPassword')}
        value={password}
        onChange={setPassword}
      />
      <PasswordField
        {...field}
        label={translator('Auth.confirmPassword')}
        value={confirmation}
        onChange={setConfirmation}
      />
      <FormError>{error}</FormError>
      <Button type="submit" size="lg" disabled={isUpdating}>
        {translator(isUpdating ? 'Global.updating' : 'Auth.updatePassword')}
      </Button>
    </form>
  );
}
