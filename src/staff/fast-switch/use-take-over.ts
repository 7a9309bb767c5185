import { useRef, useState } from 'react';
import { useNavigate } from 'react-router';
import type { TranslationKey } from '../../i18n/translate';
import { signInSimpleUser } from '../../session/pin-sign-in';
import { signIn } from '../../session/sign-in';
import type { Account } from './account';

const signInAs = (account: Account, secret: string, slug: string) =>
  account.kind === 'simple'
    ? signInSimpleUser(account.id, secret, slug)
    : signIn(account.email, secret, slug);

/** What went wrong: mistyped, or something that typing again does not mend. */
function explain({ message }: Error): TranslationKey {
  if (message === 'INVALID_SIMPLE_USER_PIN') return 'FastSwitch.incorrectPin';
  if (message.includes('Invalid login credentials')) return 'FastSwitch.incorrectPassword';
  return 'FastSwitch.authError';
}

/** Makes somebody the operator of this device and opens the register. */
export function useTakeOver(account: Account, slug: string) {
  const navigate = useNavigate();
  const [error, setError] = useState<TranslationKey | null>(null);
  const [isSubmitting, setIsSubmitting] = useState(false);
  // The fourth digit and "Continue" may come within one render.
  const isRunning = useRef(false);

  /** False when the person stays on the screen. */
  const takeOver = async (secret: string): Promise<boolean> => {
    if (isRunning.current || !slug) return false;
    isRunning.current = true;
    setIsSubmitting(true);
    setError(null);
    const { error: failure } = await signInAs(account, secret.trim(), slug);
    isRunning.current = false;
    setIsSubmitting(false);
    if (!failure) {
      void navigate('/tabs', { replace: true });
      return true;
    }
    console.error('[FastSwitch] Sign-in error:', failure);
    setError(explain(failure));
    return false;
  };

  return { takeOver, isSubmitting, error, clearError: () => setError(null) };
}
