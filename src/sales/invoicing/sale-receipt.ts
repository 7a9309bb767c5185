import type { InvoicePrintData } from '../../printing/documents/tab-check';
import { printInvoice } from '../../printing/receipts/print-invoice';
import type { InvoiceRecord } from '../../session/e-invoices/e-invoice-records';
import { getLegalIdentity } from '../../session/legal-identity';
import type { Organization } from '../../session/organization';
import type { Sale } from '../sale';
import { consecutiveIn, getElectronicReceiptData } from './electronic-receipt';

export function toReceiptData(
  sale: Sale,
  organization: Organization,
  overrides?: Partial<InvoicePrintData>,
): InvoicePrintData {
  const legalIdentity = getLegalIdentity(organization.settings);
  return {
    id: sale.invoiceId || sale.id,
    forPreview: false,
    organizationName: organization.name,
    organizationSlogan: organization.slogan,
    organizationAddress: organization.address,
    organizationPhone: organization.phone,
    organizationLegalName: legalIdentity.name,
    organizationLegalId: legalIdentity.idNumber,
    createdAt: sale.saleDate,
    customerName: sale.customerName,
    tabId: sale.tabId,
    items: sale.items,
    subtotal: sale.subtotal,
    discount: sale.discount,
    serviceCharge: sale.serviceCharge ?? 0,
    serviceChargeRate: sale.serviceChargeRate,
    ivaCharge: sale.iva ?? 0,
    ivaRate: sale.ivaRate,
    tip: sale.tip ?? 0,
    total: sale.total,
    paymentMethod: sale.paymentMethods[0]?.paymentMethod,
    ...overrides,
  };
}

/** Prints the receipt of a sale again. */
export const printSaleReceipt = (
  sale: Sale,
  organization: Organization,
  overrides?: Partial<InvoicePrintData>,
) => printInvoice(toReceiptData(sale, organization, overrides), organization.currency || 'USD');

/** The receipt that carries the key of the sale's invoice. */
export async function printElectronicInvoiceReceipt(
  sale: Sale,
  organization: Organization,
  record: InvoiceRecord,
) {
  const { key, receptorNombre } = getElectronicReceiptData(record);
  await printSaleReceipt(sale, organization, {
    customerName: receptorNombre,
    electronicInvoiceClave: key,
    id: consecutiveIn(key),
  });
}
