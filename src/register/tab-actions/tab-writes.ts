import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import { scheduleOpenTabRefresh } from '../../outbox/open-tab-refresh';
import { cachedTabs, changeCachedTabs, upsertTabByCreatedAt } from '../../outbox/tab-cache';
import { noteSending } from '../../outbox/tabs-being-sent';
import { isBackendReachable } from '../../platform/reachability';
import { inTurn } from '../../platform/turns';
import { tabsService } from '../../tabs/tabs-service';

/**
 * Takes a tab off the list at once, and off the backend after all earlier writes of that tab. It
 * comes back when the backend refuses.
 */
async function removeTab(organizationId: string, tabId: string, send: () => Promise<unknown>) {
  // Behind orders that wait for a connection, it could be forgotten in a restart.
  if (!isBackendReachable()) throw new Error('A tab cannot be removed without a connection');
  const tab = cachedTabs(organizationId)?.find(({ id }) => id === tabId);
  const show = (shown: typeof tab) =>
    changeCachedTabs(organizationId, (tabs) => upsertTabByCreatedAt(tabs, tabId, shown));
  show(undefined);
  try {
    await inTurn([tabId], () => {
      // A read that begins before it ends would bring the tab back.
      const endSending = noteSending([tabId]);
      return send().finally(endSending);
    });
  } catch (error) {
    show(tab);
    throw error;
  } finally {
    scheduleOpenTabRefresh(organizationId, tabId);
  }
}

/** Closes a tab without a sale. */
export const closeTab = (organizationId: string, tabId: string) =>
  removeTab(organizationId, tabId, () => tabsService.closeTab(tabId));

/** The stock of its lines comes back. A tab that was paid cannot be deleted. */
export async function deleteTab(organizationId: string, tabId: string) {
  await removeTab(organizationId, tabId, () => tabsService.deleteTab(tabId));
  for (const queryKey of [
    queryKeys.products(organizationId),
    queryKeys.ingredients(organizationId),
    queryKeys.tabDeletionHistoryAll(organizationId),
  ]) {
    void queryClient.invalidateQueries({ queryKey });
  }
}
