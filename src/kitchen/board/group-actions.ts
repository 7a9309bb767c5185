import { isKitchenItemActive } from '../kitchen-status';
import type { KitchenItemStatus, KitchenTicketItem } from '../kitchen-ticket';

const GROUP_ORDER: readonly KitchenItemStatus[] = ['pending', 'preparing', 'ready', 'delivered'];

export type StatusGroup = { status: KitchenItemStatus; items: KitchenTicketItem[] };

/** The dishes still wanted, by how far they are. */
export const groupByStatus = (items: KitchenTicketItem[]): StatusGroup[] =>
  GROUP_ORDER.map((status) => ({
    status,
    items: items.filter((item) => item.status === status && isKitchenItemActive(item)),
  })).filter((group) => group.items.length > 0);

/** A button is for what is selected of its group; with nothing selected, or all of it, for the group. */
export function resolveGroupActionItems(
  groupItems: Pick<KitchenTicketItem, 'id'>[],
  selectedIds: ReadonlySet<string>,
) {
  const ids = groupItems.map(({ id }) => id);
  const selected = ids.filter((id) => selectedIds.has(id));
  return selected.length > 0 ? selected : ids;
}
