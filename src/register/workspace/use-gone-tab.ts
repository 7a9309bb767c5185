import { useEffect } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../tabs/tab';
import { notify } from '../../ui/notify';
import { useTabsUIStore } from './tabs-ui-store';

/**
 * Lets go of a selected tab that another register has closed. What was picked for it stays until
 * the next tab is chosen; whoever was ordering or charging hears why the screen went.
 */
export function useGoneTab(openTabs: Tab[] | undefined, selectedTab: Tab | null) {
  const translator = useTranslator();
  const selectedTabId = useTabsUIStore((state) => state.selectedTabId);
  const isGone = Boolean(selectedTabId && openTabs && !selectedTab);

  useEffect(() => {
    if (!isGone) return;
    const workspace = useTabsUIStore.getState();
    if (workspace.isProductCatalogOpen || workspace.isCloseTabOpen || workspace.isSplitTabOpen) {
      notify.warning(translator('Offline.reasonTabGone'), { duration: 6_000 });
    }
    workspace.closeTabSelection();
    workspace.setIsProductCatalogOpen(false);
    workspace.setIsSplitTabOpen(false);
  }, [isGone, translator]);
}
