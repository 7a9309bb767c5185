import { hashKey, type QueryClient, type QueryKey } from '@tanstack/react-query';
import { isExpiredSession, isPassing } from '../platform/failures';
import { makeTimer } from '../platform/patience';

/** Many row changes of one write arrive together; they cause one refetch. */
const GATHER_MS = 16;
const RECHECK_MS = 250;
const LONGEST_HOLD_MS = 10_000;
const RETRY_MS = 10_000;

const pending = new Map<string, { queryKey: QueryKey; heldSince?: number }>();

const soon = makeTimer();
const later = makeTimer();

/**
 * Reads this key again: shortly, or once a read that is running has ended. Of the ranges below it,
 * those on screen are read at once, the others when they are opened.
 */
export function queueRealtimeRefetch(queryClient: QueryClient, queryKey: QueryKey) {
  const name = hashKey(queryKey);
  if (!pending.has(name)) pending.set(name, { queryKey });
  soon(GATHER_MS, () => flush(queryClient));
}

/** No other change may come for minutes, and the kitchen would not see an order. */
function retry(queryClient: QueryClient, queryKey: QueryKey) {
  setTimeout(() => {
    // Whoever left may have signed in to another restaurant, whose backend would say: no tabs.
    const isShown = queryClient.getQueryCache().findAll({ queryKey, type: 'active' }).length > 0;
    if (isShown) queueRealtimeRefetch(queryClient, queryKey);
  }, RETRY_MS);
}

function flush(queryClient: QueryClient) {
  for (const [name, refetch] of pending) {
    // Restarting a running read at every event would keep it from ever ending.
    const isReading = queryClient.isFetching({ queryKey: refetch.queryKey }) > 0;
    if (isReading) {
      refetch.heldSince ??= Date.now();
      if (Date.now() - refetch.heldSince < LONGEST_HOLD_MS) continue;
    }
    pending.delete(name);
    const { queryKey } = refetch;
    void queryClient.invalidateQueries({ queryKey, refetchType: 'none' });
    const reading = queryClient.refetchQueries(
      { queryKey, predicate: (query) => query.queryHash === name || query.isActive() },
      { throwOnError: true },
    );
    reading.catch((error) => {
      if (isPassing(error) || isExpiredSession(error)) retry(queryClient, queryKey);
    });
  }
  if (pending.size > 0) later(RECHECK_MS, () => flush(queryClient));
}
