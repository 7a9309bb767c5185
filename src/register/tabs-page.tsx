import { useEffect } from 'react';
import { DayClosedBanner } from '../cash/day-closed-banner';
import { useDayOpeningStatus } from '../cash/use-day-opening-status';
import { useTranslator } from '../i18n/language-context';
import { useTabsQuery } from '../pos/offline/open-tabs';
import type { Tab } from '../pos/tab';
import { useOrganizationContext } from '../session/organization-context';
import { useIsBelowDesktopWidth } from '../ui/use-device';
import { FailedWrites } from './failed-writes/failed-writes';
import { useCatalogAtHand } from './order-entry/use-catalog-at-hand';
import { FloorPlan, InvoiceForm } from './register-slots';
import { useTabCreation } from './tab-actions/use-tab-creation';
import {
  FetchedDetailsModal,
  FetchedNewTabDialog,
  FetchedTabDetail,
  FetchedTabModals,
  useTabScreensAtHand,
} from './tab-detail/fetched-screens';
import { OpenTabsList } from './tab-list/open-tabs-list';
import { TabsNotRead } from './tab-list/tabs-not-read';
import { TabsToolbar } from './tab-list/tabs-toolbar';
import { SelectedTabContext, useStableSelectedTab } from './workspace/selected-tab';
import { useTabsUIStore } from './workspace/tabs-ui-store';
import { useGoneTab } from './workspace/use-gone-tab';
import { useTabsFeed } from './workspace/use-tabs-feed';

const NO_TABS: Tab[] = [];

/** Where orders are taken and tabs are paid. */
export function TabsPage() {
  const { data, isError, refetch } = useTabsQuery();
  const openTabs = data ?? NO_TABS;
  useTabsFeed();
  useTabScreensAtHand(data !== undefined);
  useCatalogAtHand(useOrganizationContext().currentOrganization?.id);
  const { createNewTab, createQuickSale } = useTabCreation();
  const isNarrow = useIsBelowDesktopWidth();
  const isNewTabOpen = useTabsUIStore((state) => state.isNewTabOpen);
  const mode = useTabsUIStore((state) => state.categoryTabsMode);
  const selectedTab = useStableSelectedTab(
    openTabs,
    useTabsUIStore((state) => state.selectedTabId),
  );
  useGoneTab(data, selectedTab);
  useTabOverListWhenNarrow(isNarrow);
  const listedTabs = openTabs.filter(({ isCredit, tableId }) =>
    mode === 'credit' ? isCredit : !isCredit && !(FloorPlan && tableId),
  );

  return (
    <SelectedTabContext value={selectedTab}>
      <div className="relative md:grow">
        <div className="flex flex-col gap-3 p-3 md:absolute md:inset-0">
          <DayClosed />
          <TabsToolbar onQuickSale={createQuickSale}>
            <FailedWrites />
          </TabsToolbar>
          <div className="flex min-h-0 grow gap-3">
            <nav className="w-full overflow-y-auto overscroll-contain rounded-lg border bg-card lg:w-76 lg:shrink-0">
              {data ? (
                <OpenTabsList tabs={listedTabs} onSelect={selectTab} />
              ) : (
                <TabsNotRead isError={isError} onRetry={refetch} />
              )}
            </nav>
            {!isNarrow && (
              <section className="flex min-w-0 grow flex-col overflow-hidden rounded-lg border bg-card">
                {selectedTab ? <FetchedTabDetail /> : <NoTabSelected />}
              </section>
            )}
          </div>
        </div>
      </div>
      {isNarrow && selectedTab && (
        <FetchedDetailsModal>
          <FetchedTabDetail />
        </FetchedDetailsModal>
      )}
      {isNewTabOpen && <FetchedNewTabDialog onCreateTab={createNewTab} />}
      {selectedTab && <FetchedTabModals />}
      {InvoiceForm && <InvoiceForm />}
    </SelectedTabContext>
  );
}

/** Turned upright, a tablet has no room for the selected tab beside the list any more. */
function useTabOverListWhenNarrow(isNarrow: boolean) {
  useEffect(() => {
    const { selectedTabId, setIsTabDetailsModalOpen } = useTabsUIStore.getState();
    if (isNarrow && selectedTabId) setIsTabDetailsModalOpen(true);
  }, [isNarrow]);
}

function selectTab(tabId: string) {
  const workspace = useTabsUIStore.getState();
  workspace.setSelectedTabId(tabId);
  workspace.setIsTabDetailsModalOpen(true);
}

function DayClosed() {
  const status = useDayOpeningStatus();
  return status.isDayClosed && <DayClosedBanner status={status} />;
}

function NoTabSelected() {
  const translator = useTranslator();
  return (
    <p className="grid grow place-items-center p-8 text-muted-foreground">
      {translator('Tabs.selectATabToViewDetails')}
    </p>
  );
}
