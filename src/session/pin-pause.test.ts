/*
 * Checks how PIN tries are counted and paused, against an in-memory localStorage and a clock that
 * stands still until a test moves it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { countPinAttempt, forgetPinAttempts } from './pin-pause';

beforeEach(() => {
  const stored = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  });
  vi.useFakeTimers({ now: 0 });
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const try5Times = (id: string) => {
  for (let i = 0; i < 5; i++) countPinAttempt(id);
};
const pass = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000);

test('after five wrong PINs each further one waits longer, for this person alone', () => {
  try5Times('beto');
  // A refused try throws before anything is written, so it does not lengthen the pause.
  expect(() => countPinAttempt('beto')).toThrow('in 1 min');
  countPinAttempt('ana');
  // The fifth try sets the first pause, 2 ** 0 = 1 minute; later ones give 2, 4, 8, then 16 cut to
  // 15.
  for (const minutes of [1, 2, 4, 8, 15, 15]) {
    pass(minutes - 0.5);
    expect(() => countPinAttempt('beto')).toThrow('in 1 min');
    pass(0.5);
    countPinAttempt('beto');
  }
});

test('the right PIN begins anew, and a wrong clock locks nobody out', () => {
  try5Times('beto');
  forgetPinAttempts('beto');
  try5Times('beto');
  // The pause now seems 1441 minutes long, beyond the longest, so it is ignored.
  pass(-60 * 24);
  countPinAttempt('beto');
});
