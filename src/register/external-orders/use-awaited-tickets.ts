import { useEffect } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Translator } from '../../i18n/translate';
import { currentTime } from '../../platform/clock';
import { printAccepted } from '../../printing/orders/print-tickets';
import { ticketsOnTheWay } from '../../printing/orders/tickets-on-the-way';
import type { ExternalOrder } from './external-order';

const DAY_MS = 24 * 60 * 60 * 1000;

/**
 * Prints the tickets of orders that this device has accepted without hearing of it: the answer was lost, or
 * the page was closed.
 */
export function useAwaitedTickets(orders?: ExternalOrder[]) {
  const translator = useTranslator();
  useEffect(() => {
    if (orders) void printAwaited(orders, translator);
  }, [orders, translator]);
}

async function printAwaited(orders: ExternalOrder[], translator: Translator) {
  for (const ticket of await ticketsOnTheWay.awaiting()) {
    const { orderId, acceptedAt = '' } = ticket.awaits ?? {};
    const accepted = orders.find(({ id }) => id === orderId)?.externalMetadata.acceptedAt;
    const isOld = currentTime().getTime() - Date.parse(acceptedAt) > DAY_MS;
    if (accepted === acceptedAt) void printAccepted(ticket, translator);
    // Another register has accepted the order, and printed it, or nobody ever did.
    else if (accepted || isOld) void ticketsOnTheWay.forget(ticket);
  }
}
