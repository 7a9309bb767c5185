/*
 * Drives a real query client on fake time with a read that rejects on its own, separately from the
 * stubbed `fetch`, so it can fail while the connection is good. The flag `answers` then takes the
 * connection away and gives it back.
 */
import { QueryObserver } from '@tanstack/react-query';
import { expect, onTestFinished, test, vi } from 'vitest';
import { startConnectivityMonitor } from '../platform/reachability';
import { createQueryClient } from './query-client';

test('a read fails for good on a good connection, and comes back by itself after a lost one', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('window', new EventTarget());
  let answers = true;
  vi.stubGlobal('fetch', async () => {
    if (!answers) throw new TypeError('Failed to fetch');
    return new Response();
  });
  const client = createQueryClient();
  client.mount();
  const stopMonitor = startConnectivityMonitor();
  const read = vi.fn(async (): Promise<string[]> => {
    throw new TypeError('Failed to fetch: no answer within 20 s');
  });
  const screen = new QueryObserver(client, { queryKey: ['sales'], queryFn: read });
  const leave = screen.subscribe(() => {});
  onTestFinished(() => {
    leave();
    stopMonitor();
    client.unmount();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  await vi.advanceTimersByTimeAsync(60_000);
  expect(screen.getCurrentResult().isError).toBe(true);
  // One first try and two retries; a read that kept beginning anew would have gone past three
  // within the minute.
  expect(read).toHaveBeenCalledTimes(3);

  answers = false;
  // Not awaited, since it can settle only once the fake clock moves on below.
  void screen.refetch();
  await vi.advanceTimersByTimeAsync(20_000);
  read.mockResolvedValue([]);
  answers = true;
  await vi.advanceTimersByTimeAsync(10_000);
  expect(screen.getCurrentResult().isError).toBe(false);
});
