import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useRealtimeChannel } from '../../data/use-realtime-channel';
import { useOrganizationContext } from '../../session/organization-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { hasReadyKitchenItem } from '../kitchen-status';
import type { KitchenTicket } from '../kitchen-ticket';
import { kitchenTicketsQuery } from '../kitchen-tickets-query';
import { useChimeForMore } from '../use-chime-for-more';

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
  useChimeForMore(ready?.length);
  return ready ?? [];
}
