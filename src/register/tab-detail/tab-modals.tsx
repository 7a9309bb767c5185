import { CloseTabDialog } from '../close-tab/close-tab-dialog';
import { SplitTabDialog } from '../split-tab/split-tab-dialog';
import { useSelectedTab } from '../workspace/selected-tab';
import { ProductCatalogDialog } from './product-catalog-dialog';

/** Where the selected tab is ordered for, parted and paid. */
export function TabModals() {
  const tab = useSelectedTab();
  if (!tab) return null;
  return (
    <>
      <ProductCatalogDialog key={tab.id} tab={tab} />
      <SplitTabDialog />
      <CloseTabDialog />
    </>
  );
}
