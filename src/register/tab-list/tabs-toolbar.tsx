import { Plus, Zap } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { SegmentedControl } from '../../ui/segmented-control';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import { type CategoryTabsMode, useTabsUIStore } from '../workspace/tabs-ui-store';

type TabsToolbarProps = {
  onQuickSale: () => void;
  /** What needs somebody's attention. */
  children?: ReactNode;
};

/** Which tabs to see, and the two ways to start an order. */
export function TabsToolbar({ onQuickSale, children }: TabsToolbarProps) {
  const translator = useTranslator();
  const mode = useTabsUIStore((state) => state.categoryTabsMode);
  const setMode = useTabsUIStore((state) => state.setCategoryTabsMode);
  const isTabSelected = useTabsUIStore((state) => state.selectedTabId !== null);
  // A second tap of the same thumb must not start a second sale.
  const { isProcessing, handleAction } = useProcessingGuard({ delay: 1_000 });
  const setIsNewTabOpen = useTabsUIStore((state) => state.setIsNewTabOpen);

  return (
    <div className="flex shrink-0 flex-wrap items-center gap-2">
      <SegmentedControl.Root
        value={mode}
        // Pressing the chosen one reports nothing chosen.
        onValueChange={(value) => value && setMode(value as CategoryTabsMode)}
        className="grow md:w-76 md:grow-0"
      >
        <SegmentedControl.Item value="open">{translator('Tabs.openTabs')}</SegmentedControl.Item>
        <SegmentedControl.Item value="credit">
          {translator('Tabs.creditTabs')}
        </SegmentedControl.Item>
      </SegmentedControl.Root>
      {children}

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
    </div>
  );
}
