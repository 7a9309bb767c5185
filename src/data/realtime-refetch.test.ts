/*
 * Counts the reads that queueRealtimeRefetch causes, using a real QueryClient, a mocked query
 * function and fake time. watchTabs puts one finished read into the cache and forgets its call, so
 * what is counted afterwards was started later.
 */
import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { queueRealtimeRefetch } from './realtime-refetch';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const tabsKey = ['tabs', 'soda'];

async function watchTabs(readingTakes = 0) {
  const client = new QueryClient();
  const read = vi.fn(() => new Promise((done) => setTimeout(done, readingTakes, 'tabs')));
  const first = client.fetchQuery({ queryKey: tabsKey, queryFn: read });
  // The read ends by a fake timer, so time must move before the await, which would otherwise never
  // return.
  await vi.advanceTimersByTimeAsync(readingTakes);
  await first;
  read.mockClear();
  return { client, read };
}

test('ten changes at once cause one read', async () => {
  const { client, read } = await watchTabs();
  for (let change = 0; change < 10; change++) queueRealtimeRefetch(client, [...tabsKey]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(read).toHaveBeenCalledTimes(1);
});

test('changes that keep coming let a slow read end, and are read after it', async () => {
  const { client, read } = await watchTabs(400);
  for (let change = 0; change < 20; change++) {
    queueRealtimeRefetch(client, tabsKey);
    await vi.advanceTimersByTimeAsync(50);
  }
  await vi.advanceTimersByTimeAsync(2000);
  expect(client.getQueryState(tabsKey)).toMatchObject({ fetchStatus: 'idle' });
  // The 1 is the read in watchTabs, whose call was cleared. A read cancelled midway would count as
  // a call but not as an update.
  expect(client.getQueryState(tabsKey)?.dataUpdateCount).toBe(1 + read.mock.calls.length);
  expect(read.mock.calls.length).toBeGreaterThan(1);
});

test('the ranges below a key are read again where they are shown', async () => {
  const client = new QueryClient({ defaultOptions: { queries: { staleTime: 60_000 } } });
  const read = vi.fn(async () => 'bookings');
  const queryKey = ['reservations', 'soda', 'today'];
  const close = new QueryObserver(client, { queryKey, queryFn: read }).subscribe(() => {});
  await vi.advanceTimersByTimeAsync(0);
  // No query has this shorter key itself; the predicate picks the one below it because its
  // observer makes it active.
  queueRealtimeRefetch(client, ['reservations', 'soda']);
  await vi.advanceTimersByTimeAsync(1000);
  close();
  expect(read).toHaveBeenCalledTimes(2);
});

test.each([
  ['a change is read again when the backend had no time for it', new Error('Too many requests'), 2],
  ['a refusal that stays is not asked for again', { code: '42501' }, 1],
])('%s', async (_, failure, times) => {
  const { client, read } = await watchTabs();
  // Data read a moment ago is still fresh, so subscribing causes no read that would spoil the
  // count.
  const shown = { queryKey: tabsKey, staleTime: 60_000, queryFn: read };
  const close = new QueryObserver(client, shown).subscribe(() => {});
  read.mockRejectedValueOnce(failure);
  queueRealtimeRefetch(client, tabsKey);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(read).toHaveBeenCalledTimes(times);
  close();
});

test('a screen that was left is not read again after a failure', async () => {
  const { client, read } = await watchTabs();
  read.mockRejectedValue(new Error('No organization client connected.'));
  // Nothing observes the query: its hash still lets it be read once, but ten seconds later retry
  // finds nothing active and stops.
  queueRealtimeRefetch(client, tabsKey);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(read).toHaveBeenCalledTimes(1);
});
