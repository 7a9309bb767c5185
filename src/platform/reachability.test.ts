import { onlineManager } from '@tanstack/react-query';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  isBackendReachable,
  isQueryOnline,
  recheckReachability,
  startConnectivityMonitor,
} from './reachability';

let answers = true;
const probe = vi.fn(async () => {
  if (!answers) throw new TypeError('Failed to fetch');
  return new Response(null, { status: 503 });
});
const device = { onLine: true };
let stopMonitor = () => {};

beforeEach(async () => {
  vi.useFakeTimers();
  answers = true;
  device.onLine = true;
  vi.stubGlobal('window', new EventTarget());
  vi.stubGlobal('navigator', device);
  vi.stubGlobal('fetch', probe);
  stopMonitor = startConnectivityMonitor();
  await vi.advanceTimersByTimeAsync(0);
  probe.mockClear();
});
afterEach(() => {
  stopMonitor();
  vi.useRealTimers();
});

test('one failed write holds the page back only until the backend answers', async () => {
  recheckReachability();
  recheckReachability();
  expect(isQueryOnline()).toBe(false);
  await vi.advanceTimersByTimeAsync(0);
  expect(isQueryOnline()).toBe(true);
  expect(isBackendReachable()).toBe(true);
  expect(probe).toHaveBeenCalledOnce();
});

test('a lost backend is asked for until it is back, and the page goes on at once', async () => {
  answers = false;
  recheckReachability();
  await vi.advanceTimersByTimeAsync(25_000);
  expect([isBackendReachable(), isQueryOnline()]).toEqual([false, false]);
  answers = true;
  await vi.advanceTimersByTimeAsync(2_000);
  expect([isBackendReachable(), isQueryOnline()]).toEqual([true, true]);
  probe.mockClear();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(probe).not.toHaveBeenCalled();
});

test('a device without a network needs no answer to know', async () => {
  device.onLine = false;
  window.dispatchEvent(new Event('offline'));
  await vi.advanceTimersByTimeAsync(0);
  expect([isBackendReachable(), onlineManager.isOnline()]).toEqual([false, false]);
  expect(probe).not.toHaveBeenCalled();
});
