import { errorMessage, isGone, isNetworkError } from '../platform/failures';
import type { TranslationKey, Translator } from './translate';

/** A reason that the backend or the browser words for programmers. */
export function knownReason(error: unknown): TranslationKey | undefined {
  if (isNetworkError(error)) return 'Errors.connectionFailed';
  return isGone(error) ? 'Errors.recordGone' : undefined;
}

/** What to tell a person: the reason that the backend gave, or that it was out of reach. */
export function describeFailure(error: unknown, translator: Translator) {
  const reason = knownReason(error);
  return reason ? translator(reason) : errorMessage(error);
}
