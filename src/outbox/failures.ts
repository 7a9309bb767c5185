import { isExpiredSession, isNetworkError, isPassing, isServiceDown } from '../platform/failures';
import type { WriteFailure } from './outbox';
import type { OfflineKind } from './writes';

/** The tab was closed or deleted elsewhere. */
export const TAB_GONE = 'TAB_GONE';
/** Another device has recorded a payment of this tab. */
export const TAB_ALREADY_PAID = 'TAB_ALREADY_PAID';
/** Somebody threw it away, or it went into another write. */
export const DISCARDED = 'DISCARDED';

const fieldOf = (error: unknown, field: string) =>
  typeof error === 'object' && error !== null && field in error
    ? String(error[field as keyof typeof error] ?? '')
    : '';

const named = (name: string, message: string, cause?: unknown) =>
  Object.assign(new Error(message, { cause }), { name });

export const discardedError = () => named(DISCARDED, 'The write was discarded');
export const moveValidationError = (message: string) => named('MOVE_VALIDATION_ERROR', message);

/**
 * Whether the same write may succeed later; every other refusal would only repeat itself.
 * The service for electronic documents says it with its status.
 */
export function isWorthRetrying(error: unknown) {
  if (isNetworkError(error) || isExpiredSession(error) || isServiceDown(error)) return true;
  if (fieldOf(error, 'name') === 'TimeoutError') return true;
  return fieldOf(error, 'name') === 'PostgrestError' && isPassing(error);
}

/** Says it in the words by which the screens tell one refusal from another. */
export function nameRefusal(kind: OfflineKind, error: unknown) {
  const code = fieldOf(error, 'code');
  const isRefused = code === '42501' && ['addItemsToTab', 'recordSaleAndCloseTab'].includes(kind);
  if (code === 'PT410' || isRefused) return named(TAB_GONE, 'Tab is no longer open', error);
  if (code === '23505' && kind === 'recordSaleAndCloseTab') {
    return named(TAB_ALREADY_PAID, 'This tab already has a sale', error);
  }
  return error;
}

export const toWriteFailure = (error: unknown): WriteFailure => ({
  name: fieldOf(error, 'name'),
  message: fieldOf(error, 'message') || String(error),
  code: fieldOf(error, 'code') || undefined,
});
