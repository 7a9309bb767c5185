import { useLayoutEffect, useRef } from 'react';
import { useOrganizationContext } from '../../session/organization-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { shieldFromNews, useShieldUnasked } from '../../ui/tap-shield';
import type { KitchenTicket } from '../kitchen-ticket';
import { kitchenTicketsQuery } from '../kitchen-tickets-query';
import { useChimeForMore } from '../use-chime-for-more';
import { toCancelAlert, toDeletionAlerts } from './cancel-alerts';
import { useCancelAlerts } from './use-cancel-alerts';
import { useKitchenFeed } from './use-kitchen-feed';
import { useTicketWrites } from './use-ticket-writes';

/** The tickets of the kitchen, oldest first, kept up to date; it rings for what is new. */
export function useKitchenBoard() {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { data: tickets, error, refetch } = useOrganizationQuery(kitchenTicketsQuery);
  const { addAlerts, currentAlert, dismissCurrentAlert } = useCancelAlerts();

  useKitchenFeed(organizationId, {
    onDishChange: (change) => {
      const alert = toCancelAlert(change, tickets ?? []);
      addAlerts(alert ? [alert] : []);
    },
    onTicketChange: ({ eventType, old }) => {
      const deleted = tickets?.find(({ id }) => eventType === 'DELETE' && id === old.id);
      addAlerts(deleted ? toDeletionAlerts(deleted) : []);
    },
  });
  useShieldUnasked(Boolean(currentAlert));
  useChimeForMore(tickets?.filter(({ status }) => status === 'pending').length);
  useShieldAsTicketsLeave(tickets);

  return {
    tickets,
    error,
    refetch,
    currentAlert,
    dismissCurrentAlert,
    ...useTicketWrites(organizationId ?? ''),
  };
}

/**
 * Another display hands a ticket over, and the next one moves up beneath the finger: "Delivered" would
 * go to the wrong guests, and can't be taken back. New tickets come last and move nothing.
 */
function useShieldAsTicketsLeave(tickets: KitchenTicket[] | undefined) {
  const places = tickets?.map(({ id }) => id).join() ?? '';
  const lastPlaces = useRef('');
  useLayoutEffect(() => {
    if (!places.startsWith(lastPlaces.current)) shieldFromNews();
    lastPlaces.current = places;
  }, [places]);
}
