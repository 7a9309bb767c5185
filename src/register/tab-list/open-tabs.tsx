import { useDeferredValue, useMemo } from 'react';
import { useTabsQuery } from '../../outbox/open-tabs';
import { FloorPlan } from '../register-slots';
import { useTabScreensAtHand } from '../tab-detail/fetched-screens';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { OpenTabsList } from './open-tabs-list';
import { TabsNotRead } from './tabs-not-read';

/** The open tabs, or those on credit. */
export function OpenTabs() {
  const { data, isError, refetch } = useTabsQuery();
  const tabs = useDeferredValue(data);
  const mode = useTabsUIStore((state) => state.categoryTabsMode);
  useTabScreensAtHand(tabs !== undefined);
  const listed = useMemo(
    () =>
      tabs?.filter(({ isCredit, tableId }) =>
        mode === 'credit' ? isCredit : !isCredit && !(FloorPlan && tableId),
      ),
    [tabs, mode],
  );
  if (!listed) return <TabsNotRead isError={isError} onRetry={refetch} />;
  return <OpenTabsList tabs={listed} onSelect={selectTab} />;
}

function selectTab(tabId: string) {
  const workspace = useTabsUIStore.getState();
  workspace.setSelectedTabId(tabId);
  workspace.setIsTabDetailsModalOpen(true);
}
