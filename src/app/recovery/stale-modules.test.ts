/*
 * Checks when a page may reload itself after an update. The module keeps state of its own and in
 * the session storage, so each test loads it afresh against stubbed globals, and fake timers move
 * the clock.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const MINUTE = 60_000;
const stale = new TypeError('Failed to fetch dynamically imported module: /assets/tabs.js');

const reload = vi.fn();
let stored: Record<string, string>;

beforeEach(() => {
  vi.useFakeTimers();
  reload.mockClear();
  stored = {};
  vi.stubGlobal('window', { location: { reload } });
  vi.stubGlobal('navigator', { onLine: true });
  vi.stubGlobal('sessionStorage', {
    // A real storage also gives null for a missing key.
    getItem: (key: string) => stored[key] ?? null,
    setItem: (key: string, value: string) => {
      stored[key] = value;
    },
    removeItem: (key: string) => {
      delete stored[key];
    },
  });
});

/** The page after it was loaded anew; its window remembers the last reload. */
const load = () => {
  // Drops the module's own state but not the stored entries, just as a real reload does.
  vi.resetModules();
  return import('./stale-modules');
};

test('an updated program reloads its page once in ten minutes', async () => {
  const page = await load();
  // Two failures at once must lead to one reload, so the second call is refused.
  expect(await Promise.all([page.tryStaleChunkReload(), page.tryStaleChunkReload()])).toEqual([
    true,
    false,
  ]);
  expect(reload).toHaveBeenCalledOnce();

  // Refused after 9 minutes, granted after 11: the refused try does not start the ten minutes
  // again.
  vi.advanceTimersByTime(9 * MINUTE);
  expect(await (await load()).tryStaleChunkReload()).toBe(false);
  vi.advanceTimersByTime(2 * MINUTE);
  expect(await (await load()).tryStaleChunkReload()).toBe(true);
});

test('without a connection it stays, and a person may reload at any time', async () => {
  vi.stubGlobal('navigator', { onLine: false });
  const page = await load();
  expect(await page.tryStaleChunkReload()).toBe(false);
  page.forceAppReload();
  expect(reload).toHaveBeenCalledOnce();
  // Neither the refused try nor the person's reload leaves a trace that would hold back a later
  // automatic one.
  expect(stored).toEqual({});
});

test('a page that is being left does not load itself again, unless it stays after all', async () => {
  // The plain stub cannot take listeners, so this window is an event target.
  vi.stubGlobal('window', Object.assign(new EventTarget(), { location: { reload } }));
  const page = await load();
  page.installStaleChunkRecovery();
  window.dispatchEvent(new Event('beforeunload'));
  expect(await page.tryStaleChunkReload()).toBe(false);
  // Still here 6 seconds later, the page counts as staying.
  vi.advanceTimersByTime(6_000);
  expect(await page.tryStaleChunkReload()).toBe(true);
});

test('other errors are no sign of an update', async () => {
  const { isStaleChunkError } = await load();
  const errors = [
    stale,
    stale.message,
    { message: stale.message },
    new Error('Failed to fetch'),
    null,
  ];
  // The message decides, whatever carries it; a plain failed request and null do not match.
  expect(errors.map(isStaleChunkError)).toEqual([true, true, true, false, false]);
});
