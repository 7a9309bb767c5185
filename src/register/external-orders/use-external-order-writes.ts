import { useIsMutating, useMutation, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import { queryKeys } from '../../data/query-keys';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { isWorthRetrying } from '../../outbox/failures';
import { currentTime } from '../../platform/clock';
import { errorMessage, isNetworkError } from '../../platform/failures';
import { isBackendReachable } from '../../platform/reachability';
import { inTurn } from '../../platform/turns';
import { generateUuid } from '../../platform/uuid';
import { printAccepted, toTickets } from '../../printing/orders/print-tickets';
import { ticketsOf } from '../../printing/orders/tickets-of';
import { type Ticket, ticketsOnTheWay } from '../../printing/orders/tickets-on-the-way';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { getSessionSeller } from '../../tabs/tab-server';
import { notify, untilClosed } from '../../ui/notify';
import { completeExternalOrder, issueExternalOrderDocument } from './complete-external-order';
import type { ExternalOrder } from './external-order';
import { type Acceptance, externalOrdersService } from './external-orders-service';

const RETRY_PAUSE_MS = 2_000;
/** Of a backend that is there, but fails: then staff get the buttons back, and may decide otherwise. */
const REPEATS = 5;

/** What staff decide about an order from outside, one thing at a time. */
export function useExternalOrderWrites(order: ExternalOrder) {
  const translator = useTranslator();
  const client = useQueryClient();
  const { currentOrganization: organization } = useOrganizationContext();
  const auth = useAuth();

  // The window may be closed and opened again meanwhile: its buttons are still busy.
  const mutationKey = ['external order', order.id];
  const isWriting = useIsMutating({ mutationKey }) > 0;
  const notice = `bill-${order.id}`;
  /** Without the lost connections. */
  const failures = useRef(0);
  const write = useMutation({
    mutationKey,
    // After what was added to it here a moment before.
    mutationFn: (action: () => Promise<unknown>) => inTurn([order.id], action),
    // Also after a refusal: it tells what another register has made of the order.
    onSettled: () =>
      client.invalidateQueries({ queryKey: queryKeys.externalOrders(order.organizationId) }),
    onSuccess: () => notify.dismiss(notice),
    onError: (error) => {
      // Another register has decided already.
      if (errorMessage(error) === 'invalid_status_transition') {
        notify.info(translator('ExternalOrders.alreadyDecided'), { duration: 5_000 });
        return;
      }
      if (errorMessage(error) === 'bill_changed') {
        const description = translator('ExternalOrders.billChanged', { name: order.customerName });
        notify.error(translator('Tabs.billChanged'), { id: notice, description, ...untilClosed });
        return;
      }
      notify.error(translator('Errors.unexpectedError'), {
        description: describeFailure(error, translator),
        duration: 5_000,
      });
    },
    // Asked for twice, a write is done once. Without an answer, an order would stay without its tickets, and
    // a sale without its document.
    retry: (_, error) =>
      isNetworkError(error) || (isWorthRetrying(error) && ++failures.current <= REPEATS),
    retryDelay: RETRY_PAUSE_MS,
  });

  /** The second press of a double tap may come before the buttons are drawn anew. */
  const isDeciding = useRef(false);
  const decide = (action: () => Promise<unknown>, onSuccess?: () => void) => {
    if (isDeciding.current) return;
    if (!isBackendReachable()) {
      notify.error(translator('Offline.needsConnection'), { id: order.id, duration: 5_000 });
      return;
    }
    isDeciding.current = true;
    failures.current = 0;
    const onSettled = () => {
      isDeciding.current = false;
    };
    write.mutate(action, { onSuccess, onSettled });
  };

  /**
   * Its tickets are on the device before anything is asked: when no answer comes, or the page is closed, the
   * order itself tells later whether they are due.
   */
  const accept = async (acceptance: Acceptance, tickets: Ticket[]) => {
    if (!organization) throw new Error('organization_context_missing');
    if (!isBackendReachable()) throw new TypeError('Failed to fetch');
    const keepTickets = async (newest: ExternalOrder, acceptedAt: string) => {
      const awaiting = (await ticketsOnTheWay.awaiting()).map(({ id }) => id);
      // An earlier request has arrived after all, and its tickets are being printed.
      if (tickets.some(({ id, awaits }) => awaits && !awaiting.includes(id))) return;
      await Promise.all(tickets.splice(0).map(ticketsOnTheWay.forget));
      const { id, customerName, items, createdAt } = newest;
      const papers = ticketsOf({ id, customerName, items, createdAt }, organization, 'order');
      for (const ticket of toTickets(papers, customerName)) {
        const kept = { ...ticket, awaits: { orderId: id, acceptedAt } };
        tickets.push((await ticketsOnTheWay.keep(kept)) ? kept : ticket);
      }
    };
    await externalOrdersService.acceptOrder(order, acceptance, keepTickets);
    for (const ticket of tickets) void printAccepted(ticket, translator);
  };

  const complete = async (saleId: string, askedTotal: number, paymentMethodId?: string) => {
    const seller = getSessionSeller(auth);
    if (!seller) throw new Error('Seller not found');
    if (!organization) throw new Error('organization_context_missing');
    const closed = await completeExternalOrder(order, {
      saleId,
      organization,
      seller,
      askedTotal,
      paymentMethodId,
    });
    const refreshSales = () =>
      client.invalidateQueries({ queryKey: queryKeys.salesAll(organization.id) });
    void refreshSales();
    void issueExternalOrderDocument(closed, order, organization).then((isIssued) => {
      void refreshSales();
      if (isIssued) return;
      notify.error(translator('Invoices.documentMissing', { name: order.customerName }), {
        // Once, also when the button was pressed twice.
        id: `invoice-${order.id}`,
        description: translator('Offline.notRecordedHint'),
        duration: 20_000,
      });
    });
  };

  return {
    isWriting,
    accept: (minutes: number) => {
      const acceptance = { writeId: generateUuid(), at: currentTime(), minutes };
      const tickets: Ticket[] = [];
      decide(() => accept(acceptance, tickets));
    },
    /** A new order is rejected by it, and a later one dismissed. */
    cancel: (onSuccess?: () => void) =>
      decide(() => externalOrdersService.cancelOrder(order), onSuccess),
    complete: (askedTotal: number, paymentMethodId?: string) => {
      const saleId = generateUuid();
      decide(() => complete(saleId, askedTotal, paymentMethodId));
    },
  };
}
