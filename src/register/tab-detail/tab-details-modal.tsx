import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '../../ui/dialog';
import { useSelectedTab } from '../workspace/selected-tab';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** The selected tab over the floor plan, or over the list on screens without room beside it. */
export function TabDetailsModal({ children }: { children: ReactNode }) {
  const translator = useTranslator();
  const tab = useSelectedTab();
  const isFloor = useTabsUIStore((state) => state.viewMode === 'tables');
  const isOpen = useTabsUIStore((state) =>
    isFloor ? state.isTableModalOpen : state.isTabDetailsModalOpen,
  );
  const setIsOpen = useTabsUIStore((state) =>
    isFloor ? state.setIsTableModalOpen : state.setIsTabDetailsModalOpen,
  );
  if (!tab) return null;
  const title = translator('Tabs.tabDetails');
  return (
    <Dialog open={isOpen} onOpenChange={setIsOpen}>
      <DialogContent
        className={cn(
          'flex h-dvh max-w-none flex-col gap-0 rounded-none border-0 p-0 sm:rounded-none',
          isFloor && 'md:h-[calc(100dvh-1.5rem)] md:w-[calc(100vw-1.5rem)] md:rounded-xl md:border',
        )}
      >
        <DialogTitle className="sr-only">{title}</DialogTitle>
        <DialogDescription className="sr-only">
          {tab.customerName} {title}
        </DialogDescription>
        {children}
      </DialogContent>
    </Dialog>
  );
}
