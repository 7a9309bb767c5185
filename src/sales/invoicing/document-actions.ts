import type { InvoiceRecord } from '../../session/e-invoices/e-invoice-records';
import { isCreditNoteId } from './credit-note-id';

/** What may be done with the document of a sale. `record` is missing until the service has answered. */
export function documentActionsOf(invoiceId: string, record?: InvoiceRecord) {
  const status = record?.status?.toLowerCase();
  const isAnnulled = isCreditNoteId(invoiceId);
  const isInvoice = record?.type === 'FE';
  const isPending = status === 'pendiente';
  const isAccepted = status === 'aceptada';
  return {
    canCreateInvoice: !isPending,
    canAnnul: invoiceId !== '' && !isAnnulled && !isPending,
    isInvoice,
    /** A ticket is nobody's: there is no mail to send, and nothing to print again. */
    hasCustomer: invoiceId !== '' && (isInvoice || isAnnulled || record?.type === 'NC'),
    canView: isAccepted || (Boolean(record?.key?.trim()) && (isPending || status === 'procesando')),
    canMail: isAccepted,
  };
}
