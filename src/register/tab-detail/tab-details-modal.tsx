/*
 * Puts whatever it is given into a dialog that fills the screen, for the tab selected in the
 * workspace. Whether it is open is a flag in the store, so other code can open or close it;
 * closing the product catalog, for one, clears it.
 */
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '../../ui/dialog';
import { useSelectedTab } from '../workspace/selected-tab';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** The selected tab on screens without room for it beside the list. */
export function TabDetailsModal({ children }: { children: ReactNode }) {
  const translator = useTranslator();
  const tab = useSelectedTab();
  const isOpen = useTabsUIStore((state) => state.isTabDetailsModalOpen);
  const setIsOpen = useTabsUIStore((state) => state.setIsTabDetailsModalOpen);
  // Without a selected tab there is nothing to show, even if the flag says open. This has to stay
  // below the hooks, which must run in the same order on each draw.
  if (!tab) return null;
  const title = translator('Tabs.tabDetails');
  return (
    <Dialog open={isOpen} onOpenChange={setIsOpen}>
      <DialogContent className="flex h-dvh max-w-none flex-col gap-0 rounded-none border-0 p-0 md:w-full md:rounded-none">
        <DialogTitle className="sr-only">{title}</DialogTitle>
        <DialogDescription className="sr-only">
          {tab.customerName} {title}
        </DialogDescription>
        {children}
      </DialogContent>
    </Dialog>
  );
}
