/*
 * Draws the controls above the tabs, which depend on the view. The list gets the switch between
 * open and credit tabs and the two order buttons; the floor plan gets its room controls instead.
 * The switches share their choice with the rest of the page through the store or useTabsViewMode.
 * A new tab only opens its dialog through the store, while a quick sale is handed up through
 * onQuickSale.
 */
import { LayoutGrid, List, Plus, Zap } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { SegmentedControl } from '../../ui/segmented-control';
import { useIsPhoneWidth } from '../../ui/use-device';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import { FetchedFloorControls, FetchedRoomControls } from '../floor/fetched-floor';
import {
  type CategoryTabsMode,
  type TabsViewMode,
  useTabsUIStore,
} from '../workspace/tabs-ui-store';
import { useTabsViewMode } from '../workspace/use-tabs-view-mode';

type TabsToolbarProps = {
  onQuickSale: () => void;
  /** What needs somebody's attention. */
  children?: ReactNode;
};

/** Which tabs to see, as a list or on the floor plan, and the ways to start an order. */
export function TabsToolbar({ onQuickSale, children }: TabsToolbarProps) {
  // On a phone the floor controls are not mounted at all, rather than hidden by a class.
  const isPhone = useIsPhoneWidth();
  const isFloor = useTabsUIStore((state) => state.viewMode === 'tables');
  return (
    <div className="flex shrink-0 flex-wrap items-center gap-2">
      {isFloor ? <FetchedRoomControls /> : <CategorySwitch />}
      <ViewSwitch />
      {children}
      {isFloor && !isPhone && (
        <div className="ml-auto flex gap-2">
          <FetchedFloorControls />
        </div>
      )}
      {!isFloor && <OrderButtons onQuickSale={onQuickSale} />}
    </div>
  );
}

/**
 * The control reports a plain string, hence the cast. The compiler does not check the item values
 * against CategoryTabsMode, so a renamed mode has to be renamed here too.
 */
function CategorySwitch() {
  const translator = useTranslator();
  const mode = useTabsUIStore((state) => state.categoryTabsMode);
  const setMode = useTabsUIStore((state) => state.setCategoryTabsMode);
  return (
    <SegmentedControl.Root
      value={mode}
      // Pressing the chosen one reports nothing chosen.
      onValueChange={(value) => value && setMode(value as CategoryTabsMode)}
      // As wide as the list below it. Upright tablets need the room for the buttons.
      className="grow md:w-56 md:grow-0 lg:w-76"
    >
      <SegmentedControl.Item value="open">{translator('Tabs.openTabs')}</SegmentedControl.Item>
      <SegmentedControl.Item value="credit">{translator('Tabs.creditTabs')}</SegmentedControl.Item>
    </SegmentedControl.Root>
  );
}

/**
 * Sets the view through useTabsViewMode, while the toolbar only reads viewMode from the store. On
 * narrow screens the labels are left to screen readers and the icons stand alone.
 */
function ViewSwitch() {
  const translator = useTranslator();
  const { viewMode, setViewMode } = useTabsViewMode();
  return (
    <SegmentedControl.Root
      value={viewMode}
      onValueChange={(value) => value && setViewMode(value as TabsViewMode)}
      className="ml-auto md:ml-0"
    >
      <SegmentedControl.Item value="list">
        <List />
        <span className="max-md:sr-only">{translator('Tabs.list')}</span>
      </SegmentedControl.Item>
      <SegmentedControl.Item value="tables">
        <LayoutGrid />
        <span className="max-md:sr-only">{translator('Tabs.tables')}</span>
      </SegmentedControl.Item>
    </SegmentedControl.Root>
  );
}

/**
 * On a phone these buttons are fixed to the bottom edge and take no room in the page, so TabsPage
 * adds padding below the list for them. Changing their height there means changing that padding
 * too.
 */
function OrderButtons({ onQuickSale }: { onQuickSale: () => void }) {
  const translator = useTranslator();
  // Quick sale is the prominent button until a tab is selected, then steps back to an outline.
  // Moving from one tab to another leaves this boolean as it is, so nothing is drawn again for it.
  const isTabSelected = useTabsUIStore((state) => state.selectedTabId !== null);
  // A second tap of the same thumb must not start a second sale.
  const { isProcessing, handleAction } = useProcessingGuard({ delay: 1_000 });
  // This needs no guard against a second tap, as setting the dialog open twice changes nothing.
  const setIsNewTabOpen = useTabsUIStore((state) => state.setIsNewTabOpen);
  return (
    <div className="flex gap-2 max-md:fixed max-md:inset-x-0 max-md:bottom-0 max-md:z-10 max-md:border-t max-md:bg-card max-md:p-3 max-md:pb-[max(0.75rem,env(safe-area-inset-bottom))] md:ml-auto">
      <Button
        variant="outline"
        className="max-md:h-12 max-md:grow"
        onClick={() => setIsNewTabOpen(true)}
      >
        <Plus />
        {translator('Tabs.newTab')}
      </Button>
      <Button
        variant={isTabSelected ? 'outline' : 'default'}
        className="max-md:h-12 max-md:grow"
        disabled={isProcessing}
        onClick={() => handleAction(onQuickSale)}
      >
        <Zap />
        {translator('Tabs.quickSale')}
      </Button>
    </div>
  );
}
