/*
 * Runs the scheduler on a stubbed window and document in fake time, and counts its saves through
 * an outage, a recovery, leaving the page and stopping.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { setBackendReachable } from '../platform/reachability';
import { startOfflineSnapshotScheduler } from './snapshot-scheduler';

afterEach(() => {
  vi.useRealTimers();
});

test('the cache is saved when the backend is lost, each half minute after, and on leaving', () => {
  vi.useFakeTimers();
  vi.stubGlobal('window', new EventTarget());
  vi.stubGlobal('document', Object.assign(new EventTarget(), { visibilityState: 'hidden' }));
  const snapshot = vi.fn();
  // The next start stops this one, so that only the second callback is left running.
  startOfflineSnapshotScheduler(vi.fn());
  const stop = startOfflineSnapshotScheduler(snapshot);
  expect(snapshot).not.toHaveBeenCalled();

  setBackendReachable(false);
  vi.advanceTimersByTime(70_000);
  // One save at the loss, then at 30 and 60 seconds; the next would come at 90.
  expect(snapshot).toHaveBeenCalledTimes(3);
  setBackendReachable(true);
  vi.advanceTimersByTime(60_000);
  expect(snapshot).toHaveBeenCalledTimes(3);
  window.dispatchEvent(new Event('pagehide'));
  document.dispatchEvent(new Event('visibilitychange'));
  expect(snapshot).toHaveBeenCalledTimes(5);

  stop();
  setBackendReachable(false);
  expect(snapshot).toHaveBeenCalledTimes(5);
});
