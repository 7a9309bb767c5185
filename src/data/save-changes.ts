import type { QueryClient } from '@tanstack/react-query';
import { snapshotPosQueryCache } from './persisted-cache';

const FIRST_SAVE_MS = 5_000;
const SAVE_INTERVAL_MS = 30_000;

/** Copying the cache takes a moment, in which no finger should wait. */
const whenQuiet = (task: () => void) =>
  'requestIdleCallback' in window ? requestIdleCallback(task, { timeout: 10_000 }) : task();

/**
 * Saves what has changed, at most twice a minute. A closing page often loses its last save, and a
 * tablet whose power fails never gets to one: it would open empty when the internet is gone too.
 */
export function saveChanges(client: QueryClient) {
  let wait = FIRST_SAVE_MS;
  let isWaiting = false;
  const save = () => {
    isWaiting = false;
    whenQuiet(() => void snapshotPosQueryCache(client));
  };
  return client.getQueryCache().subscribe((event) => {
    const hasNewData = event.type === 'updated' && event.action.type === 'success';
    if (!hasNewData || isWaiting) return;
    isWaiting = true;
    setTimeout(save, wait);
    wait = SAVE_INTERVAL_MS;
  });
}
