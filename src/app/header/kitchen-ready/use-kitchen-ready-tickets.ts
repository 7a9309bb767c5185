/*
 * Tells how many kitchen tickets have something ready, keeps that list fresh and plays a chime
 * when it grows. Realtime changes do not carry the data in: they invalidate the cached tickets
 * query, the query is read again, and the filtered result reaches the hook.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { queryKeys } from '../../../cache/query-keys';
import { hasReadyKitchenItem } from '../../../pos/kitchen-status';
import type { KitchenTicket } from '../../../pos/kitchen-ticket';
import { useOrganizationQuery } from '../../../pos/use-organization-query';
import { useRealtimeChannel } from '../../../pos/use-realtime-channel';
import { kitchenTicketsQuery } from '../../../register/kitchen/kitchen-tickets-query';
import { playNewOrderChime } from '../../../register/kitchen/new-order-chime';
import { useOrganizationContext } from '../../../session/organization-context';

/**
 * Both are watched because whether a ticket is ready depends on its items, and an item can change
 * without its ticket's row.
 */
const TABLES = ['kitchen_tickets', 'kitchen_ticket_items'];

function useLiveTickets(organizationId: string | undefined) {
  useRealtimeChannel({
    channelName: `kitchen-ready-${organizationId}`,
    orgId: organizationId,
    queryClient: useQueryClient(),
    listeners: TABLES.map((table) => ({
      config: {
        event: '*',
        schema: 'public',
        table,
        filter: `organization_id=eq.${organizationId}`,
      },
      invalidateKeys: queryKeys.kitchenTickets(organizationId ?? ''),
    })),
  });
}

/** What waits at the kitchen's counter, as last read. */
export const useReadyTickets = () =>
  useOrganizationQuery(kitchenTicketsQuery).data?.filter(hasReadyKitchenItem);

/** Keeps it up to date, and rings when there is more. */
export function useKitchenReadyTickets(): KitchenTicket[] {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  useLiveTickets(organizationId);
  const ready = useReadyTickets();

  const count = ready?.length;
  const lastCount = useRef(count);
  // The chime needs two known counts: undefined to 4 on the first load is silent, 2 to 3 rings, 3
  // to 2 is silent.
  useEffect(() => {
    const isMore =
      count !== undefined && lastCount.current !== undefined && count > lastCount.current;
    if (isMore) playNewOrderChime();
    lastCount.current = count;
  }, [count]);

  return ready ?? [];
}
