import type { OrderDefinitions } from '../../catalog/order-definitions';
import { toTabItem } from '../../outbox/apply-write';
import type { AddItemsToTabVariables } from '../../outbox/writes';
import { toOrderLines } from '../../tabs/order-lines';
import type { TabItem } from '../../tabs/tab';
import type { StagedProduct } from './staged-line';

type OrderItem = AddItemsToTabVariables['items'][number];

/** On the tab a line keeps the id that it was staged with. */
export const toOrderItems = (staged: StagedProduct[]): OrderItem[] =>
  staged.map(({ lineId: itemId, ...line }) => ({
    ...line,
    itemId,
    notes: line.notes.trim() || undefined,
  }));

/**
 * The staged lines as they are written, and as the kitchen and the bar get them on paper: one by
 * one, under the same ids. Throws when a bundle can no longer be had as it was chosen.
 */
export function toOrder(
  staged: StagedProduct[],
  definitions: OrderDefinitions,
  createdAt: Date,
): { items: OrderItem[]; printed: TabItem[] } {
  const items = toOrderItems(staged);
  const printed = items.flatMap((item) =>
    toOrderLines([{ ...item, clientItemId: item.itemId }], definitions).map((line) =>
      toTabItem(line, item, createdAt),
    ),
  );
  return { items, printed };
}
