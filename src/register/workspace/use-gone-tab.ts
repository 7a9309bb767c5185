import { useEffect } from 'react';
import {
  formatQuantityOrWeight,
  isWeighedItem,
  itemQuantityOrWeight,
} from '../../catalog/amounts/weights';
import { useTranslator } from '../../i18n/language-context';
import type { Translator } from '../../i18n/translate';
import type { OrderLine } from '../../tabs/order-line';
import type { Tab } from '../../tabs/tab';
import { notify } from '../../ui/notify';
import { useStagedProductsStore } from '../order-entry/staged-products-store';
import { useTabsUIStore } from './tabs-ui-store';

/**
 * Lets go of a selected tab that another register has closed. Whoever was ordering or charging hears
 * why the screen went, and what was picked and not yet ordered, until they have read it.
 */
export function useGoneTab(openTabs: Tab[] | undefined, selectedTab: Tab | null) {
  const translator = useTranslator();
  const selectedTabId = useTabsUIStore((state) => state.selectedTabId);
  const isGone = Boolean(selectedTabId && openTabs && !selectedTab);

  useEffect(() => {
    if (!isGone) return;
    const workspace = useTabsUIStore.getState();
    const { stagedTabId, stagedProducts } = useStagedProductsStore.getState();
    const picks = stagedTabId === selectedTabId ? stagedProducts : [];
    const isBusy =
      workspace.isProductCatalogOpen || workspace.isCloseTabOpen || workspace.isSplitTabOpen;
    if (picks.length > 0 || isBusy) warnOfGoneTab(picks, translator);
    workspace.closeTabSelection();
    workspace.setIsProductCatalogOpen(false);
    workspace.setIsSplitTabOpen(false);
  }, [isGone, selectedTabId, translator]);
}

export function warnOfGoneTab(picks: OrderLine[], translator: Translator) {
  if (picks.length === 0) {
    notify.warning(translator('Offline.reasonTabGone'), { duration: 6_000 });
    return;
  }
  const products = picks.map((line) => {
    const amount = formatQuantityOrWeight(itemQuantityOrWeight(line), isWeighedItem(line));
    return `${amount} × ${line.product.name}`;
  });
  notify.warning(translator('Offline.reasonTabGone'), {
    description: translator('Offline.notOrdered', { products: products.join(', ') }),
    duration: Number.POSITIVE_INFINITY,
    // The package's own button is too small for a thumb.
    action: { label: translator('Global.close'), onClick: () => {} },
  });
}
