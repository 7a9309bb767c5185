import { useEffect } from 'react';
import { queryClient } from '../../data/query-client';
import { buildMoveAllItemsAndCloseTabVariables } from '../../outbox/move-variables';
import { getOpenTabs, openTabsQuery } from '../../outbox/open-tabs';
import { sendWrite } from '../../outbox/send-write';
import { readStoredText, removeStored, writeStoredText } from '../../platform/storage';
import { useOrganizationContext } from '../../session/organization-context';
import { useStagedProductsStore } from '../order-entry/staged-products-store';
import { isQuickSaleName } from '../workspace/tab-names';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** Closes a quick sale of which nothing came, unless products are picked for it. */
export function closeEmptyQuickSale(organizationId: string, tabId: string) {
  const { stagedTabId, stagedProducts } = useStagedProductsStore.getState();
  if (stagedTabId !== tabId || stagedProducts.length === 0) closeUnordered(organizationId, tabId);
}

/**
 * Leaves a quick sale that somebody has given a name. The backend refuses when another register has
 * ordered on it, and it comes back.
 */
function closeUnordered(organizationId: string, tabId: string) {
  const tabs = getOpenTabs(organizationId);
  const tab = tabs.find(({ id }) => id === tabId);
  if (!tab?.isQuickSale || !isQuickSaleName(tab.customerName) || tab.items.length > 0) return;
  const { selectedTabId, closeTabSelection } = useTabsUIStore.getState();
  if (selectedTabId === tabId) closeTabSelection();
  const closing = buildMoveAllItemsAndCloseTabVariables(tabs, organizationId, tabId);
  sendWrite('moveAllItemsAndCloseTab', closing).catch((error) =>
    console.warn('A quick sale stays open:', error),
  );
}

/** The tab that was on the screen when the program was closed: too late to change it then. */
const LEFT_TAB_KEY = 'tab-left-open';

async function closeLeftQuickSale(organizationId: string) {
  const tabId = readStoredText(LEFT_TAB_KEY);
  if (!tabId) return;
  await queryClient.fetchQuery({ ...openTabsQuery(organizationId), staleTime: 0 });
  removeStored(LEFT_TAB_KEY);
  closeUnordered(organizationId, tabId);
}

/**
 * What was picked for a quick sale is dropped when the next tab is chosen or the program is closed, and
 * the sale with it.
 */
export function useDroppedQuickSales() {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  useEffect(() => {
    if (!organizationId) return;
    // Without a connection it waits for the next start.
    closeLeftQuickSale(organizationId).catch(() => undefined);
    const noteTab = () => {
      const { selectedTabId } = useTabsUIStore.getState();
      if (selectedTabId) writeStoredText(LEFT_TAB_KEY, selectedTabId);
    };
    window.addEventListener('pagehide', noteTab);
    const unsubscribe = useStagedProductsStore.subscribe((now, { stagedTabId, stagedProducts }) => {
      const isDropped = now.stagedTabId !== stagedTabId && stagedProducts.length > 0;
      if (isDropped && stagedTabId) closeEmptyQuickSale(organizationId, stagedTabId);
    });
    return () => {
      unsubscribe();
      window.removeEventListener('pagehide', noteTab);
    };
  }, [organizationId]);
}
