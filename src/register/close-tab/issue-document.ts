/*
 * Settles which document follows a payment. Without a wish for an invoice, the sale itself says
 * whether a ticket is sent; with one, the store gets the sale so that the customer can be asked
 * for, provided that there is a connection. Nothing here is awaited, so the caller goes on at
 * once.
 */
import type { Translator } from '../../i18n/translate';
import { sendWrite } from '../../outbox/send-write';
import { currentTime } from '../../platform/clock';
import { isQueryOnline } from '../../platform/reachability';
import type { ClosedSale, InvoiceSale } from '../../sales/closed-sale';
import {
  invoiceCurrencyOf,
  shouldIssueElectronicTicket,
} from '../../sales/invoicing/invoice-payload';
import type { Organization } from '../../session/organization';
import type { PaymentMethod } from '../../tabs/payments/payment-method';
import type { Tab } from '../../tabs/tab';
import { notify } from '../../ui/notify';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** After a payment: the invoice that the guest asked for, or else the ticket that the law asks for. */
export function issueDocument(
  closed: ClosedSale,
  { organization, isInvoiceWanted }: { organization: Organization; isInvoiceWanted: boolean },
  translator: Translator,
) {
  // A wanted invoice takes the place of the ticket: no branch starts both.
  if (!isInvoiceWanted) issueTicket(closed, organization);
  else if (isQueryOnline()) askForCustomer(closed);
  else {
    // Offline, the cashier only gets this notice: neither a ticket is sent nor a pending sale put
    // in the store.
    notify.info(translator('Invoices.offlineInvoiceDeferred'), {
      description: translator('Invoices.offlineInvoiceDeferredDescription'),
      duration: 6_000,
    });
  }
}

function askForCustomer({ sale, ...receipt }: ClosedSale) {
  // getState reads the store outside of React, where a hook could not be called.
  const { setPendingInvoiceReceipt, setPendingSaleForInvoice } = useTabsUIStore.getState();
  setPendingInvoiceReceipt(receipt);
  // The receipt leaves out the sale, so it is put back here for the conversion.
  setPendingSaleForInvoice(toInvoiceSale({ sale, ...receipt }));
}

/**
 * Items and discount come from the tab, the charges from the sale. The date is the moment of this
 * call, not one read from the sale.
 */
export const toInvoiceSale = ({ sale, tab, paymentMethod }: ClosedSale): InvoiceSale => ({
  id: sale.saleId,
  organizationId: sale.organizationId,
  items: tab.items,
  discount: tab.discount,
  serviceCharge: sale.serviceCharge,
  serviceChargeRate: sale.serviceChargeRate,
  tip: sale.tip,
  iva: sale.iva,
  paymentMethods: [{ paymentMethod }],
  saleDate: currentTime(),
});

/** Whether the law asks for a ticket, where the guest wants no invoice. */
export const isTicketDue = (
  { ivaDisabled }: Pick<Tab, 'ivaDisabled'>,
  { digitalInvoicesEnabled }: Organization,
  paymentMethod?: Pick<PaymentMethod, 'defaultPaymentMethodId'>,
) =>
  shouldIssueElectronicTicket({
    digitalInvoicesEnabled,
    ivaDisabled,
    defaultPaymentMethodId: paymentMethod?.defaultPaymentMethodId,
  });

export function issueTicket(
  { sale: { saleId, organizationId, needsDocument } }: ClosedSale,
  organization: Organization,
) {
  // Whether a ticket is due was decided when the sale was made; it is not worked out anew here.
  if (!needsDocument) return;
  const currency = invoiceCurrencyOf(organization.currency);
  sendWrite('createElectronicTicket', { saleId, organizationId, currency }).catch((error) => {
    // It waits among what could not be recorded.
    console.error('The electronic ticket was not issued:', error);
  });
}
