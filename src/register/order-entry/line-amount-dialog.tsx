import { useState } from 'react';
import { isWeighedItem, itemQuantityOrWeight } from '../../catalog/amounts/weights';
import type { TabItem } from '../../tabs/tab';
import { QuantityDialog } from './quantity-dialog';
import { useTabLineActions } from './use-tab-line-actions';

type LineAmountDialogProps = { tabId: string; item: TabItem; onClose: () => void };

/** Changes how much was ordered. Not everybody may take something back. */
export function LineAmountDialog({ tabId, item: line, onClose }: LineAmountDialogProps) {
  // Whoever types a new amount means the one that they saw, not what others have made of it since.
  const [item] = useState(line);
  const { canReduce, updateAmount } = useTabLineActions(tabId, item);
  const amount = itemQuantityOrWeight(item);
  return (
    <QuantityDialog
      productName={item.product.name}
      amount={amount}
      isWeighed={isWeighedItem(item)}
      min={canReduce ? 0 : amount}
      onClose={onClose}
      onConfirm={updateAmount}
    />
  );
}
