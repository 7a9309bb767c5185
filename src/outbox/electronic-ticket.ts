import { documentAttemptsService } from '../sales/invoicing/document-attempts-service';
import { warnOfSecondDocument } from '../sales/invoicing/issue-once';
import { issueTicket } from '../sales/invoicing/sale-documents';
import { salesService } from '../sales/sales-service';
import { changePosOutboxEntry, findPosOutboxEntry } from './outbox';
import { type CreateElectronicTicketVariables, posOutboxEntryId } from './writes';

/**
 * Issues the ticket of a sale, after the sale is recorded, and gives its id. Fails, and is tried again,
 * only while nothing was sent. Whatever else goes wrong is no longer this device's affair: the sale then
 * stands among those that lack their document, on every register, until somebody has seen to it.
 */
export async function issueElectronicTicket(ticket: CreateElectronicTicketVariables) {
  const { saleId, organizationId, currency } = ticket;
  const id = posOutboxEntryId({ kind: 'createElectronicTicket', variables: ticket });
  const entry = findPosOutboxEntry(id);
  if (entry?.invoiceId) {
    const current = await documentAttemptsService.finish(saleId, entry.invoiceId);
    if (current !== entry.invoiceId) warnOfSecondDocument(entry.invoiceId);
    return current;
  }
  const leaveToPeople = async (reason?: string) => {
    console.warn('Failed to create electronic ticket:', reason);
    await documentAttemptsService.noteMissing(saleId);
    return null;
  };
  if (entry?.isHandedOver) return leaveToPeople('It was sent before, and no answer came');

  const sale = await salesService.getSale(organizationId, saleId);
  if (!sale) throw new Error(`Sale row not found for electronic ticket (${saleId})`);
  if (sale.invoiceId) return sale.invoiceId;
  const result = await issueTicket(sale, {
    currency,
    attemptId: saleId,
    onSend: () => changePosOutboxEntry(id, { isHandedOver: true }),
    keepId: (invoiceId) => changePosOutboxEntry(id, { invoiceId }),
  });
  if (result.isIssued) return result.invoiceId ?? leaveToPeople('The answer has no number');
  if (result.reason === 'none due') return null;
  if (result.reason === 'other document') return result.invoiceId;
  return leaveToPeople('message' in result ? result.message : result.reason);
}
