import type {
  KitchenItemStatus,
  KitchenTicket,
  KitchenTicketItem,
  KitchenTicketStatus,
} from './kitchen-ticket';

const STEPS: readonly KitchenItemStatus[] = ['pending', 'preparing', 'ready', 'delivered'];

const stepFrom = (status: KitchenTicketStatus, direction: 1 | -1) =>
  status === 'cancelled' ? undefined : STEPS[STEPS.indexOf(status) + direction];

export const nextKitchenStatus = (status: KitchenTicketStatus) => stepFrom(status, 1);
export const previousKitchenStatus = (status: KitchenTicketStatus) => stepFrom(status, -1);

type Counted = Pick<KitchenTicketItem, 'quantity' | 'cancelledQuantity'>;
type Prepared = Counted & Pick<KitchenTicketItem, 'status'>;

export const isKitchenItemFullyCancelled = (item: Counted) =>
  item.cancelledQuantity >= item.quantity;

export const isKitchenItemActive = (item: Counted) => !isKitchenItemFullyCancelled(item);

export const areAllKitchenItemsCancelled = ({ items }: { items: readonly Counted[] }) =>
  items.length > 0 && items.every(isKitchenItemFullyCancelled);

/** A ticket is as far as its items: the units taken off the tab don't count. */
export function deriveKitchenTicketStatus(items: readonly Prepared[]): KitchenItemStatus {
  const active = items.filter(isKitchenItemActive);
  const areAll = (...statuses: KitchenItemStatus[]) =>
    active.every(({ status }) => statuses.includes(status));

  if (areAll('pending')) return 'pending';
  if (areAll('delivered')) return 'delivered';
  return areAll('ready', 'delivered') ? 'ready' : 'preparing';
}

export const isKitchenTicketActive = ({ status, items }: Pick<KitchenTicket, 'status' | 'items'>) =>
  status !== 'delivered' &&
  status !== 'cancelled' &&
  deriveKitchenTicketStatus(items) !== 'delivered';

export const hasReadyKitchenItem = ({ items }: { items: readonly Prepared[] }) =>
  items.some((item) => item.status === 'ready' && isKitchenItemActive(item));

/** Going back to "preparing" keeps when it first began; going back to "pending" keeps every time. */
function timesAt(
  status: KitchenTicketStatus,
  startedAt: Date | null,
  now: Date,
): Partial<Pick<KitchenTicketItem, 'startedAt' | 'readyAt' | 'deliveredAt'>> {
  if (status === 'preparing') {
    return { startedAt: startedAt ?? now, readyAt: null, deliveredAt: null };
  }
  if (status === 'ready') return { readyAt: now, deliveredAt: null };
  return status === 'delivered' ? { deliveredAt: now } : {};
}

export const applyKitchenItemStatus = (
  item: KitchenTicketItem,
  status: KitchenItemStatus,
  now: Date,
): KitchenTicketItem => ({ ...item, ...timesAt(status, item.startedAt, now), status });

export function applyKitchenTicketStatus(
  ticket: KitchenTicket,
  status: KitchenTicketStatus,
  now: Date,
): KitchenTicket {
  const moved = { ...ticket, ...timesAt(status, ticket.startedAt, now), status, updatedAt: now };
  if (status === 'cancelled') return { ...moved, cancelledAt: now };
  return status === 'preparing' || status === 'ready' ? { ...moved, cancelledAt: null } : moved;
}

/** Cancelling takes the ticket alone; any other status also takes the items still to be made. */
export function applyStatusToKitchenTicket(
  ticket: KitchenTicket,
  status: KitchenTicketStatus,
  now: Date,
) {
  const moved = applyKitchenTicketStatus(ticket, status, now);
  if (status === 'cancelled') return moved;
  const items = ticket.items.map((item) =>
    isKitchenItemActive(item) ? applyKitchenItemStatus(item, status, now) : item,
  );
  return { ...moved, items };
}

export function applyStatusToSelectedKitchenItems(
  ticket: KitchenTicket,
  itemIds: readonly string[],
  status: KitchenItemStatus,
  now: Date,
) {
  const items = ticket.items.map((item) =>
    itemIds.includes(item.id) && isKitchenItemActive(item)
      ? applyKitchenItemStatus(item, status, now)
      : item,
  );
  return applyKitchenTicketStatus({ ...ticket, items }, deriveKitchenTicketStatus(items), now);
}
