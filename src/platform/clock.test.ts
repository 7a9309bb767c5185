/*
 * Checks that the clock learns its offset from an answer's date header, keeps it over a restart
 * and replaces it when a later answer differs. Time stands still at NOW unless a test advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const NOW = '2026-03-14T20:00:00.000Z';
const answerOf = (date: string) => new Response(null, { headers: { date } });

// The offset lives in a module variable and in storage, so both start empty for each test.
beforeEach(() => {
  vi.resetModules();
  vi.useFakeTimers({ now: new Date(NOW) });
  const stored = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each([
  ['40 days back', '2026-04-23T20:00:00.000Z'],
  ['30 days ahead', '2026-02-12T20:00:00.000Z'],
  ['30 hours ahead', '2026-03-13T14:00:00.000Z'],
])(
  'a tablet that is %s knows the time, also at its next start without internet',
  async (_, time) => {
    const { compareClock, currentTime } = await import('./clock');
    compareClock(answerOf(time), Date.now());
    expect(currentTime()).toEqual(new Date(time));
    // Drops the variable but not the stubbed storage, as a restart would.
    vi.resetModules();
    const afterStart = await import('./clock');
    expect(afterStart.currentTime()).toEqual(new Date(time));
    afterStart.compareClock(answerOf(NOW), Date.now());
    expect(afterStart.currentTime()).toEqual(new Date(NOW));
  },
);

test('a tablet that slept through an answer keeps its own time', async () => {
  const { compareClock, currentTime } = await import('./clock');
  const askedAt = Date.now();
  // Nine hours pass between question and answer: max(0, 0) + min(9 h, 0) is 0, so no offset is
  // stored.
  vi.advanceTimersByTime(9 * 3_600_000);
  compareClock(answerOf(NOW), askedAt);
  expect(currentTime()).toEqual(new Date('2026-03-15T05:00:00.000Z'));
});
