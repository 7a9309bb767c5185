import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import { queryKeys } from '../../data/query-keys';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { errorMessage, isNetworkError } from '../../platform/failures';
import { isBackendReachable } from '../../platform/reachability';
import { inTurn } from '../../platform/turns';
import { generateUuid } from '../../platform/uuid';
import { useTabPrinting } from '../../printing/use-tab-printing';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { getSessionSeller } from '../../tabs/tab-server';
import { notify } from '../../ui/notify';
import { completeExternalOrder, issueExternalOrderDocument } from './complete-external-order';
import type { ExternalOrder } from './external-order';
import { externalOrdersService } from './external-orders-service';

const LOST_ANSWER = { tries: 10, pauseMs: 2_000 };

/** What staff decide about an order from outside, one thing at a time. */
export function useExternalOrderWrites(order: ExternalOrder) {
  const translator = useTranslator();
  const client = useQueryClient();
  const { currentOrganization: organization } = useOrganizationContext();
  const auth = useAuth();
  const { generateDispatchOrder } = useTabPrinting();

  const write = useMutation({
    mutationFn: (action: () => Promise<unknown>) => action(),
    // Also after a refusal: it tells what another register has made of the order.
    onSettled: () =>
      client.invalidateQueries({ queryKey: queryKeys.externalOrders(order.organizationId) }),
    onError: (error) => {
      if (errorMessage(error) === 'invalid_status_transition') {
        notify.info(translator('ExternalOrders.alreadyDecided'), { duration: 5_000 });
        return;
      }
      notify.error(translator('Errors.unexpectedError'), {
        description: describeFailure(error, translator),
        duration: 5_000,
      });
    },
    // Asked for twice, a write is done once. Without an answer a sale would stay without its document.
    retry: (failures, error) => isNetworkError(error) && failures < LOST_ANSWER.tries,
    retryDelay: LOST_ANSWER.pauseMs,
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

  const accept = async (minutes: number, writeId: string) => {
    if (!isBackendReachable()) throw new TypeError('Failed to fetch');
    // What was added to it here goes along.
    const accepted = await inTurn([order.id], () =>
      externalOrdersService.acceptOrder(order, minutes, writeId),
    );
    const { id, customerName, items, createdAt } = accepted;
    void generateDispatchOrder({ id, customerName, items, createdAt });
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
      decide(() => accept(minutes, writeId));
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
