/*
 * Shows the split form of the selected tab in a dialog whose open state lives in the tabs UI
 * store. Phone widths get the list and wider screens the columns; both take the same tab.
 */
import { Dialog, DialogContent } from '../../ui/dialog';
import { useIsPhoneWidth } from '../../ui/use-device';
import { useSelectedTab } from '../workspace/selected-tab';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { SplitColumns } from './split-columns';
import { SplitList } from './split-list';

/** Parts the selected tab. Each opening, and each tab, starts afresh. */
export function SplitTabDialog() {
  const tab = useSelectedTab();
  const isOpen = useTabsUIStore((state) => state.isSplitTabOpen);
  const setIsOpen = useTabsUIStore((state) => state.setIsSplitTabOpen);
  const isPhone = useIsPhoneWidth();
  // The hooks above run even when no tab is selected, so their order stays the same between
  // renders.
  if (!tab) return null;
  const Split = isPhone ? SplitList : SplitColumns;
  return (
    <Dialog open={isOpen} onOpenChange={setIsOpen}>
      <DialogContent className="flex h-dvh max-w-5xl flex-col sm:h-[min(44rem,94dvh)]">
        <Split key={tab.id} tab={tab} />
      </DialogContent>
    </Dialog>
  );
}
