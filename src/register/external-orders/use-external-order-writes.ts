import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import { queryKeys } from '../../data/query-keys';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { errorMessage, isNetworkError } from '../../platform/failures';
import { isBackendReachable } from '../../platform/reachability';
import { inTurn } from '../../platform/turns';
import { generateUuid } from '../../platform/uuid';
import { printTickets, toTickets } from '../../printing/orders/print-tickets';
import { ticketsOf } from '../../printing/orders/tickets-of';
import { type Ticket, ticketsOnTheWay } from '../../printing/orders/tickets-on-the-way';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { getSessionSeller } from '../../tabs/tab-server';
import { notify } from '../../ui/notify';
import { completeExternalOrder, issueExternalOrderDocument } from './complete-external-order';
import type { ExternalOrder } from './external-order';
import { externalOrdersService } from './external-orders-service';

const RETRY_PAUSE_MS = 2_000;

/** Another register has decided already. */
const isRefused = (error: unknown) => errorMessage(error) === 'invalid_status_transition';

/** What staff decide about an order from outside, one thing at a time. */
export function useExternalOrderWrites(order: ExternalOrder) {
  const translator = useTranslator();
  const client = useQueryClient();
  const { currentOrganization: organization } = useOrganizationContext();
  const auth = useAuth();

  const write = useMutation({
    mutationFn: (action: () => Promise<unknown>) => action(),
    // Also after a refusal: it tells what another register has made of the order.
    onSettled: () =>
      client.invalidateQueries({ queryKey: queryKeys.externalOrders(order.organizationId) }),
    onError: (error) => {
      if (isRefused(error)) {
        notify.info(translator('ExternalOrders.alreadyDecided'), { duration: 5_000 });
        return;
      }
      notify.error(translator('Errors.unexpectedError'), {
        description: describeFailure(error, translator),
        duration: 5_000,
      });
    },
    // Asked for twice, a write is done once. Without an answer, an order would stay without its tickets, and
    // a sale without its document.
    retry: (_, error) => isNetworkError(error),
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
    const onSettled = () => {
      isDeciding.current = false;
    };
    write.mutate(action, { onSuccess, onSettled });
  };

  /** Its tickets are on the device before anything is asked: the page may be closed before the answer. */
  const accept = async (minutes: number, writeId: string, tickets: Ticket[]) => {
    if (!organization) throw new Error('organization_context_missing');
    if (!isBackendReachable()) throw new TypeError('Failed to fetch');
    const forgetTickets = () => Promise.all(tickets.splice(0).map(ticketsOnTheWay.forget));
    const keepTickets = async ({ id, customerName, items, createdAt }: ExternalOrder) => {
      await forgetTickets();
      const papers = ticketsOf({ id, customerName, items, createdAt }, organization, 'order');
      tickets.push(...toTickets(papers, customerName));
      await Promise.all(tickets.map(ticketsOnTheWay.keep));
    };
    try {
      // What was added to it here goes along.
      await inTurn([order.id], () =>
        externalOrdersService.acceptOrder(order, minutes, writeId, keepTickets),
      );
    } catch (error) {
      if (isRefused(error)) void forgetTickets();
      throw error;
    }
    void printTickets(tickets, translator);
  };

  const complete = async (saleId: string, paymentMethodId?: string) => {
    const seller = getSessionSeller(auth);
    if (!seller) throw new Error('Seller not found');
    if (!organization) throw new Error('organization_context_missing');
    const closed = await completeExternalOrder(order, {
      saleId,
      organization,
      seller,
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
    isWriting: write.isPending,
    accept: (minutes: number) => {
      const writeId = generateUuid();
      const tickets: Ticket[] = [];
      decide(() => accept(minutes, writeId, tickets));
    },
    /** A new order is rejected by it, and a later one dismissed. */
    cancel: (onSuccess?: () => void) =>
      decide(() => externalOrdersService.cancelOrder(order), onSuccess),
    complete: (paymentMethodId?: string) => {
      const saleId = generateUuid();
      decide(() => complete(saleId, paymentMethodId));
    },
  };
}
