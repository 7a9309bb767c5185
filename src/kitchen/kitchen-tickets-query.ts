import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { isKitchenItemActive } from './kitchen-status';
import type { KitchenTicket } from './kitchen-ticket';
import { kitchenTicketsService } from './kitchen-tickets-service';

const KITCHEN_DISMISSAL_MS = 60_000;

const timers = new Map<string, ReturnType<typeof setTimeout>>();

/**
 * Tickets that were just handed over or cancelled here. A read that began before the write would
 * bring them back to the board for a moment.
 */
export const kitchenReadyDismissals = {
  dismiss(ticketId: string) {
    clearTimeout(timers.get(ticketId));
    timers.set(
      ticketId,
      setTimeout(() => timers.delete(ticketId), KITCHEN_DISMISSAL_MS),
    );
  },
  restore(ticketId: string) {
    clearTimeout(timers.get(ticketId));
    timers.delete(ticketId);
  },
};

export async function fetchKitchenReadyTickets(organizationId: string): Promise<KitchenTicket[]> {
  const tickets = await kitchenTicketsService.getActiveTickets(organizationId);
  return tickets.filter(({ id }) => !timers.has(id));
}

/** One read for the kitchen's board and the header's notice. */
export const kitchenTicketsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.kitchenTickets(organizationId),
    queryFn: () => fetchKitchenReadyTickets(organizationId),
    structuralSharing: (old, fresh) =>
      keepUnchanged(old as KitchenTicket[] | undefined, fresh as KitchenTicket[]),
  });

/** A ticket that was read again and says the same stays the same record, and its card as it is. */
function keepUnchanged(old: KitchenTicket[] = [], fresh: KitchenTicket[]) {
  const known = new Map(old.map((ticket) => [ticket.id, ticket]));
  return fresh.map((ticket) => {
    const before = known.get(ticket.id);
    if (before === ticket) return ticket;
    return before && JSON.stringify(before) === JSON.stringify(ticket) ? before : ticket;
  });
}

/** Since when something of this ticket waits to be served. */
export const kitchenReadySince = (ticket: KitchenTicket): Date =>
  ticket.items.find((item) => isKitchenItemActive(item) && item.status === 'ready' && item.readyAt)
    ?.readyAt ??
  ticket.readyAt ??
  ticket.createdAt;
