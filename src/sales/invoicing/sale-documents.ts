import type { InvoiceCustomer } from '../../session/e-invoices/e-invoice-records';
import { createInvoice, getSimplifiedRegime } from '../../session/e-invoices/e-invoice-service';
import type { InvoiceSale } from '../closed-sale';
import { createCreditNote } from './credit-note';
import { toCreditNoteId, toDocumentId } from './credit-note-id';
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

type Annulment = { isForNewInvoice: boolean };

/** A sale whose credit note has no known id is annulled all the same. */
const invoiceIdAfter = ({ isForNewInvoice }: Annulment) =>
  isForNewInvoice ? () => null : (creditNoteId = '') => toCreditNoteId(creditNoteId);

/** Annuls the document of a sale. Where a new invoice follows, the sale has none until then. */
export const annulDocument = (
  sale: { id: string; invoiceId: string },
  { takesOver, ...annulment }: Attempt & Annulment,
) =>
  issueOnce({
    sale,
    takesOver,
    send: () => createCreditNote(toDocumentId(sale.invoiceId)),
    toInvoiceId: invoiceIdAfter(annulment),
  });

/** Somebody has found the credit note whose answer was lost. */
export const acceptCreditNote = (sale: { id: string; invoiceId: string }, annulment: Annulment) =>
  issueOnce({
    sale,
    takesOver: true,
    send: async () => ({ success: true, data: {} }),
    toInvoiceId: invoiceIdAfter(annulment),
  });
