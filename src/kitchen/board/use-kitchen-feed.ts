/*
 * Listens to the row changes of one organization over two realtime channels. Changes to tickets
 * and their dishes name the query key to invalidate and are handed to the caller's callbacks.
 * Updates of tabs take a shorter way: they patch the cached tickets directly, and only their
 * takeaway flag.
 */
import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import type { RealtimeListener, RowChange } from '../../data/realtime-hub';
import { useRealtimeChannel } from '../../data/use-realtime-channel';
import { kitchenTicketsQuery } from '../kitchen-tickets-query';

type BoardNews = Record<'onDishChange' | 'onTicketChange', (change: RowChange) => void>;

/** Keeps the board as the registers want it. */
export function useKitchenFeed(
  orgId: string | undefined,
  { onDishChange, onTicketChange }: BoardNews,
) {
  const queryClient = useQueryClient();
  const listen = (
    table: string,
    event: '*' | 'UPDATE',
    listener: Partial<RealtimeListener>,
  ): RealtimeListener => ({
    config: { event, schema: 'public', table, filter: `organization_id=eq.${orgId}` },
    ...listener,
  });
  const invalidateKeys = queryKeys.kitchenTickets(orgId ?? '');

  useRealtimeChannel({
    channelName: `kitchen-board-${orgId}`,
    orgId,
    queryClient,
    listeners: [
      listen('kitchen_tickets', '*', { invalidateKeys, onPayload: onTicketChange }),
      listen('kitchen_ticket_items', '*', { invalidateKeys, onPayload: onDishChange }),
    ],
  });

  // Tabs change all evening: what the board shows of them is changed in place.
  const followTab = ({ new: row }: RowChange) => {
    // The new row may come without an id. The check also narrows its type, so that the columns
    // below can be read.
    if (!('id' in row)) return;
    const isTakeaway = Boolean(row.is_takeaway);
    // Gives back the same array unless a ticket of this tab has a different flag, so a tab update
    // that leaves is_takeaway alone does not draw the board again. While nothing is cached yet,
    // tickets is undefined and stays so.
    queryClient.setQueryData(kitchenTicketsQuery(orgId ?? '').queryKey, (tickets) =>
      tickets?.some((ticket) => ticket.tabId === row.id && ticket.isTakeaway !== isTakeaway)
        ? tickets.map((ticket) => (ticket.tabId === row.id ? { ...ticket, isTakeaway } : ticket))
        : tickets,
    );
  };
  useRealtimeChannel({
    channelName: `kitchen-board-tabs-${orgId}`,
    orgId,
    queryClient,
    listeners: [listen('tabs', 'UPDATE', { onPayload: followTab, missedKeys: invalidateKeys })],
  });
}
