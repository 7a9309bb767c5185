import type { QueryClient } from '@tanstack/react-query';
import { makeTimer } from '../platform/patience';
import { snapshotPosQueryCache } from './persisted-cache';
import type { QueryName } from './query-keys';

const FIRST_SAVE_MS = 5_000;
const SAVE_INTERVAL_MS = 30_000;
const GUESTS_SAVE_MS = 250;

/** What guests owe and where they sit. Saving it takes a moment only: of the tabs, those that changed. */
const GUESTS: QueryName[] = ['tabs', 'externalOrders', 'organization-tables', 'recordedWrite'];

export const saveGuests = (client: QueryClient) => snapshotPosQueryCache(client, GUESTS);

/** Copying the cache takes a moment, in which no finger should wait. */
const whenQuiet = (task: () => void, timeout: number) =>
  'requestIdleCallback' in window ? requestIdleCallback(task, { timeout }) : task();

/**
 * Saves what has changed: the guests at once, all else at most twice a minute. A closing page often
 * loses its last save, and a tablet whose power fails never gets to one: without internet at the next
 * start, a paid tab would be open again.
 */
export function saveChanges(client: QueryClient) {
  const soon = makeTimer();
  const later = makeTimer();
  let wait = FIRST_SAVE_MS;
  return client.getQueryCache().subscribe((event) => {
    const hasNewData = event.type === 'updated' && event.action.type === 'success';
    if (!hasNewData) return;
    if ((GUESTS as unknown[]).includes(event.query.queryKey[0])) {
      soon(GUESTS_SAVE_MS, () => whenQuiet(() => void saveGuests(client), 500));
    }
    later(wait, () => {
      wait = SAVE_INTERVAL_MS;
      whenQuiet(() => void snapshotPosQueryCache(client), 10_000);
    });
  });
}
