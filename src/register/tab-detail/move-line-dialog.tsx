/*
 * Asks how much of one order line goes to which other open tab, and hands the answer to
 * moveTabItem. The dialog holds the chosen destination itself, while the amount comes from
 * QuantityDialog when it is confirmed. The caller decides when the dialog is there at all and
 * takes it down through onClose.
 */
import { useState } from 'react';
import { isWeighedItem, itemQuantityOrWeight } from '../../catalog/amounts/weights';
import type { Tab, TabItem } from '../../tabs/tab';
import { QuantityDialog } from '../order-entry/quantity-dialog';
import { DestinationTabSelect } from '../tab-actions/destination-tab-select';
import { useMoveTabItems } from '../tab-actions/use-move-tab-items';
import { useOtherOpenTabs } from '../workspace/use-other-open-tabs';

type MoveLineDialogProps = { tab: Tab; line: TabItem; onClose: () => void };

/** Moves a line, or part of it, to another customer. */
export function MoveLineDialog({ tab, line, onClose }: MoveLineDialogProps) {
  const { moveTabItem } = useMoveTabItems();
  const destinationTabs = useOtherOpenTabs(tab.id);
  // Empty means that no tab is chosen yet; the confirm button stays disabled until one is, so move
  // does not run with an empty target.
  const [destinationId, setDestinationId] = useState('');
  const isWeighed = isWeighedItem(line);
  // The upper limit as well as the starting amount, so confirming at once moves the whole line. A
  // line of 3 pieces offers 1 to 3, a weighed one of 0.75 kg offers 0.001 to 0.75.
  const whole = itemQuantityOrWeight(line);

  const move = (amount: number) => {
    onClose();
    // The same number means kilograms or pieces, depending on the line; only the matching field is
    // sent.
    const part = isWeighed ? { weightKgToMove: amount } : { quantityToMove: amount };
    void moveTabItem({
      sourceTabId: tab.id,
      targetTabId: destinationId,
      itemsToMove: [{ itemId: line.id, ...part }],
    });
  };

  return (
    <QuantityDialog
      titleKey="Tabs.moveItemToTab"
      confirmLabelKey="Tabs.moveItem"
      productName={line.product.name}
      isWeighed={isWeighed}
      amount={whole}
      min={isWeighed ? 0.001 : 1}
      max={whole}
      isConfirmDisabled={!destinationId}
      onClose={onClose}
      onConfirm={move}
    >
      <DestinationTabSelect
        id="move-item-destination"
        tabs={destinationTabs}
        value={destinationId}
        onValueChange={setDestinationId}
      />
    </QuantityDialog>
  );
}
