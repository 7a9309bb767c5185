/*
 * Puts the register page together: it starts the feeds, draws the toolbar over the list or the
 * floor plan, and decides where the selected tab appears. On the floor that is TableTabDialog,
 * beside a wide list it is a panel, and over a narrow list it is a modal. The parts that read the
 * selected tab are components of their own because they have to sit beneath SelectedTabProvider,
 * which TabsPage itself renders.
 */
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { DayClosedBanner } from '../cash/opening/day-closed-banner';
import { useDayOpeningStatus } from '../cash/opening/use-day-opening-status';

import { useTranslator } from '../i18n/language-context';
import { FailedWrites } from '../outbox/failed-writes/failed-writes';
import { replayPosOutbox } from '../outbox/unsent-writes';
import { useOrganizationContext } from '../session/organization-context';
import { cn } from '../ui/cn';
import { useIsBelowDesktopWidth } from '../ui/use-device';
import { FetchedFloorPlan } from './floor/fetched-floor';
import { TableTabDialog } from './floor/table-tab-dialog';
import { useTablesFeed } from './floor/use-tables-feed';
import { useCatalogAtHand } from './order-entry/use-catalog-at-hand';
import { useDroppedQuickSales } from './tab-actions/empty-quick-sales';
import { useTabCreation } from './tab-actions/use-tab-creation';
import {
  FetchedDetailsModal,
  FetchedNewTabDialog,
  FetchedPendingInvoice,
  FetchedTabDetail,
  FetchedTabModals,
} from './tab-detail/fetched-screens';
import { OpenTabs } from './tab-list/open-tabs';
import { TabsToolbar } from './tab-list/tabs-toolbar';
import { useSelectedTab } from './workspace/selected-tab';
import { SelectedTabProvider } from './workspace/selected-tab-provider';
import { useTabsUIStore } from './workspace/tabs-ui-store';
import { useTabsFeed } from './workspace/use-tabs-feed';

/** Where orders are taken and tabs are paid. It leaves following the open tabs to its parts. */
export function TabsPage() {
  // The feeds belong to the page and not to a view, so switching between list and floor plan does
  // not stop them.
  useTabsFeed();
  useTablesFeed();
  // What this window left alone when it began with another page.
  useEffect(() => void replayPosOutbox(), []);
  useDroppedQuickSales();
  useCatalogAtHand(useOrganizationContext().currentOrganization?.id);
  const { createNewTab, createQuickSale } = useTabCreation();
  const isNarrow = useIsBelowDesktopWidth();
  const isOverList = useTabOverList();
  // These selectors reduce the store to booleans, so the page is not drawn again for each letter
  // typed into the new tab's name.
  const isFloor = useTabsUIStore((state) => state.viewMode === 'tables');
  const isNewTabOpen = useTabsUIStore((state) => state.isNewTabOpen);
  const isInvoicePending = useTabsUIStore((state) => state.pendingSaleForInvoice !== null);

  return (
    <SelectedTabProvider>
      {/* Below the list, a phone has the buttons that start an order. */}
      <div className={cn('relative isolate flex grow flex-col', !isFloor && 'max-md:pb-28')}>
        <div className="flex grow flex-col gap-3 p-3 md:absolute md:inset-0">
          <DayClosed />
          <TabsToolbar onQuickSale={createQuickSale}>
            <FailedWrites />
          </TabsToolbar>
          {isFloor ? <FetchedFloorPlan /> : <TabsAsList isNarrow={isNarrow} />}
        </div>
      </div>
      <SelectedTabDialogs
        Frame={isFloor ? TableTabDialog : isOverList ? FetchedDetailsModal : null}
      />
      {isNewTabOpen && <FetchedNewTabDialog onCreateTab={createNewTab} />}
      {isInvoicePending && <FetchedPendingInvoice />}
    </SelectedTabProvider>
  );
}

/**
 * This goes by the width itself, while the modal goes by useTabOverList, which may lag behind.
 * When a tablet is turned upright in the middle of a payment, the panel goes at once and only the
 * tab's modals stay until the payment is closed.
 */
function TabsAsList({ isNarrow }: { isNarrow: boolean }) {
  return (
    <div className="flex min-h-0 gap-3 md:grow">
      <nav className="w-full overflow-y-auto overscroll-contain rounded-lg border bg-card md:contain-strict lg:w-76 lg:shrink-0">
        <OpenTabs />
      </nav>
      {!isNarrow && (
        <section className="flex min-w-0 grow flex-col rounded-lg border bg-card contain-strict">
          <TabBesideList />
        </section>
      )}
    </div>
  );
}

/**
 * Reads the selected tab here, so that a change to it need not redraw the page around the panel.
 */
function TabBesideList() {
  return useSelectedTab() ? <FetchedTabDetail /> : <NoTabSelected />;
}

type SelectedTabDialogsProps = {
  /** What shows the tab over the page, where it has no place of its own. */
  Frame: ComponentType<{ children: ReactNode }> | null;
};

/**
 * Frame is null when the panel beside the list shows the tab already. The modals are mounted
 * either way, as they are needed wherever the detail is shown.
 */
function SelectedTabDialogs({ Frame }: SelectedTabDialogsProps) {
  if (!useSelectedTab()) return null;
  return (
    <>
      {Frame && (
        <Frame>
          <FetchedTabDetail />
        </Frame>
      )}
      <FetchedTabModals />
    </>
  );
}

/**
 * Turned upright, a tablet has no room for the selected tab beside the list any more. Over the list
 * it would cover an order or a payment that somebody is busy with, so those come first.
 */
function useTabOverList() {
  const isNarrow = useIsBelowDesktopWidth();
  const [isOverList, setIsOverList] = useState(false);
  // Being busy only holds back the move from beside the list to over it. Once isOverList is true,
  // or the screen is wide, this is false and the way back is never delayed.
  const isBusy = useTabsUIStore(
    (state) =>
      isNarrow &&
      !isOverList &&
      (state.isProductCatalogOpen ||
        state.isCloseTabOpen ||
        state.isSplitTabOpen ||
        state.isNewTabOpen),
  );
  // Setting state while rendering makes React start over before anything stale is painted, and the
  // comparison keeps it from looping. With a payment open, turning upright gives isNarrow true and
  // isBusy true, so isOverList stays false; closing the payment clears isBusy and it becomes true.
  if (isOverList !== isNarrow && !isBusy) setIsOverList(isNarrow);
  useEffect(() => {
    // The selection is read without subscribing, because only the move over the list should open
    // the modal here. A tab picked from the list later is opened by that press.
    const { selectedTabId, setIsTabDetailsModalOpen } = useTabsUIStore.getState();
    if (isOverList && selectedTabId) setIsTabDetailsModalOpen(true);
  }, [isOverList]);
  return isOverList;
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
