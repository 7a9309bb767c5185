import type { Translator } from '../../i18n/translate';
import { sendWrite } from '../../outbox/send-write';
import { isQueryOnline } from '../../platform/reachability';
import type { ClosedSale, InvoiceSale } from '../../sales/closed-sale';
import {
  invoiceCurrencyOf,
  shouldIssueElectronicTicket,
} from '../../sales/invoicing/invoice-payload';
import type { Organization } from '../../session/organization';
import { notify } from '../../ui/notify';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** After a payment: the invoice that the guest asked for, or else the ticket that the law asks for. */
export function issueDocument(
  closed: ClosedSale,
  { organization, isInvoiceWanted }: { organization: Organization; isInvoiceWanted: boolean },
  translator: Translator,
) {
  if (!isInvoiceWanted) issueTicket(closed, organization);
  else if (isQueryOnline()) askForCustomer(closed);
  else {
    notify.info(translator('Invoices.offlineInvoiceDeferred'), {
      description: translator('Invoices.offlineInvoiceDeferredDescription'),
      duration: 6_000,
    });
  }
}

function askForCustomer({ sale, ...receipt }: ClosedSale) {
  const { setPendingInvoiceReceipt, setPendingSaleForInvoice } = useTabsUIStore.getState();
  setPendingInvoiceReceipt(receipt);
  setPendingSaleForInvoice(toInvoiceSale({ sale, ...receipt }));
}

export const toInvoiceSale = ({ sale, tab, paymentMethod }: ClosedSale): InvoiceSale => ({
  id: sale.saleId,
  organizationId: sale.organizationId,
  items: tab.items,
  discount: tab.discount,
  serviceCharge: sale.serviceCharge,
  serviceChargeRate: sale.serviceChargeRate,
  tip: sale.tip,
  paymentMethods: [{ paymentMethod }],
  saleDate: new Date(),
});

export function issueTicket({ sale, tab, paymentMethod }: ClosedSale, organization: Organization) {
  const { defaultPaymentMethodId } = paymentMethod;
  const isDue = shouldIssueElectronicTicket({
    digitalInvoicesEnabled: organization.digitalInvoicesEnabled,
    ivaDisabled: tab.ivaDisabled,
    defaultPaymentMethodId,
  });
  if (!isDue || !defaultPaymentMethodId) return;
  sendWrite('createElectronicTicket', {
    saleId: sale.saleId,
    organizationId: sale.organizationId,
    items: tab.items,
    currency: invoiceCurrencyOf(organization.currency),
    defaultPaymentMethodId,
    tabDiscount: tab.discount,
    serviceCharge: sale.serviceCharge,
    serviceChargeRate: sale.serviceChargeRate,
    tip: sale.tip ?? 0,
  }).catch((error) => {
    // It waits among what could not be recorded.
    console.error('The electronic ticket was not issued:', error);
  });
}
