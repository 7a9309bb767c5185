import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { tenantService } from '../data/tenant-service';
import { delay } from '../platform/patience';
import { isBackendReachable, subscribeReachability } from '../platform/reachability';
import { generateUuid } from '../platform/uuid';
import { registerOfflineWrites } from '../session/offline-writes';
import type { NewTab } from '../tabs/tabs-service';
import { wakeWrites } from './next-try';
import {
  changePosOutboxEntry,
  closedWindows,
  findPosOutboxEntry,
  isShowingTabs,
  loadPosOutbox,
  type PosOutboxEntry,
  removePosOutboxEntry,
  useOutbox,
} from './outbox';
import { sendEntry, sendWrite } from './send-write';
import { queuesOf } from './writes';

const TAKE_UP_INTERVAL_MS = 5_000;
/** How long a page that is loaded again may take to come back. */
const RELOAD_PATIENCE_MS = 10_000;

const currentSlug = () => tenantService.getCurrentOrganizationSlug() ?? 'default';

const ofSlug = (slug: string) =>
  useOutbox.getState().entries.filter((entry) => entry.slug === slug);

/** Whoever started a write hears of its failure; one from before a restart is found in the outbox. */
const ignoreFailure = () => {};

/** Shows and sends again what the device still has, in the order in which it was done. */
export async function replayPosOutbox(slug = currentSlug()) {
  await loadPosOutbox(slug, await closedWindows(slug));
  sendTakenUp(slug);
  wakeWrites();
}

/**
 * Sends what another window has left, once it is not coming back. A register that is only loaded again
 * takes up its own, and without them it would show a paid tab as open. Without a connection nobody is
 * helped by another window that has them, and the register may be opened again at any time.
 */
async function takeUpForgotten(slug: string) {
  const closed = await closedWindows(slug);
  if (closed.length === 0) return;
  await delay(RELOAD_PATIENCE_MS);
  if (!tenantService.isConnected() || !isBackendReachable()) return;
  await loadPosOutbox(slug, closed, ({ failure }) => !failure || isShowingTabs());
  sendTakenUp(slug);
}

function sendTakenUp(slug: string) {
  for (const entry of ofSlug(slug)) {
    // Without a saved copy of the tabs, those opened on this device can be shown all the same.
    const queryKey = queryKeys.tabs(entry.variables.organizationId);
    if (!queryClient.getQueryData(queryKey))
      queryClient.setQueryData(queryKey, [], { updatedAt: 1 });
    if (!entry.failure) void sendEntry(entry).catch(ignoreFailure);
  }
}

/** Sends a failed write once more, together with the failed ones that hang on it. */
export async function retryUnsentWrite(failed: PosOutboxEntry) {
  const queues = queuesOf(failed);
  const related = useOutbox
    .getState()
    .entries.filter((entry) => entry.failure && queuesOf(entry).some((q) => queues.includes(q)));
  for (const entry of related) {
    // A ticket that may have been issued: whoever retries it has looked.
    const anew = { failure: undefined, isRetried: true, isHandedOver: undefined };
    const noted = changePosOutboxEntry(entry.id, anew);
    void sendEntry({ ...entry, ...anew }).catch(ignoreFailure);
    await noted;
  }
}

export type FailedOrder = PosOutboxEntry & { kind: 'addItemsToTab' };

/** The tab of an order was closed or deleted elsewhere: its guests still want what they ordered. */
export async function orderOnNewTab(
  failed: FailedOrder,
  opening: Omit<NewTab, 'tabId' | 'organizationId'>,
) {
  // The button was pressed twice, and the first press has done it.
  if (!findPosOutboxEntry(failed.id)) return;
  const { organizationId } = failed.variables;
  const tabId = generateUuid();
  void sendWrite('createTab', { ...opening, tabId, organizationId }).catch(ignoreFailure);
  void sendWrite('addItemsToTab', { ...failed.variables, tabId }).catch(ignoreFailure);
  await removePosOutboxEntry(failed.id);
}

/** A tax ticket is nothing without its sale, and goes with it. */
export async function discardUnsentWrite({ id, kind, variables }: PosOutboxEntry) {
  const isItsTicket = (entry: PosOutboxEntry) =>
    kind === 'recordSaleAndCloseTab' &&
    entry.kind === 'createElectronicTicket' &&
    entry.variables.saleId === variables.saleId;
  const ids = useOutbox
    .getState()
    .entries.filter((entry) => entry.id === id || isItsTicket(entry))
    .map((entry) => entry.id)
    // The ticket first: it would start as soon as its sale is out of the way.
    .reverse();
  await Promise.all(ids.map(removePosOutboxEntry));
}

/** What can't be recorded as it is, with all its data, also while it is tried again. */
export function useFailedWrites(organizationId?: string) {
  const entries = useOutbox((state) => state.entries);
  return entries.filter(
    ({ failure, isRetried, variables }) =>
      (failure || isRetried) && variables.organizationId === organizationId,
  );
}

/** Once at start, before anything is written. */
export function followUnsentWrites() {
  // Else a browser short of space may throw away what waits to be sent.
  void globalThis.navigator?.storage?.persist?.().catch(() => false);
  registerOfflineWrites({
    count: async () => ofSlug(currentSlug()).length,
    replay: replayPosOutbox,
    discard: async () => {
      await Promise.all(ofSlug(currentSlug()).map(discardUnsentWrite));
      wakeWrites();
    },
  });
  // Another organization may have left writes on this device.
  const takeUp = () => {
    if (!tenantService.isConnected() || !isBackendReachable()) return;
    wakeWrites();
    void takeUpForgotten(currentSlug());
  };
  tenantService.subscribe(takeUp);
  subscribeReachability(takeUp);
  window.addEventListener('focus', takeUp);
  // A closed window tells nobody what it leaves.
  setInterval(() => {
    if (tenantService.isConnected()) void takeUpForgotten(currentSlug());
  }, TAKE_UP_INTERVAL_MS);
}
