/*
 * Holds the state of a split: the name for the new tab and the units of each line that go there.
 * The lines are derived again on each render from the tab and the stored amounts, so the total,
 * the chosen lines and what create sends agree with each other.
 */
import { useState } from 'react';
import { byOrderTime } from '../../tabs/line-order';
import type { Tab } from '../../tabs/tab';
import { getLineTotal } from '../../tabs/tab-totals';
import { useSplitTab } from '../tab-actions/use-split-tab';
import { isNonBlankName, LONGEST_TAB_NAME } from '../workspace/tab-names';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useOpenPayment } from '../workspace/use-open-payment';

/** What goes to the new tab, and in whose name. */
export function useSplitForm(tab: Tab, firstName: string) {
  const splitTab = useSplitTab();
  const openPayment = useOpenPayment();
  const [name, setName] = useState(firstName.slice(0, LONGEST_TAB_NAME));
  /** Units to move, by line. */
  const [amounts, setAmounts] = useState<Record<string, number>>({});

  const lines = tab.items.toSorted(byOrderTime).map((item) => {
    // Another register may have taken units off the line meanwhile.
    const moving = Math.min(amounts[item.id] ?? 0, item.quantity);
    // With 5 units asked for and 3 left on the line, moving is 3 and staying is 0.
    return { item, moving, staying: item.quantity - moving };
  });
  const chosen = lines.filter(({ moving }) => moving > 0);

  // Only the lower limit is kept here, so -1 is stored as 0. The upper limit is applied when the
  // lines are derived.
  const setMoving = (itemId: string, units: number) =>
    setAmounts((current) => ({ ...current, [itemId]: Math.max(units, 0) }));

  const create = () => {
    const isSplit = splitTab(tab, {
      newCustomerName: name.trim(),
      itemsToMove: chosen.map(({ item, moving }) => ({
        itemId: item.id,
        quantityToMove: moving,
      })),
    });
    // The dialog stays open, with name and amounts as they were.
    if (!isSplit) return;
    useTabsUIStore.getState().setIsSplitTabOpen(false);
    // Whoever pays apart pays now.
    void openPayment();
  };

  return {
    name,
    setName,
    lines,
    chosen,
    setMoving,
    total: chosen.reduce(
      (sum, { item, moving }) => sum + getLineTotal({ ...item, quantity: moving }),
      0,
    ),
    canCreate: isNonBlankName(name) && chosen.length > 0,
    create,
  };
}

export type SplitForm = ReturnType<typeof useSplitForm>;
export type SplitLine = SplitForm['lines'][number];
