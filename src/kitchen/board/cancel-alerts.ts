import type { RowChange } from '../../data/realtime-hub';
import { isKitchenItemActive } from '../kitchen-status';
import type { KitchenTicket } from '../kitchen-ticket';
import { orderNumber } from '../order-number';

/** Units taken off a tab after the kitchen was told to make them. */
export type KitchenCancelAlert = {
  id: string;
  productName: string;
  cancelledDelta: number;
  /** Both empty while the board does not know the ticket. */
  orderNumber: string;
  customerName: string;
};

type DishChange = Pick<RowChange, 'eventType' | 'new'> & { old: Record<string, unknown> };

const numberOf = (value: unknown) => Number(value ?? 0);

/** A tab that is deleted takes its ticket along: nobody wants what was still to be served of it. */
export const toDeletionAlerts = (ticket: KitchenTicket): KitchenCancelAlert[] =>
  ticket.items
    .filter((item) => isKitchenItemActive(item) && item.status !== 'delivered')
    .map(({ id, productName, quantity, cancelledQuantity }) => ({
      id: `${id}-${quantity}`,
      productName,
      cancelledDelta: quantity - cancelledQuantity,
      orderNumber: orderNumber(ticket.tabId),
      customerName: ticket.customerName,
    }));

/** What a changed dish says of new cancellations, if anything. */
export function toCancelAlert(
  { eventType, old, new: row }: DishChange,
  tickets: KitchenTicket[],
): KitchenCancelAlert | undefined {
  // The parts of a bundle go with it.
  if (eventType !== 'UPDATE' || !('id' in row) || row.parent_kitchen_ticket_item_id) return;
  const cancelled = numberOf(row.cancelled_quantity);
  const cancelledDelta = cancelled - numberOf(old.cancelled_quantity);
  if (cancelledDelta <= 0) return;
  const ticket = tickets.find(({ id }) => id === row.kitchen_ticket_id);
  return {
    id: `${row.id}-${cancelled}`,
    productName: String(row.product_name ?? ''),
    cancelledDelta,
    orderNumber: ticket ? orderNumber(ticket.tabId) : '',
    customerName: ticket?.customerName ?? '',
  };
}
