/*
 * Turns a stored sale into the data of a printed receipt and sends that to the printer. The plain
 * reprint and the print with the invoice's key take the same path, through toReceiptData and
 * printSaleReceipt, and differ only in the overrides they hand over. The currency comes from the
 * organization, with US dollars when it has none.
 */
import type { InvoicePrintData } from '../../printing/documents/tab-check';
import { letterheadOf } from '../../printing/receipts/letterhead';
import { printInvoice } from '../../printing/receipts/print-invoice';
import type { InvoiceRecord } from '../../session/e-invoices/e-invoice-records';
import type { Organization } from '../../session/organization';
import type { Sale } from '../sale';
import { consecutiveIn, getElectronicReceiptData } from './electronic-receipt';

/**
 * Overrides are spread last, so they win over what the sale and the letterhead say.
 */
export function toReceiptData(
  sale: Sale,
  organization: Organization,
  overrides?: Partial<InvoicePrintData>,
): InvoicePrintData {
  // Without a default, a missing tip would turn the total into NaN. A total of 10000 with a tip of
  // 1000 prints 11000.
  const { tip = 0 } = sale;
  return {
    id: sale.invoiceId || sale.id,
    forPreview: false,
    ...letterheadOf(organization),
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
    tip,
    // On paper the tip stands above the total, and is part of it.
    total: sale.total + tip,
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
  // The receipt's number is read out of the key, so it replaces the sale's own id on paper.
  const { key, receptorNombre } = getElectronicReceiptData(record);
  await printSaleReceipt(sale, organization, {
    customerName: receptorNombre,
    electronicInvoiceClave: key,
    id: consecutiveIn(key),
  });
}
