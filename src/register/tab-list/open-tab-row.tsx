/*
 * Draws one tab as a button: the name on the first line, then the number of items, the time or
 * date, and the total. It is memoized, so an untouched row is skipped only if the list passes the
 * same tab object and the same onSelect as before. Language, currency and totals come from hooks,
 * which can redraw a row even when its props are the same.
 */
import { memo } from 'react';
import { formatShortDate, formatTime } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { getBusinessDayKey } from '../../tabs/business-day';
import type { Tab } from '../../tabs/tab';
import { cn } from '../../ui/cn';
import { useTabTotals } from '../workspace/use-tab-totals';

/**
 * The business day is worked out once by the list and passed as a string, which compares equal
 * from one render to the next until the day changes.
 */
type OpenTabRowProps = {
  tab: Tab;
  /** The business day. */
  today: string;
  /**
   * With a boolean instead of the selected id, a new selection changes this prop only for the row
   * that loses it and the row that gains it.
   */
  isSelected: boolean;
  /**
   * It takes the id, so one function can serve all rows; a closure made for each row would defeat
   * the memo.
   */
  onSelect: (tabId: string) => void;
};

/** An order changes one tab of eighty, so only that one is drawn again. */
export const OpenTabRow = memo(function OpenTabRow({
  tab,
  today,
  isSelected,
  onSelect,
}: OpenTabRowProps) {
  const { translator, userLanguage } = useLanguage();
  const { formatAmount } = useCurrency();
  const { calculateTotal } = useTabTotals();
  const { id, customerName, createdAt, items } = tab;
  return (
    // Rows out of sight cost nothing.
    <li className="[contain-intrinsic-block-size:3rem] [content-visibility:auto]">
      <button
        type="button"
        aria-current={isSelected || undefined}
        onClick={() => onSelect(id)}
        className={cn(
          'grid min-h-12 w-full grid-cols-[minmax(0,1fr)_auto] items-center gap-x-3 rounded-md border border-transparent px-3 py-0.5 text-left leading-tight -outline-offset-2',
          isSelected
            ? 'border-primary bg-primary/12 shadow-[inset_3px_0_0] shadow-primary'
            : 'hover:bg-accent active:bg-accent',
        )}
      >
        {/* All of the width: quick sales differ only in the time at the end of their names. */}
        <span className="col-span-2 truncate font-medium">{customerName}</span>
        <span className="truncate text-muted-foreground text-xs">
          {items.length} {translator(items.length === 1 ? 'Tabs.item' : 'Tabs.items')}
          {' · '}
          {getBusinessDayKey(createdAt) === today
            ? formatTime(createdAt, userLanguage)
            : formatShortDate(createdAt, userLanguage)}
        </span>
        <span className="text-right font-semibold leading-tight">
          {formatAmount(calculateTotal(tab))}
        </span>
      </button>
    </li>
  );
});
