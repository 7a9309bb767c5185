import { useTranslator } from '../i18n/language-context';
import { useTabsQuery } from '../pos/offline/open-tabs';
import type { Tab } from '../pos/tab';
import { useIsBelowDesktopWidth } from '../ui/use-device';
import { FailedWrites } from './failed-writes/failed-writes';
import { HAS_FLOOR_PLAN } from './later';
import { SplitTabDialog } from './split-tab/split-tab-dialog';
import { useTabCreation } from './tab-actions/use-tab-creation';
import { TabDetailPanel } from './tab-detail/tab-detail-panel';
import { TabDetailsModal } from './tab-detail/tab-details-modal';
import { NewTabDialog } from './tab-list/new-tab-dialog';
import { OpenTabsList } from './tab-list/open-tabs-list';
import { TabsToolbar } from './tab-list/tabs-toolbar';
import { SelectedTabContext, useStableSelectedTab } from './workspace/selected-tab';
import { useTabsUIStore } from './workspace/tabs-ui-store';
import { useTabsFeed } from './workspace/use-tabs-feed';

const NO_TABS: Tab[] = [];

/** Where orders are taken and tabs are paid. */
export function TabsPage() {
  const { data: openTabs = NO_TABS } = useTabsQuery();
  useTabsFeed();
  const { createNewTab, createQuickSale } = useTabCreation();
  const isNarrow = useIsBelowDesktopWidth();
  const mode = useTabsUIStore((state) => state.categoryTabsMode);
  const selectedTabId = useTabsUIStore((state) => state.selectedTabId);
  const selectedTab = useStableSelectedTab(openTabs, selectedTabId);

  const listedTabs = openTabs.filter(({ isCredit, tableId }) =>
    mode === 'credit' ? isCredit : !isCredit && !(HAS_FLOOR_PLAN && tableId),
  );
  return (
    <SelectedTabContext value={selectedTab}>
      <div className="relative md:grow">
        <div className="flex flex-col gap-3 p-3 md:absolute md:inset-0">
          <TabsToolbar onQuickSale={createQuickSale}>
            <FailedWrites />
          </TabsToolbar>
          <div className="flex min-h-0 grow gap-3">
            <nav className="w-full overflow-y-auto overscroll-contain rounded-lg border bg-card lg:w-76 lg:shrink-0">
              <OpenTabsList tabs={listedTabs} onSelect={selectTab} />
            </nav>
            {!isNarrow && (
              <section className="flex min-w-0 grow flex-col overflow-hidden rounded-lg border bg-card">
                {selectedTab ? <TabDetailPanel /> : <NoTabSelected />}
              </section>
            )}
          </div>
        </div>
      </div>
      <NewTabDialog onCreateTab={createNewTab} />
      {isNarrow && <TabDetailsModal />}
      <SplitTabDialog />
    </SelectedTabContext>
  );
}

function selectTab(tabId: string) {
  const workspace = useTabsUIStore.getState();
  workspace.setSelectedTabId(tabId);
  workspace.setIsTabDetailsModalOpen(true);
}

function NoTabSelected() {
  const translator = useTranslator();
  return (
    <p className="grid grow place-items-center p-8 text-muted-foreground">
      {translator('Tabs.selectATabToViewDetails')}
    </p>
  );
}
