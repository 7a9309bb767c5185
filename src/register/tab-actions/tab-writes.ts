import { queryClient } from '../../cache/query-client';
import { queryKeys } from '../../cache/query-keys';
import { scheduleOpenTabRefresh } from '../../pos/offline/open-tab-refresh';
import { getOpenTabs } from '../../pos/offline/open-tabs';
import { cachedTabs, changeCachedTabs, upsertTabByCreatedAt } from '../../pos/offline/tab-cache';
import { noteSending } from '../../pos/offline/tabs-being-sent';
import { inTurn } from '../../pos/offline/turns';
import type { Tab } from '../../pos/tab';
import { type TabChanges, tabsService } from '../../pos/tabs-service';

/** The tab without what waits to be sent: that is laid over it wherever tabs are shown. */
function knownTab(organizationId: string, tabId: string): Tab | undefined {
  const known = cachedTabs(organizationId)?.find(({ id }) => id === tabId);
  if (known) return known;
  const opening = getOpenTabs(organizationId).find(({ id }) => id === tabId);
  return opening && { ...opening, items: [] };
}

/**
 * Shows a change of a tab at once, and makes it after all earlier writes of that tab. A refused one
 * is taken back.
 */
async function writeTab<Result>(
  organizationId: string,
  tabId: string,
  change: (tab: Tab) => Tab | null,
  send: () => Promise<Result>,
): Promise<Result> {
  const before = knownTab(organizationId, tabId);
  const show = (tab: Tab | null | undefined) =>
    changeCachedTabs(organizationId, (tabs) => upsertTabByCreatedAt(tabs, tabId, tab));
  show(before && change(before));
  try {
    return await inTurn([tabId], () => {
      // A read that begins before it ends would bring the old state back.
      const endSending = noteSending([tabId]);
      return send().finally(endSending);
    });
  } catch (error) {
    show(before);
    throw error;
  } finally {
    scheduleOpenTabRefresh(organizationId, tabId);
  }
}

const withChanges = (tab: Tab, changes: TabChanges): Tab => {
  const given = Object.entries(changes).filter(([, value]) => value !== undefined);
  const { partySize, serverName, ...others } = { ...tab, ...Object.fromEntries(given) };
  return {
    ...others,
    partySize: partySize ?? undefined,
    serverName: serverName ?? undefined,
    updatedAt: new Date(),
    // Whoever pays later gives the table free.
    ...(changes.isCredit && { tableId: null }),
  };
};

export async function updateTab(organizationId: string, tabId: string, changes: TabChanges) {
  await writeTab(
    organizationId,
    tabId,
    (tab) => withChanges(tab, changes),
    () => tabsService.updateTab(tabId, changes),
  );
  const changed = [
    changes.isCredit !== undefined && queryKeys.tablesLayout(organizationId),
    changes.discount !== undefined && queryKeys.discountApplicationHistoryAll(organizationId),
  ];
  for (const queryKey of changed) if (queryKey) void queryClient.invalidateQueries({ queryKey });
}

/** Closes a tab without a sale. */
export const closeTab = (organizationId: string, tabId: string) =>
  writeTab(
    organizationId,
    tabId,
    () => null,
    () => tabsService.closeTab(tabId),
  );

/** The stock of its lines comes back. A tab that was paid cannot be deleted. */
export async function deleteTab(organizationId: string, tabId: string) {
  await writeTab(
    organizationId,
    tabId,
    () => null,
    () => tabsService.deleteTab(tabId),
  );
  for (const queryKey of [
    queryKeys.products(organizationId),
    queryKeys.ingredients(organizationId),
    queryKeys.tabDeletionHistoryAll(organizationId),
  ]) {
    void queryClient.invalidateQueries({ queryKey });
  }
}
