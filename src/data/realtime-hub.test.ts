/*
 * Plays the hub against a fake backend that records which channel names are open and lets a test
 * send changes and statuses. The hub, the tenant service and the query client are the real ones,
 * and they are shared by the tests. The hub opens and closes in a queue of promises, so a test has
 * to let that queue run before it looks at `open`.
 */
import { QueryClient } from '@tanstack/react-query';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import type { BackendClient } from './backend-client';
import { joinRealtimeChannel, type RealtimeListener, setRealtimeListeners } from './realtime-hub';
import { tenantService } from './tenant-service';

/** A backend whose channels the test can see, and speak through. */
function fakeBackend() {
  const open = new Set<string>();
  let tell = (_change: unknown) => {};
  let report = (_status: string) => {};
  const client = {
    channel: (name: string) => {
      // The hub catches and logs this, so a second subscription shows as a channel that didn't
      // open.
      if (open.has(name)) throw new Error('A channel is subscribed once');
      open.add(name);
      const channel = {
        name,
        // Keeps only the last callback, which is enough while each test has a single listener.
        on: (_kind: string, _config: unknown, callback: typeof tell) => {
          tell = callback;
          return channel;
        },
        subscribe: (callback: typeof report) => {
          report = callback;
          return channel;
        },
      };
      return channel;
    },
    removeChannel: async ({ name }: { name: string }) => {
      // The name stays taken for a moment after the call, so the hub must await the removal before
      // it opens that name again.
      await Promise.resolve();
      open.delete(name);
    },
  };
  return {
    open,
    // Looks `tell` up at each call; handing out the variable itself would pass on the empty
    // function it starts with.
    tell: (change: unknown) => tell(change),
    report: (status: string) => report(status),
    connect: () =>
      tenantService.activate({
        slug: 'soda',
        config: { url: '', anonKey: '' },
        client: client as unknown as BackendClient,
      }),
  };
}

/**
 * A timer runs after the promise callbacks that are already waiting, so the hub's queue has had
 * its turn by then.
 */
const settled = () => new Promise((done) => setTimeout(done));

const listener = (onPayload?: RealtimeListener['onPayload']): RealtimeListener => ({
  config: { event: '*', schema: 'public', table: 'tabs' },
  invalidateKeys: ['tabs', 'soda'],
  onPayload,
});

const queryClient = new QueryClient();
// The next test must begin without a connection, since the service outlives each of them.
afterEach(() => tenantService.disconnect());

test('a channel is shared by its screens, from the first connection to the last screen', async () => {
  const backend = fakeBackend();
  setRealtimeListeners('tabs', [listener()]);
  const leaveOne = joinRealtimeChannel('tabs', queryClient);
  const leaveOther = joinRealtimeChannel('tabs', queryClient);
  await settled();
  expect(backend.open.size).toBe(0);

  backend.connect();
  await settled();
  leaveOne();
  await settled();
  expect([...backend.open]).toEqual(['tabs']);

  leaveOther();
  // React leaves and joins again at once; the old channel has to be gone before.
  const leaveAgain = joinRealtimeChannel('tabs', queryClient);
  await settled();
  leaveAgain();
  await settled();
  expect(backend.open.size).toBe(0);
});

test('the newest listener hears a change; once connected, everything is read again', async () => {
  const backend = fakeBackend();
  backend.connect();
  const [first, newest] = [vi.fn(), vi.fn()];
  const refetch = vi.spyOn(queryClient, 'refetchQueries');
  setRealtimeListeners('orders', [listener(first)]);
  const leave = joinRealtimeChannel('orders', queryClient);
  await settled();
  // Set without joining again: the hub looks for the listener of the changed table when the change
  // arrives, not when it subscribed.
  setRealtimeListeners('orders', [listener(newest)]);
  backend.tell({ eventType: 'INSERT' });
  expect([first.mock.calls, newest.mock.calls]).toEqual([[], [[{ eventType: 'INSERT' }]]]);

  // The refetch for the change is waited for first, so that the second can only come from the
  // status.
  await vi.waitFor(() => expect(refetch).toHaveBeenCalledTimes(1));
  backend.report('SUBSCRIBED');
  await vi.waitFor(() => expect(refetch).toHaveBeenCalledTimes(2));
  expect(refetch.mock.lastCall?.[0]).toMatchObject({ queryKey: ['tabs', 'soda'] });
  leave();
});

test('a channel that the backend closed is opened again', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const backend = fakeBackend();
  backend.connect();
  // A name of its own, because the hub keeps its channels from one test to the next.
  setRealtimeListeners('closed', [listener()]);
  const leave = joinRealtimeChannel('closed', queryClient);
  await vi.advanceTimersByTimeAsync(0);
  // The backend drops the channel by itself, without `removeChannel`; were the name still taken,
  // opening it again would throw.
  backend.open.clear();
  backend.report('CLOSED');
  // The hub waits 5 seconds before it opens the channel again, so 10 are enough.
  await vi.advanceTimersByTimeAsync(10_000);
  expect([...backend.open]).toEqual(['closed']);
  leave();
  await vi.advanceTimersByTimeAsync(0);
});
