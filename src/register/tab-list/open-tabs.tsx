/*
 * Chooses which tabs to list by the mode in the store and the tables on the floor, and opens the
 * one that is pressed.
 */
import { useDeferredValue, useMemo } from 'react';
import { useTabsQuery } from '../../outbox/open-tabs';
import type { Tab } from '../../tabs/tab';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { useTablesOnFloor } from '../floor/use-tables';
import { useTabScreensAtHand } from '../tab-detail/fetched-screens';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { OpenTabsList } from './open-tabs-list';

/** The open tabs, or those on credit. */
export function OpenTabs() {
  const { data, isError, refetch } = useTabsQuery();
  const tabs = useDeferredValue(data);
  const mode = useTabsUIStore((state) => state.categoryTabsMode);
  useTabScreensAtHand(tabs !== undefined);
  const tables = useTablesOnFloor();
  // The memo keeps the array the same between renders, on which the memoized list relies. A tab at
  // table 4 is missing from the open ones while that table exists, but on credit it is listed
  // wherever it sits.
  const listed = useMemo(() => {
    const tableIds = new Set(tables.map(({ id }) => id));
    // Whoever sits at a table is found there. A table that is gone hides nobody.
    const isSeated = ({ tableId }: Tab) => tableId !== null && tableIds.has(tableId);
    return tabs?.filter((tab) =>
      mode === 'credit' ? tab.isCredit : !tab.isCredit && !isSeated(tab),
    );
  }, [tabs, tables, mode]);
  // A failed read shows only when there is nothing to list; tabs already read stay.
  if (!listed) return isError ? <ReadFailure onRetry={refetch} /> : <PageLoading />;
  return <OpenTabsList tabs={listed} onSelect={selectTab} />;
}

function selectTab(tabId: string) {
  const workspace = useTabsUIStore.getState();
  workspace.setSelectedTabId(tabId);
  workspace.setIsTabDetailsModalOpen(true);
}
