import { useEffect, useRef } from 'react';
import { useOrganizationContext } from '../../session/organization-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import type { KitchenTicket } from '../kitchen-ticket';
import { kitchenTicketsQuery } from '../kitchen-tickets-query';
import { playNewOrderChime } from '../new-order-chime';
import { toCancelAlert } from './cancel-alerts';
import { useCancelAlerts } from './use-cancel-alerts';
import { useKitchenFeed } from './use-kitchen-feed';
import { useTicketWrites } from './use-ticket-writes';

/** The tickets of the kitchen, oldest first, kept up to date; it rings for what is new. */
export function useKitchenBoard() {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { data: tickets, error } = useOrganizationQuery(kitchenTicketsQuery);
  const { addAlert, currentAlert, dismissCurrentAlert } = useCancelAlerts();

  useKitchenFeed(organizationId, (change) => {
    const alert = toCancelAlert(change, tickets ?? []);
    if (!alert) return;
    addAlert(alert);
    playNewOrderChime();
  });
  useChimeForMore(tickets);

  return {
    tickets,
    error,
    currentAlert,
    dismissCurrentAlert,
    ...useTicketWrites(organizationId ?? ''),
  };
}

function useChimeForMore(tickets: KitchenTicket[] | undefined) {
  const count = tickets?.filter(({ status }) => status === 'pending').length;
  const lastCount = useRef<number>(undefined);
  useEffect(() => {
    if (count !== undefined && lastCount.current !== undefined && count > lastCount.current) {
      playNewOrderChime();
    }
    lastCount.current = count;
  }, [count]);
}
