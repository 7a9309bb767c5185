import { errorMessage, isNetworkError } from '../platform/failures';
import type { Translator } from './translate';

/** What to tell a person: the reason that the backend gave, or that it was out of reach. */
export const describeFailure = (error: unknown, translator: Translator) =>
  isNetworkError(error) ? translator('Errors.connectionFailed') : errorMessage(error);
