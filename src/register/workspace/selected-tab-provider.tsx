import type { ReactNode } from 'react';
import { useTabsQuery } from '../../outbox/open-tabs';
import type { Tab } from '../../tabs/tab';
import { useTabsWithOrderAhead } from './order-ahead';
import { SelectedTabContext, useStableSelectedTab } from './selected-tab';
import { useTabsUIStore } from './tabs-ui-store';
import { useGoneTab } from './use-gone-tab';

const NO_TABS: Tab[] = [];

/** Follows the selected tab, so that an order draws only what shows it, and not the whole page. */
export function SelectedTabProvider({ children }: { children: ReactNode }) {
  const { data: tabs } = useTabsQuery();
  const selectedTabId = useTabsUIStore((state) => state.selectedTabId);
  const selectedTab = useStableSelectedTab(useTabsWithOrderAhead(tabs) ?? NO_TABS, selectedTabId);
  useGoneTab(tabs, selectedTab);
  return <SelectedTabContext value={selectedTab}>{children}</SelectedTabContext>;
}
