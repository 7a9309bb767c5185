/*
 * Shows the lines staged for a tab with their count, their totals and the button that orders or
 * pays, as a column on wide screens and as a bar with a sheet on narrow ones. The parts read the
 * lines from the staged products store on their own, while the tab comes down as a prop and gives
 * the discount and charge settings. A question about a line travels up to the panel, which holds
 * the dialog. Ordering takes two steps: pressing the button draws the order ahead, and the click
 * commits it.
 */
import { ShoppingBasket } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import type { Tab } from '../../tabs/tab';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Sheet, SheetContent, SheetDescription, SheetHeader, SheetTitle } from '../../ui/sheet';
import { useIsBelowDesktopWidth } from '../../ui/use-device';
import { drawOrderAhead } from '../workspace/order-ahead';
import { isQuickSaleTab } from '../workspace/tab-names';
import { useTabTotals } from '../workspace/use-tab-totals';
import { stagedUnitPrice } from './staged-line';
import { type LineQuestion, StagedLineDialog } from './staged-line-dialog';
import { StagedLineRow } from './staged-line-row';
import { useStagedProductsStore, useStagedUnits } from './staged-products-store';
import { useCommitStagedProducts } from './use-commit-staged-products';

type StagedPanelProps = {
  tab: Tab;
  /** After the lines were ordered. */
  onComplete: () => void;
  /**
   * Called for a quick sale in place of the commit, while the lines are still staged.
   */
  onPay: () => void;
};

/** What is picked for the tab, beside the products; on narrow screens behind a button. */
export function StagedPanel(props: StagedPanelProps) {
  const isNarrow = useIsBelowDesktopWidth();
  const [question, setQuestion] = useState<LineQuestion | null>(null);
  // When the width crosses the limit, React unmounts one layout and mounts the other, so state
  // kept within them, such as the open sheet, is lost. What must outlast that belongs in this
  // component.
  const Lines = isNarrow ? StagedBar : StagedColumn;
  return (
    <>
      <Lines {...props} onAsk={setQuestion} />
      {/* Not within the lines: a tablet that is turned shows them elsewhere, and what is typed must stay. */}
      {question && <StagedLineDialog {...question} onClose={() => setQuestion(null)} />}
    </>
  );
}

type LinesProps = StagedPanelProps & { onAsk: (question: LineQuestion) => void };

/** What the staged lines add to the bill of this tab. */
function useStagedTotals({ discount, ivaDisabled, serviceChargeDisabled }: Tab) {
  const { calculateTotals } = useTabTotals();
  // The selector gives a plain number, so the store causes a new draw when the sum changes, not
  // for an edited note that costs nothing. The store sets a weighed line to quantity 1 and its
  // unit price already covers the weight, so the weight is counted once.
  const unitPrice = useStagedProductsStore((state) =>
    state.stagedProducts.reduce((sum, line) => sum + stagedUnitPrice(line) * line.quantity, 0),
  );
  // One made-up item carries the whole sum: two combos at 5000 and cheese for 2000 enter the
  // totals as 12000, once.
  const items = [{ unitPrice, quantity: 1 }];
  return calculateTotals({ items, discount, ivaDisabled, serviceChargeDisabled });
}

/**
 * Strict containment sizes the section as if it were empty, so its width has to come from the
 * classes and its height from the layout around it, not from the lines.
 */
function StagedColumn({ onAsk, ...props }: LinesProps) {
  const translator = useTranslator();
  const units = useStagedUnits();
  return (
    // Contained, so that a staged line does not make the browser lay out the products again.
    <section className="flex w-76 shrink-0 flex-col border-l bg-card contain-strict xl:w-84">
      <h3 className="border-b px-3 py-2.5 font-semibold text-sm">
        {translator('ProductsCatalog.stagedItemsTitle')} ({units})
      </h3>
      <StagedItemsList onAsk={onAsk} />
      <footer className="grid gap-2 border-t p-3">
        <StagedTotal tab={props.tab} />
        <MainButton {...props} />
      </footer>
    </section>
  );
}

function StagedBar({ onAsk, ...props }: LinesProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const units = useStagedUnits();
  const { total } = useStagedTotals(props.tab);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <footer className="flex shrink-0 gap-2 border-t bg-card p-3">
      <Button variant="outline" className="h-14 min-w-0 px-3" onClick={() => setIsOpen(true)}>
        <ShoppingBasket />
        <span className="text-left">
          <span className="max-sm:sr-only">{translator('Tabs.queueItems')}</span> ({units})
          {units > 0 && <small className="block text-xs">{formatAmount(total)}</small>}
        </span>
      </Button>
      <MainButton {...props} />
      <Sheet open={isOpen} onOpenChange={setIsOpen}>
        <SheetContent className="w-full gap-0 p-0">
          <SheetHeader className="border-b p-4">
            <SheetTitle>
              {translator('ProductsCatalog.stagedItemsTitle')} ({units})
            </SheetTitle>
            <SheetDescription className="sr-only">{props.tab.customerName}</SheetDescription>
          </SheetHeader>
          <StagedItemsList onAsk={onAsk} />
          <footer className="grid gap-2 border-t p-3">
            <StagedTotal tab={props.tab} />
            <MainButton {...props} />
          </footer>
        </SheetContent>
      </Sheet>
    </footer>
  );
}

function StagedItemsList({ onAsk }: Pick<LinesProps, 'onAsk'>) {
  const translator = useTranslator();
  // This takes the array itself, so a change to any line draws the list again; the totals and the
  // empty checks take derived values and are spared that.
  const lines = useStagedProductsStore((state) => state.stagedProducts);
  if (lines.length === 0) {
    return (
      <p className="grid grow place-items-center p-6 text-center text-muted-foreground text-sm">
        {translator('ProductsCatalog.emptyStagedItems')}
      </p>
    );
  }
  // The list may shrink below its content and scrolls by itself, which keeps the footer in view
  // when there are many lines.
  return (
    <ul className="min-h-0 grow overflow-y-auto overscroll-contain">
      {lines.map((line) => (
        <StagedLineRow key={line.id} line={line} onAsk={onAsk} />
      ))}
    </ul>
  );
}

/** What the lines come to, and a way to drop them all. */
function StagedTotal({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const [isAsking, setIsAsking] = useState(false);
  const { subtotal, total } = useStagedTotals(tab);
  const isEmpty = useStagedProductsStore((state) => state.stagedProducts.length === 0);
  return (
    <div className="flex h-11 items-center justify-between">
      <Button
        variant="ghost"
        size="sm"
        className={cn('-ml-2 text-destructive', isEmpty && 'invisible')}
        onClick={() => setIsAsking(true)}
      >
        {translator('ProductsCatalog.clearAll')}
      </Button>
      <p className="text-right text-sm leading-tight">
        <span className="text-muted-foreground">
          {translator('Global.subTotal')}: {formatAmount(subtotal)}
        </span>
        <br />
        {translator('Global.total')}:{' '}
        <strong className="font-semibold text-lg leading-tight">{formatAmount(total)}</strong>
      </p>
      {isAsking && (
        <ConfirmDialog
          open
          onOpenChange={setIsAsking}
          title={translator('ProductsCatalog.clearAllConfirmTitle')}
          description={translator('ProductsCatalog.clearAllConfirmDescription')}
          confirmLabel={translator('ProductsCatalog.clearAll')}
          cancelLabel={translator('Global.cancel')}
          confirmVariant="destructive"
          onConfirm={() => {
            // Empties the lines but leaves the store's tab id, so what is picked next still counts
            // for the same tab.
            useStagedProductsStore.getState().clearStagedProducts();
            setIsAsking(false);
          }}
        />
      )}
    </div>
  );
}

function drawStagedAhead({ id: tabId, organizationId }: Tab) {
  // Read at the moment of the press, so the drawing has the latest lines without the button being
  // subscribed to them.
  const items = useStagedProductsStore.getState().stagedProducts;
  drawOrderAhead({ tabId, organizationId, items, createKitchenTickets: true });
}

/** A quick sale is paid at once; any other tab takes the lines and stays open. */
function MainButton({ tab, onComplete, onPay }: StagedPanelProps) {
  const translator = useTranslator();
  const { commitStagedProducts } = useCommitStagedProducts();
  const isEmpty = useStagedProductsStore((state) => state.stagedProducts.length === 0);
  const look = 'h-14 grow text-base aria-disabled:pointer-events-none aria-disabled:opacity-50';
  // The pay button stays active with nothing staged; being empty holds back just the ordering
  // button below.
  if (isQuickSaleTab(tab, translator('Tabs.quickSale'))) {
    return (
      <Button variant="ternary" className={look} onClick={onPay}>
        {translator('Tabs.pay')}
      </Button>
    );
  }
  // Pointer down comes before the click, which gives the drawing a head start on the commit. A
  // press that slides off the button never reaches the commit, and a keyboard press reaches it
  // without the pointer step, so neither may count on the other.
  return (
    <Button
      className={look}
      // Not `disabled`: to take the focus from it would hold up the tap that ordered.
      aria-disabled={isEmpty}
      onPointerDown={() => drawStagedAhead(tab)}
      onClick={() => commitStagedProducts(tab, onComplete)}
    >
      {translator('ProductsCatalog.addToTab')}
    </Button>
  );
}
