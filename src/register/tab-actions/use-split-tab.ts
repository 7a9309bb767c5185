import type { Tab } from '../../tabs/tab';
import { useMoveTabItems } from './use-move-tab-items';
import { useOpenTab } from './use-open-tab';

export type SplitTabRequest = {
  newCustomerName: string;
  itemsToMove: { itemId: string; quantityToMove: number }[];
};

/**
 * Opens a tab for whoever pays apart, and takes the chosen lines there. Both are ordinary writes of
 * the register, so that a table can part without a connection, too.
 */
export function useSplitTab() {
  const openTab = useOpenTab();
  const { moveTabItem } = useMoveTabItems();

  /** Whether there is a new tab; it is then the selected one. */
  return (source: Tab, { newCustomerName, itemsToMove }: SplitTabRequest) => {
    const { tableId, isTakeaway, serverName, ivaDisabled, serviceChargeDisabled } = source;
    // The discount stays with the guest who got it.
    const targetTabId = openTab({
      customerName: newCustomerName,
      tableId,
      isTakeaway,
      serverName,
      ivaDisabled,
      serviceChargeDisabled,
    });
    if (!targetTabId) return false;
    const weights = new Map(source.items.map(({ id, weightKg }) => [id, weightKg]));
    void moveTabItem({
      sourceTabId: source.id,
      targetTabId,
      // What was weighed goes whole.
      itemsToMove: itemsToMove.map((item) => ({
        ...item,
        weightKgToMove: weights.get(item.itemId),
      })),
    });
    return true;
  };
}
