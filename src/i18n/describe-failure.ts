import {
  errorCode,
  errorMessage,
  isDuplicate,
  isExpiredSession,
  isFromDatabase,
  isGone,
  isMissingReference,
  isNetworkError,
  isPassing,
  isServiceDown,
  isStillUsed,
} from '../platform/failures';
import type { TranslationKey, Translator } from './translate';

/** A reason that the backend or the browser words for programmers. */
export function knownReason(error: unknown): TranslationKey | undefined {
  if (isNetworkError(error)) return 'Errors.connectionFailed';
  if (isServiceDown(error)) return 'Errors.serviceUnavailable';
  if (isExpiredSession(error)) return 'Errors.sessionExpired';
  if (errorCode(error) === 'over_request_rate_limit') return 'Errors.tooManyAttempts';
  if (errorCode(error) === 'email_not_confirmed') return 'Errors.emailNotConfirmed';
  if (isGone(error) || isMissingReference(error)) return 'Errors.recordGone';
  if (!isFromDatabase(error)) return undefined;
  if (isStillUsed(error)) return 'Errors.stillUsed';
  if (isDuplicate(error)) return 'Errors.alreadyThere';
  if (errorCode(error) === '42501') return 'Errors.actionNotAllowed';
  if (/^(PT4|40001)/.test(errorCode(error) ?? '')) return 'Errors.changedMeanwhile';
  return isPassing(error) ? 'Errors.serviceUnavailable' : undefined;
}

/**
 * What to tell a person: the reason in their language, or in the words of whoever refused it. Nothing
 * where only the database has words for it: nobody at a register reads those.
 */
export function describeFailure(error: unknown, translator: Translator) {
  const reason = knownReason(error);
  if (reason) return translator(reason);
  return isFromDatabase(error) ? undefined : errorMessage(error);
}
