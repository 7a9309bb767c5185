import { pickChargeSettings } from '../../catalog/amounts/charge-settings';
import { roundMoney } from '../../catalog/amounts/prices';
import { generateUuid } from '../../platform/uuid';
import type { ClosedSale } from '../../sales/closed-sale';
import { documentAttemptsService } from '../../sales/invoicing/document-attempts-service';
import { normalizeInvoiceCustomer } from '../../sales/invoicing/invoice-payload';
import { issueInvoice } from '../../sales/invoicing/sale-documents';
import { MEDIO_PAGO_CODES } from '../../sales/invoicing/tax-codes';
import type { Organization } from '../../session/organization';
import {
  PAYMENT_METHOD_EXTERNAL_APP,
  type PaymentMethod,
} from '../../tabs/payments/payment-method';
import { paymentMethodsService } from '../../tabs/payments/payment-methods-service';
import { isDollarPaymentMethod, localToDollars, paymentRateOf } from '../../tabs/payments/payments';
import type { SaleSeller } from '../../tabs/tab-server';
import { calculateTabTotals } from '../../tabs/tab-totals';
import { issueTicket, isTicketDue, toInvoiceSale } from '../close-tab/issue-document';
import { newSaleOf } from '../close-tab/new-sale';
import { recordedPayments, toPaymentMethodsJson } from '../close-tab/recorded-payments';
import { type ExternalOrder, hasCompleteInvoiceData } from './external-order';
import { externalOrdersService } from './external-orders-service';

type Completion = {
  /** The same when it is asked for again. */
  saleId: string;
  organization: Organization;
  seller: SaleSeller;
  /** The total that staff saw, and told the guest. */
  askedTotal: number;
  /** Without one, the other program has taken the money. */
  paymentMethodId?: string;
};

/**
 * Turns an order from outside into a sale, as it is by now, and gives what its document needs. Throws when it
 * costs something else than was asked for.
 */
export async function completeExternalOrder(
  { id, organizationId }: ExternalOrder,
  { saleId, organization, seller, askedTotal, paymentMethodId }: Completion,
): Promise<ClosedSale> {
  const [order, methods] = await Promise.all([
    externalOrdersService.getExternalOrder(organizationId, id),
    paymentMethodsService.getPaymentMethods(organizationId),
  ]);
  const paymentMethod = resolvePaymentMethod(methods, paymentMethodId);
  const money = { methods, rate: paymentRateOf(organization) };
  const totals = calculateTabTotals(order, pickChargeSettings(organization));
  const total = roundMoney(totals.total);
  // One that is no longer open is refused as such, or was completed by this very request.
  if (order.isOpen && total !== roundMoney(askedTotal)) throw new Error('bill_changed');
  const payment = {
    id: generateUuid(),
    methodId: paymentMethod.id,
    amount: isDollarPaymentMethod(paymentMethod) ? localToDollars(total, money.rate) : total,
  };
  const recorded = recordedPayments([payment], { total, tip: 0 }, money);
  const newSale = newSaleOf(order, {
    totals,
    tip: 0,
    seller,
    needsDocument:
      hasCompleteInvoiceData(order.externalMetadata.invoice) ||
      isTicketDue(order, organization, paymentMethod),
    paymentMethodsJson: toPaymentMethodsJson(recorded, [payment], money),
  });
  const sale = { ...newSale, saleId };
  await externalOrdersService.completeExternalOrder(sale);
  return { sale, tab: order, paymentMethod };
}

function resolvePaymentMethod(methods: PaymentMethod[], chosenId?: string) {
  const active = methods.filter(({ isActive }) => isActive);
  if (chosenId) {
    const chosen = active.find(({ id }) => id === chosenId);
    if (!chosen) throw new Error('payment_method_not_found');
    return chosen;
  }
  const [oldest] = active
    .filter((method) => method.defaultPaymentMethodId === PAYMENT_METHOD_EXTERNAL_APP)
    .sort((a, b) => a.createdAt.getTime() - b.createdAt.getTime());
  if (!oldest) throw new Error('external_order_payment_method_not_found');
  return oldest;
}

/**
 * The order is completed, whatever becomes of its document. False when the buyer's invoice is missing:
 * its sale then stands among those that lack their document.
 */
export async function issueExternalOrderDocument(
  closed: ClosedSale,
  { externalMetadata }: ExternalOrder,
  organization: Organization,
) {
  const { invoice, orderType, paymentLocation } = externalMetadata;
  if (!invoice || !hasCompleteInvoiceData(invoice)) {
    issueTicket(closed, organization);
    return true;
  }
  // Whoever delivers an order takes cash, also where the sale says something else.
  const isPaidAtDoor = orderType === 'delivery' && paymentLocation === 'counter';
  try {
    const issued = await issueInvoice(toInvoiceSale(closed), normalizeInvoiceCustomer(invoice), {
      currency: organization.currency,
      medioPago: isPaidAtDoor ? MEDIO_PAGO_CODES.cash : undefined,
    });
    if (issued.isIssued || issued.reason === 'other document') return true;
    console.warn('Failed to create external-order FE:', issued);
  } catch (error) {
    console.warn('Failed to create external-order FE:', error);
  }
  // Lists the sale under "Not recorded" at once; by itself it gets there two minutes later.
  await documentAttemptsService.noteMissing(closed.sale.saleId).catch(() => {});
  return false;
}
