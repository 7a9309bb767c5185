import {
  memo,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useTabsQuery } from '../../outbox/open-tabs';
import type { Tab } from '../../tabs/tab';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '../../ui/dialog';
import { useTouch } from '../../ui/use-device';
import { usePageHidden } from '../../ui/use-page-hidden';
import { ProductCatalog } from '../order-entry/product-catalog';
import { useStagedProductsStore } from '../order-entry/staged-products-store';
import { useCommitStagedProducts } from '../order-entry/use-commit-staged-products';
import { closeEmptyQuickSale } from '../tab-actions/empty-quick-sales';
import { isSameTabButLines } from '../workspace/same-selected-tab';
import { hasOpenTabWithCustomerName } from '../workspace/tab-names';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useOpenPayment } from '../workspace/use-open-payment';
import { TabName } from './tab-name';

/** The products, over nearly the whole screen. What is picked stays when it is closed. */
export const ProductCatalogDialog = memo(
  ({ tab }: { tab: Tab }) => {
    const translator = useTranslator();
    const pay = usePayFromCatalog(tab);
    return (
      <CatalogFrame onLeave={() => closeEmptyQuickSale(tab.organizationId, tab.id)}>
        <header className="flex min-h-15 shrink-0 flex-wrap items-center gap-x-3 border-b py-2 pr-16 pl-4">
          <DialogTitle className="max-md:sr-only">{translator('Tabs.selectProducts')}</DialogTitle>
          <DialogDescription className="sr-only">
            {translator('Tabs.chooseProducts')}
            {tab.customerName}
          </DialogDescription>
          <CustomerName tab={tab} />
        </header>
        <ProductCatalog selectedTab={tab} onCloseClick={closeCatalog} onPayClick={pay} />
      </CatalogFrame>
    );
  },
  (before, after) => isSameTabButLines(before.tab, after.tab),
);

type CatalogFrameProps = {
  /** Somebody has closed the products, instead of ordering. */
  onLeave: () => void;
  children: ReactNode;
};

/** Opens and closes without drawing the products again. */
function CatalogFrame({ onLeave, children }: CatalogFrameProps) {
  const isOpen = useTabsUIStore((state) => state.isProductCatalogOpen);
  const setIsOpen = useTabsUIStore((state) => state.setIsProductCatalogOpen);
  const isLingering = useLingering(isOpen);
  const screen = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (screen.current) screen.current.hidden = !isOpen;
  }, [isOpen]);
  usePageHidden(isOpen);
  const changeOpen = (open: boolean) => {
    setIsOpen(open);
    if (!open) onLeave();
  };

  return (
    // A modal one restyles the whole page as it opens and closes. It covers the page anyway.
    <Dialog modal={false} isInSight={isOpen} open={isOpen || isLingering} onOpenChange={changeOpen}>
      <WholeScreen ref={screen}>{children}</WholeScreen>
    </Dialog>
  );
}

type WholeScreenProps = { ref: Ref<HTMLDivElement>; children: ReactNode };

const WholeScreen = memo(({ ref, children }: WholeScreenProps) => {
  const isTouch = useTouch();
  return (
    <DialogContent
      ref={ref}
      disableAnimation
      aria-modal
      className="flex h-dvh max-w-none flex-col gap-0 overflow-hidden rounded-none border-0 p-0 md:w-full md:rounded-none"
      // The first field would bring up the keyboard, over the products.
      onOpenAutoFocus={(event) => isTouch && event.preventDefault()}
    >
      {children}
    </DialogContent>
  );
});

const LINGERING_MS = 300;

/**
 * Taking down hundreds of elements takes longer than a tap may: they are hidden first, and go once
 * the ordered lines are on the screen.
 */
function useLingering(isOpen: boolean) {
  const [isLingering, setIsLingering] = useState(false);
  useEffect(() => {
    if (isOpen) {
      setIsLingering(true);
      return;
    }
    const timer = setTimeout(() => setIsLingering(false), LINGERING_MS);
    return () => clearTimeout(timer);
  }, [isOpen]);
  return isLingering;
}

function CustomerName({ tab }: { tab: Tab }) {
  const { data: openTabs = [] } = useTabsQuery();
  const isTaken = useCallback(
    (name: string) =>
      hasOpenTabWithCustomerName(
        name,
        openTabs.filter(({ id }) => id !== tab.id),
      ),
    [openTabs, tab.id],
  );
  return (
    <TabName tab={tab} isTaken={isTaken}>
      <span className="truncate font-semibold text-muted-foreground uppercase">
        {tab.customerName}
      </span>
    </TabName>
  );
}

function closeCatalog() {
  useStagedProductsStore.getState().clearStagedProducts();
  const workspace = useTabsUIStore.getState();
  workspace.setIsProductCatalogOpen(false);
  workspace.setIsTableModalOpen(false);
  workspace.setIsTabDetailsModalOpen(false);
}

/** A quick sale goes straight to its payment, and never without its products. */
function usePayFromCatalog(tab: Tab) {
  const { commitStagedProducts } = useCommitStagedProducts();
  const openPayment = useOpenPayment();
  return () => {
    if (!commitStagedProducts(tab)) return;
    useTabsUIStore.getState().setIsProductCatalogOpen(false);
    void openPayment();
  };
}
