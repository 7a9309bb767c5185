import { useRef, useState } from 'react';
import { useNavigate } from 'react-router';
import { knownReason } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { Translator } from '../../i18n/translate';
import { isNetworkError } from '../../platform/failures';
import { isMemberNeeded } from '../../session/member-access';
import { PinPaused } from '../../session/pin-pause';
import { signInSimpleUser } from '../../session/pin-sign-in';
import { signIn } from '../../session/sign-in';
import type { Account } from './account';

const signInAs = (account: Account, secret: string, slug: string) =>
  account.kind === 'simple'
    ? signInSimpleUser(account.person.id, secret.trim(), slug)
    : signIn(account.email, secret, slug);

/** What went wrong: mistyped, or something that typing again does not mend. */
function explain(error: Error, translator: Translator) {
  if (error instanceof PinPaused) {
    return translator('FastSwitch.pinPaused', { minutes: String(error.minutes) });
  }
  if (isMemberNeeded(error)) return translator('FastSwitch.memberFirst');
  if (error.message === 'INVALID_SIMPLE_USER_PIN') return translator('FastSwitch.incorrectPin');
  if (error.message.includes('Invalid login credentials')) {
    return translator('FastSwitch.incorrectPassword');
  }
  if (isNetworkError(error)) return translator('Offline.notChecked');
  return translator(knownReason(error) ?? 'FastSwitch.authError');
}

/** Makes somebody the operator of this device and opens the register. */
export function useTakeOver(account: Account, slug: string) {
  const navigate = useNavigate();
  const translator = useTranslator();
  const [error, setError] = useState<string | null>(null);
  const [isSubmitting, setIsSubmitting] = useState(false);
  // The fourth digit and "Continue" may come within one render.
  const isRunning = useRef(false);

  /** False when the person stays on the screen. */
  const takeOver = async (secret: string): Promise<boolean> => {
    if (isRunning.current) return false;
    if (!slug) {
      setError(translator('FastSwitch.authError'));
      return false;
    }
    isRunning.current = true;
    setIsSubmitting(true);
    setError(null);
    const { error: failure } = await signInAs(account, secret, slug);
    isRunning.current = false;
    setIsSubmitting(false);
    if (!failure) {
      void navigate('/tabs', { replace: true });
      return true;
    }
    console.error('[FastSwitch] Sign-in error:', failure);
    setError(explain(failure, translator));
    return false;
  };

  return { takeOver, isSubmitting, error, clearError: () => setError(null) };
}
