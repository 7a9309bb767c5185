import { isExpiredSession } from '../platform/failures';
import { getCachedCurrentOrganization } from '../session/organization-cache';
import type { Tab } from '../tabs/tab';
import { tabsService } from '../tabs/tabs-service';
import { isWorthRetrying } from './failures';
import { untilNextTry } from './next-try';
import { changeCachedTabs, upsertTabByCreatedAt } from './tab-cache';
import { isOutdated, noteRead } from './tabs-being-sent';

const OPEN_TAB_REFRESH_DELAY_MS = 400;

const timers = new Map<string, ReturnType<typeof setTimeout>>();

/** Reads one tab again, once its burst of changes is over. */
export function scheduleOpenTabRefresh(organizationId: string, tabId: string) {
  clearTimeout(timers.get(tabId));
  const refresh = () => {
    timers.delete(tabId);
    // Until its writes are settled, no answer would count.
    if (isOutdated(tabId, performance.now())) scheduleOpenTabRefresh(organizationId, tabId);
    else void refreshOpenTab(organizationId, tabId);
  };
  timers.set(tabId, setTimeout(refresh, OPEN_TAB_REFRESH_DELAY_MS));
}

/** Reads one tab again, at once. */
export async function refreshOpenTab(organizationId: string, tabId: string) {
  const current = getCachedCurrentOrganization();
  // The device has moved on to another organization, whose backend would say that the tab is gone.
  if (current && current.id !== organizationId) return;
  const start = performance.now();
  try {
    const tab = await tabsService.getOpenTab(organizationId, tabId);
    if (isOutdated(tabId, start)) {
      scheduleOpenTabRefresh(organizationId, tabId);
      return;
    }
    noteRead([tabId], start);
    changeCachedTabs(organizationId, (tabs) => upsertTabByCreatedAt(tabs, tabId, tab));
  } catch (error) {
    console.error('Failed to refresh open tab', error);
    // After signing in everything is read anyway.
    if (!isWorthRetrying(error) || isExpiredSession(error)) return;
    // No other change may come for minutes, and the tab would stay without this one.
    await untilNextTry(2);
    scheduleOpenTabRefresh(organizationId, tabId);
  }
}

/** The tab that a changed row belongs to. */
export function getTabIdFromRealtimeRow(
  table: string,
  row: Record<string, unknown> | undefined,
  tabs: Tab[] = [],
) {
  const hasLine = ({ items }: Tab) => items.some(({ id }) => id === row?.tab_item_id);
  const ids: Record<string, unknown> = {
    tabs: row?.id,
    tab_items: row?.tab_id,
    tab_item_modifiers: tabs.find(hasLine)?.id,
  };
  const id = ids[table];
  return typeof id === 'string' ? id : undefined;
}
