import { readStorageJson, writeStorageJson } from '../platform/storage';

const KEY = 'pin-attempts';
const FREE_ATTEMPTS = 5;
const LONGEST_MINUTES = 15;
const MINUTE = 60_000;

interface Attempts {
  wrong: number;
  pausedUntil: number;
}

/** A PIN has four digits: whoever may try for ever finds it. */
export class PinPaused extends Error {
  override name = 'PinPaused';
  constructor(readonly minutes: number) {
    super(`Too many wrong PINs, the next try is in ${minutes} min`);
  }
}

/** On the device and not in memory, so that a reload ends no pause. */
const readAttempts = () => (readStorageJson(KEY) ?? {}) as Record<string, Attempts | undefined>;

/**
 * Counts a try before its outcome is known, or many at once would all get through. After five wrong ones
 * in a row, each is followed by a pause twice as long as the last.
 */
export function countPinAttempt(simpleUserId: string) {
  const all = readAttempts();
  const { wrong = 0, pausedUntil = 0 } = all[simpleUserId] ?? {};
  const minutesLeft = Math.ceil((pausedUntil - Date.now()) / MINUTE);
  // Longer than the longest means that the device's clock was wrong.
  if (minutesLeft > 0 && minutesLeft <= LONGEST_MINUTES) throw new PinPaused(minutesLeft);

  const beyond = wrong + 1 - FREE_ATTEMPTS;
  const minutes = beyond < 0 ? 0 : Math.min(2 ** beyond, LONGEST_MINUTES);
  const counted = { wrong: wrong + 1, pausedUntil: Date.now() + minutes * MINUTE };
  writeStorageJson(KEY, { ...all, [simpleUserId]: counted });
}

/** After the right PIN, or a new one. */
export function forgetPinAttempts(simpleUserId: string) {
  const { [simpleUserId]: forgotten, ...others } = readAttempts();
  if (forgotten) writeStorageJson(KEY, others);
}
