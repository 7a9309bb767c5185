/*
 * Turns a failed biometric action into the key of the message to show. The checks run from the
 * special to the general, and the action's default catches the rest.
 */
import type { TranslationKey } from '../../i18n/translate';
import { FaceApiFailure } from './face-api';

export type BiometricAction = 'enroll' | 'verify' | 'delete';

const DEFAULTS = {
  enroll: 'Errors.registerFaceFailed',
  verify: 'Errors.verifyFaceFailed',
  delete: 'Errors.deleteFaceFailed',
} as const satisfies Record<BiometricAction, TranslationKey>;

/** The service's own codes say more than the status; either may be missing. */
const KNOWN: [code: string, status: number, key: TranslationKey][] = [
  ['VALIDATION_ERROR', 422, 'Errors.faceNotDetected'],
  ['PAYLOAD_TOO_LARGE', 413, 'Errors.faceImageTooLarge'],
  ['UNAUTHORIZED', 401, 'Errors.sessionExpired'],
  ['FORBIDDEN', 403, 'Errors.actionNotAllowed'],
  ['RATE_LIMITED', 429, 'Errors.tooManyAttempts'],
  ['SERVICE_UNAVAILABLE', 503, 'Errors.serviceUnavailable'],
];

export const isFaceMissing = (error: unknown) =>
  error instanceof FaceApiFailure && (error.code === 'NOT_FOUND' || error.status === 404);

/** What to tell the person in front of the camera. */
export function getBiometricErrorKey(error: unknown, action: BiometricAction): TranslationKey {
  // Errors from elsewhere, such as the database, carry no service status to interpret.
  if (!(error instanceof FaceApiFailure)) return DEFAULTS[action];
  if (error.status === undefined) return 'Errors.connectionFailed';
  if (isFaceMissing(error))
    return action === 'verify' ? 'Errors.faceNotEnrolled' : DEFAULTS[action];
  // The whole table is searched by code before any status counts: 403 with `RATE_LIMITED` gives
  // `tooManyAttempts`, 413 with an unknown code gives `faceImageTooLarge`.
  const known =
    KNOWN.find(([code]) => code === error.code) ??
    KNOWN.find(([, status]) => status === error.status);
  return known?.[2] ?? DEFAULTS[action];
}
