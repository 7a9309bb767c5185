import { documentAttemptsService } from '../sales/invoicing/document-attempts-service';
import { buildElectronicTicketPayload } from '../sales/invoicing/invoice-payload';
import { issueOnce } from '../sales/invoicing/issue-once';
import { createInvoice, getSimplifiedRegime } from '../session/e-invoices/e-invoice-service';
import { HaciendaRefusal } from '../session/e-invoices/hacienda-client';
import { changePosOutboxEntry, findPosOutboxEntry } from './outbox';
import { type CreateElectronicTicketVariables, posOutboxEntryId } from './writes';

/**
 * Issues the ticket of a sale, after the sale is recorded, and gives its id; null when none is due or the
 * service refuses it. A ticket that may have been issued is never sent again.
 */
export async function issueElectronicTicket(ticket: CreateElectronicTicketVariables) {
  const { saleId } = ticket;
  const id = posOutboxEntryId({ kind: 'createElectronicTicket', variables: ticket });
  const entry = findPosOutboxEntry(id);
  if (entry?.invoiceId) {
    await documentAttemptsService.finish(saleId, entry.invoiceId);
    return entry.invoiceId;
  }
  const mayBeIssued = () =>
    new Error(`The electronic ticket of sale ${saleId} may have been issued already`);
  if (entry?.isHandedOver) throw mayBeIssued();
  if (!(await isTicketDue())) return null;

  const { items, tabDiscount, serviceCharge, serviceChargeRate, tip } = ticket;
  const bill = { items, discount: tabDiscount, serviceCharge, serviceChargeRate, tip };
  const payload = buildElectronicTicketPayload(
    bill,
    ticket.currency,
    ticket.defaultPaymentMethodId,
  );
  const result = await issueOnce({
    sale: { id: saleId },
    name: 'ticket',
    attemptId: saleId,
    send: async () => {
      await changePosOutboxEntry(id, { isHandedOver: true });
      return createInvoice(payload);
    },
    keepId: (invoiceId) => changePosOutboxEntry(id, { invoiceId }),
  });
  if (result.isIssued) return result.invoiceId ?? null;
  switch (result.reason) {
    case 'other document':
      return result.invoiceId;
    case 'refused':
      // Support has been told; the sale can still get an invoice.
      console.warn('Failed to create electronic ticket:', result.message);
      return null;
    case 'not recorded':
      throw new Error(`Sale row not found for electronic ticket (${saleId})`);
    case 'unclear':
      throw mayBeIssued();
  }
}

/** Also finds out whether the service can be reached: as long as it can't, the ticket waits. */
async function isTicketDue() {
  try {
    return !(await getSimplifiedRegime());
  } catch (error) {
    if (!(error instanceof HaciendaRefusal) || error.status >= 500) throw error;
    console.warn('Failed to create electronic ticket:', error.message);
    return false;
  }
}
