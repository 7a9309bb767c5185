import { useMemo } from 'react';
import { useTabsQuery } from '../../outbox/open-tabs';
import type { Tab } from '../../tabs/tab';
import { findTableOfTab } from '../../tabs/tables/floor-table';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useAllTables } from './use-tables';

/** On the floor plan: the table of a tab, and everybody who sits there, newest first. */
export function useTabTable(tab: Tab) {
  const isFloor = useTabsUIStore((state) => state.viewMode === 'tables');
  const { allTables } = useAllTables();
  const { data: openTabs = [] } = useTabsQuery();
  return useMemo(() => {
    // The panel's own record does not follow a change of table.
    const listed = openTabs.find(({ id }) => id === tab.id) ?? tab;
    const table = isFloor ? findTableOfTab(allTables, listed) : undefined;
    if (!table) return undefined;
    const tabs = openTabs.filter(
      ({ id, tableId }) => tableId === table.id || table.tabsIds.includes(id),
    );
    return { table, tabs };
  }, [isFloor, allTables, openTabs, tab]);
}
