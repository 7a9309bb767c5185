import type { InvoiceCustomer } from '../../session/e-invoices/e-invoice-records';
import { createInvoice, getSimplifiedRegime } from '../../session/e-invoices/e-invoice-service';
import type { InvoiceSale } from '../closed-sale';
import { createCreditNote } from './credit-note';
import { CREDIT_NOTE_PREFIX, toCreditNoteId, toDocumentId } from './credit-note-id';
import { buildElectronicInvoicePayload, invoiceCurrencyOf } from './invoice-payload';
import { issueOnce } from './issue-once';

type Attempt = { takesOver?: boolean };

/** Issues the invoice of a sale for a named customer. */
export async function issueInvoice(
  sale: InvoiceSale,
  customer: InvoiceCustomer,
  { takesOver, currency, medioPago }: Attempt & { currency?: string; medioPago?: string },
) {
  // Asked first: when the service is down, it is known that nothing was sent.
  const isSimplifiedRegime = await getSimplifiedRegime();
  const payload = buildElectronicInvoicePayload(sale, customer, invoiceCurrencyOf(currency), {
    isSimplifiedRegime,
    medioPago,
  });
  return issueOnce({ sale, takesOver, send: () => createInvoice(payload) });
}

/** Annuls the document of a sale. Where a new invoice follows, the sale has none until then. */
export const annulDocument = (
  sale: { id: string; invoiceId: string },
  { takesOver, isForNewInvoice }: Attempt & { isForNewInvoice: boolean },
) =>
  issueOnce({
    sale,
    takesOver,
    send: () => createCreditNote(toDocumentId(sale.invoiceId)),
    toInvoiceId: isForNewInvoice ? () => null : toCreditNoteId,
  });

/** Somebody has found the credit note whose answer was lost: it annuls the sale without its id. */
export const acceptCreditNote = (
  sale: { id: string; invoiceId: string },
  { isForNewInvoice }: { isForNewInvoice: boolean },
) =>
  issueOnce({
    sale,
    takesOver: true,
    send: async () => ({ success: true, data: { invoice_id: 'found by hand' } }),
    toInvoiceId: () => (isForNewInvoice ? null : CREDIT_NOTE_PREFIX),
  });
