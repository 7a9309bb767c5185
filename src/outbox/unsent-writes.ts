import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { tenantService } from '../data/tenant-service';
import { isBackendReachable, subscribeReachability } from '../platform/reachability';
import { registerOfflineWrites } from '../session/offline-writes';
import { wakeWrites } from './next-try';
import {
  changePosOutboxEntry,
  loadPosOutbox,
  type PosOutboxEntry,
  removePosOutboxEntry,
  useOutbox,
} from './outbox';
import { sendEntry } from './send-write';
import { queuesOf } from './writes';

const currentSlug = () => tenantService.getCurrentOrganizationSlug() ?? 'default';

const ofSlug = (slug: string) =>
  useOutbox.getState().entries.filter((entry) => entry.slug === slug);

/** Whoever started a write hears of its failure; one from before a restart is found in the outbox. */
const ignoreFailure = () => {};

/** Sends again what the device still has, in the order in which it was done. */
export async function replayPosOutbox(slug = currentSlug()) {
  await loadPosOutbox(slug, () => void replayPosOutbox(slug));
  for (const entry of ofSlug(slug)) {
    // Without a saved copy of the tabs, those opened on this device can be shown all the same.
    const queryKey = queryKeys.tabs(entry.variables.organizationId);
    if (!queryClient.getQueryData(queryKey))
      queryClient.setQueryData(queryKey, [], { updatedAt: 1 });
    if (!entry.failure) void sendEntry(entry).catch(ignoreFailure);
  }
  wakeWrites();
}

/** Sends a failed write once more, together with the failed ones that hang on it. */
export async function retryUnsentWrite(failed: PosOutboxEntry) {
  const queues = queuesOf(failed);
  const related = useOutbox
    .getState()
    .entries.filter((entry) => entry.failure && queuesOf(entry).some((q) => queues.includes(q)));
  for (const entry of related) {
    await changePosOutboxEntry(entry.id, { failure: undefined });
    void sendEntry({ ...entry, failure: undefined }).catch(ignoreFailure);
  }
}

export const discardUnsentWrite = (entry: PosOutboxEntry) => removePosOutboxEntry(entry.id);

/** What can't be recorded as it is, with all its data: a person retries or discards it. */
export function useFailedWrites(organizationId?: string) {
  const entries = useOutbox((state) => state.entries);
  return entries.filter(
    ({ failure, variables }) => failure && variables.organizationId === organizationId,
  );
}

/** Once at start, before anything is written. */
export function followUnsentWrites() {
  registerOfflineWrites({
    count: async () => ofSlug(currentSlug()).length,
    replay: replayPosOutbox,
    discard: async () => {
      await Promise.all(ofSlug(currentSlug()).map(discardUnsentWrite));
      wakeWrites();
    },
  });
  // Another organization, or a window that was just closed, may have left writes on this device.
  const takeUp = () => {
    if (tenantService.isConnected() && isBackendReachable()) void replayPosOutbox();
  };
  tenantService.subscribe(takeUp);
  subscribeReachability(takeUp);
  window.addEventListener('focus', takeUp);
}
