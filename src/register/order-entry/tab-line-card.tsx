/*
 * Draws one ordered line of a tab as a row with two main targets: the amount opens a dialog to
 * change it, and the rest folds the details out and in. The card keeps just what is open as its
 * own state; names, prices and marks are taken from the item on each draw, and the dialog and the
 * details get the tab's id along with the item. The move button appears when a handler is passed.
 */
import {
  Armchair,
  ArrowRightLeft,
  ChevronDown,
  MessageSquareText,
  PackageX,
  Percent,
} from 'lucide-react';
import { memo, useState } from 'react';
import {
  formatQuantityOrWeight,
  isWeighedItem,
  itemQuantityOrWeight,
} from '../../catalog/amounts/weights';
import { isOutOfStock } from '../../catalog/articles/article';
import { useTranslator } from '../../i18n/language-context';
import type { TabItem } from '../../tabs/tab';
import { getLineTotal } from '../../tabs/tab-totals';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { LineAmountDialog } from './line-amount-dialog';
import { PriceLabel } from './price-label';
import { TabLineDetails } from './tab-line-details';

/**
 * The card is memoized, so these props are compared by identity. An unchanged item has to stay the
 * same object, and `onMoveItem` the same function, or the card is drawn again whenever its parent
 * is.
 */
type TabLineCardProps = {
  tabId: string;
  item: TabItem;
  /** Only while there is another tab to move it to. */
  onMoveItem?: (item: TabItem) => void;
};

/** One ordered line of a tab. It is drawn again only when it changes itself. */
export const TabLineCard = memo(({ tabId, item, onMoveItem }: TabLineCardProps) => {
  const translator = useTranslator();
  // The details are mounted only while expanded, so anything they keep in their own state is gone
  // after folding.
  const [isExpanded, setIsExpanded] = useState(false);
  // The dialog too is mounted on demand, so it starts anew from the current item when it is
  // opened.
  const [isChangingAmount, setIsChangingAmount] = useState(false);
  // Takes a boolean from the store, so the card is drawn again when the tables view is entered or
  // left, not for other changes there. Outside that view a seat on the line shows no mark.
  const hasSeats = useTabsUIStore((state) => state.viewMode === 'tables');
  // For a weighed line `unitPrice` covers the whole weight, 3000 for 0.75 kg at 4000 a kilo, so no
  // word for "each" stands beside it. Notes of blanks alone get no mark, and a discount has to be
  // above 0 for one.
  const { product, notes, modifiers, unitPrice, discount, customerPosition } = item;
  const toggle = () => setIsExpanded(!isExpanded);

  return (
    <li className="-mx-1 border-b px-1 last:border-0">
      <div className="flex items-center gap-1 py-1">
        <Button
          variant="outline"
          className="h-10 min-w-12 px-2 font-semibold text-base"
          aria-label={`${translator('Tabs.adjustQuantity')}: ${product.name}`}
          onClick={() => setIsChangingAmount(true)}
        >
          {formatQuantityOrWeight(itemQuantityOrWeight(item), isWeighedItem(item))}
        </Button>
        <button
          type="button"
          aria-expanded={isExpanded}
          // On a phone the name has the whole width, and the prices stand below it.
          className="grid min-h-12 min-w-0 grow grid-cols-[minmax(0,1fr)_auto_auto] items-center gap-x-3 rounded-md px-2 py-1 text-left hover:bg-accent/60 max-sm:gap-x-2 max-sm:tracking-tight"
          onClick={toggle}
        >
          <span className="flex items-center gap-1.5 font-medium leading-snug max-sm:col-span-2">
            <span className="line-clamp-2 sm:line-clamp-1">{product.name}</span>
            {isOutOfStock(product) && (
              <PackageX
                aria-label={translator('Tabs.outOfStockTooltipTitle')}
                className="size-4 shrink-0 text-warning"
              />
            )}
            {hasSeats && customerPosition && (
              <Armchair className="size-3.5 shrink-0 text-warning" />
            )}
            {notes?.trim() && <MessageSquareText className="size-3.5 shrink-0 text-warning" />}
            {discount > 0 && <Percent className="size-3.5 shrink-0 text-warning" />}
          </span>
          <span className="col-start-1 text-muted-foreground text-xs sm:truncate">
            {/* Of one unit, a phone shows the price once. */}
            <span className={cn(item.quantity === 1 && 'max-sm:sr-only')}>
              <PriceLabel isBrief isOnBill price={unitPrice} />{' '}
              {!isWeighedItem(item) && (
                <span className="max-sm:sr-only">{translator('Tabs.eachItem')}</span>
              )}
              {modifiers && ' · '}
            </span>
            {modifiers && `+ ${modifiers.map(({ name }) => name).join(' · ')}`}
          </span>
          <PriceLabel
            isStacked
            isBrief
            isOnBill
            className="text-right font-semibold leading-tight sm:col-start-2 sm:row-span-2 sm:row-start-1"
            price={getLineTotal(item)}
          />
          <ChevronDown
            className={cn(
              'col-start-3 row-span-2 row-start-1 size-4 text-muted-foreground',
              isExpanded && 'rotate-180',
            )}
          />
        </button>
        {onMoveItem && (
          <Button
            variant="ghost"
            size="icon"
            aria-label={`${translator('Tabs.moveItem')}: ${product.name}`}
            title={translator('Tabs.moveItem')}
            onClick={() => onMoveItem(item)}
          >
            <ArrowRightLeft />
          </Button>
        )}
      </div>
      {isExpanded && <TabLineDetails tabId={tabId} item={item} />}
      {isChangingAmount && (
        <LineAmountDialog tabId={tabId} item={item} onClose={() => setIsChangingAmount(false)} />
      )}
    </li>
  );
});
