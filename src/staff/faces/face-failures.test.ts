/*
 * Pins the message key for each kind of biometric failure, one table row per case.
 */
import { expect, test } from 'vitest';
import { FaceApiFailure } from './face-api';
import { type BiometricAction, getBiometricErrorKey } from './face-failures';

// The 403 row carries `RATE_LIMITED`, so looking up the status first would wrongly give
// `actionNotAllowed`. The 413 row has a code that no entry knows and must fall back to its status.
test.each<[string, BiometricAction, Error, string]>([
  ['nobody enrolled', 'verify', new FaceApiFailure('', 404), 'faceNotEnrolled'],
  ['nothing to delete', 'delete', new FaceApiFailure('', 404), 'deleteFaceFailed'],
  ['no answer', 'verify', new FaceApiFailure(''), 'connectionFailed'],
  [
    'the code before the status',
    'verify',
    new FaceApiFailure('', 403, 'RATE_LIMITED'),
    'tooManyAttempts',
  ],
  ['an unknown code', 'enroll', new FaceApiFailure('', 413, 'NEW'), 'faceImageTooLarge'],
  ['a failure without a word', 'enroll', new FaceApiFailure('', 500), 'registerFaceFailed'],
  ['a refusal of the database', 'enroll', new Error('42501'), 'registerFaceFailed'],
])('%s: %s', (_, action, error, key) => {
  expect(getBiometricErrorKey(error, action)).toBe(`Errors.${key}`);
});
