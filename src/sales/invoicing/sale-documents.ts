import type { InvoiceCustomer } from '../../session/e-invoices/e-invoice-records';
import {
  createInvoice,
  getInvoice,
  getSimplifiedRegime,
} from '../../session/e-invoices/e-invoice-service';
import { getHaciendaErrorMessage, HaciendaRefusal } from '../../session/e-invoices/hacienda-client';
import type { InvoiceSale } from '../closed-sale';
import { createCreditNote } from './credit-note';
import { toCreditNoteId, toDocumentId } from './credit-note-id';
import { documentAttemptsService } from './document-attempts-service';
import {
  buildElectronicInvoicePayload,
  buildElectronicTicketPayload,
  invoiceCurrencyOf,
} from './invoice-payload';
import { issueOnce } from './issue-once';

type Attempt = { takesOver?: boolean };

/** Asked first: when the service is down, or does not accept the key, it is known that nothing was sent. */
async function askRegime(): Promise<
  { isSimplifiedRegime: boolean } | { isIssued: false; reason: 'refused'; message: string }
> {
  try {
    return { isSimplifiedRegime: await getSimplifiedRegime() };
  } catch (error) {
    if (!(error instanceof HaciendaRefusal) || error.status >= 500) throw error;
    return { isIssued: false, reason: 'refused', message: getHaciendaErrorMessage(error) };
  }
}

/** Issues the invoice of a sale for a named customer. */
export async function issueInvoice(
  sale: InvoiceSale,
  customer: InvoiceCustomer,
  { takesOver, currency, medioPago }: Attempt & { currency?: string; medioPago?: string },
) {
  const regime = await askRegime();
  if ('reason' in regime) return regime;
  const payload = buildElectronicInvoicePayload(sale, customer, invoiceCurrencyOf(currency), {
    ...regime,
    medioPago,
  });
  return issueOnce({ sale, takesOver, send: () => createInvoice(payload) });
}

type TicketAttempt = Attempt & {
  currency?: string;
  attemptId?: string;
  /** Awaited before the ticket leaves the device. */
  onSend?: () => Promise<unknown>;
  keepId?: (invoiceId: string) => Promise<unknown>;
};

/** Issues the ticket of a sale, unless the service says that the company owes none. */
export async function issueTicket(
  sale: InvoiceSale,
  { currency, onSend, ...attempt }: TicketAttempt,
) {
  const regime = await askRegime();
  if ('reason' in regime) return regime;
  if (regime.isSimplifiedRegime) {
    await documentAttemptsService.noteNoneDue(sale.id);
    return { isIssued: false as const, reason: 'none due' as const };
  }
  const payload = buildElectronicTicketPayload(sale, invoiceCurrencyOf(currency));
  return issueOnce({
    ...attempt,
    sale,
    name: 'ticket',
    send: async () => {
      await onSend?.();
      return createInvoice(payload);
    },
  });
}

/** A number that was mistyped, or taken from the line above. */
export class DocumentOfOtherSale extends Error {
  constructor(readonly customerName: string) {
    super(`The document belongs to the sale of ${customerName}`);
  }
}

/** Somebody has found the ticket or the invoice whose answer was lost. */
export async function acceptDocument(sale: { id: string; invoiceId?: string }, documentId: string) {
  const { key } = await getInvoice(documentId);
  const other = await documentAttemptsService.findOtherSale(sale.id, documentId);
  if (other) throw new DocumentOfOtherSale(other.customer_name);
  return issueOnce({
    sale,
    takesOver: true,
    send: async () => ({ success: true, data: { invoice_id: documentId, key } }),
  });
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

/** It annuls something else, or is no credit note. */
export class OtherCreditNote extends Error {}

/** Somebody has found the credit note whose answer was lost. Its number is not needed. */
export async function acceptCreditNote(
  sale: { id: string; invoiceId: string },
  { creditNoteId, ...annulment }: Annulment & { creditNoteId?: string },
) {
  if (creditNoteId) {
    const { payload } = await getInvoice(creditNoteId);
    const { key } = await getInvoice(toDocumentId(sale.invoiceId));
    if (payload?.reference_document?.clave !== key) throw new OtherCreditNote();
  }
  return issueOnce({
    sale,
    takesOver: true,
    send: async () => ({ success: true, data: { invoice_id: creditNoteId } }),
    toInvoiceId: invoiceIdAfter(annulment),
  });
}
