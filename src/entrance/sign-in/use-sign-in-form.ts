/*
 * Holds the state of the sign-in form and carries out the submit. A submit looks for the first
 * empty field, then asks the session layer to sign in, and ends either with a message in the form
 * or with a move to the tabs. Failures are put into words in one place, from the most specific to
 * the raw message.
 */
import { type FormEvent, startTransition, useState } from 'react';
import { useNavigate, useSearchParams } from 'react-router';
import { knownReason } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { Translator } from '../../i18n/translate';
import { isNetworkError } from '../../platform/failures';
import { readCurrentSlug } from '../../platform/known-backends';
import { signIn } from '../../session/sign-in';

/**
 * Makes " Soda-Ana " into "soda-ana", so that case and stray spaces do not matter.
 */
export const toSlug = (text: string) => text.trim().toLowerCase();

/** Failures that a member can do something about get words of their own. */
function explain(failure: Error, translator: Translator): string {
  const { message } = failure;
  if (isNetworkError(failure)) return translator('Offline.notChecked');
  const isUnknownOrganization =
    message.includes('Organization not found') ||
    /^Organization with slug .* not found/.test(message);
  if (isUnknownOrganization) return translator('Errors.organizationNotFound');
  if (message.includes('Invalid login credentials')) {
    return translator('Errors.invalidEmailOrPassword');
  }
  // Last resort: a reason known elsewhere in the program, or else the message as it came.
  const reason = knownReason(failure);
  return reason ? translator(reason) : message;
}

export function useSignInForm() {
  const translator = useTranslator();
  const navigate = useNavigate();
  const [parameters] = useSearchParams();
  // The address wins over the remembered slug. Only a missing parameter falls through: an empty
  // "?org=" leaves the field empty.
  const [slug, setSlug] = useState(() => toSlug(parameters.get('org') ?? readCurrentSlug() ?? ''));
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [error, setError] = useState<string | null>(null);
  const [isLoading, setIsLoading] = useState(false);

  // Follows the order of the fields on the page. The password is trimmed for this test only and is
  // sent as typed.
  const firstMissing = () => {
    if (!slug) return translator('Errors.organizationIdRequired');
    if (!email.trim()) return translator('Errors.emailRequired');
    return password.trim() ? null : translator('Errors.passwordRequired');
  };

  const submit = async (event: FormEvent) => {
    event.preventDefault();
    if (isLoading) return;
    const missing = firstMissing();
    // Also clears the message of the previous attempt, as nothing missing gives null.
    setError(missing);
    if (missing) return;

    setIsLoading(true);
    const { error: failure } = await signIn(email.trim(), password, slug, false);
    if (failure) setError(explain(failure, translator));
    else startTransition(() => void navigate('/tabs', { replace: true }));
    setIsLoading(false);
  };

  return {
    slug,
    setSlug: (text: string) => setSlug(toSlug(text)),
    email,
    setEmail,
    password,
    setPassword,
    error,
    isLoading,
    submit,
  };
}
