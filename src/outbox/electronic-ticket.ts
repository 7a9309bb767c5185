import { getBackendClient } from '../data/tenant-service';
import { salesService } from '../sales/sales-service';
import { changePosOutboxEntry, findPosOutboxEntry } from './outbox';
import { type CreateElectronicTicketVariables, posOutboxEntryId } from './writes';

/** Sends a ticket to the tax authority and gives its invoice id, or null when none is due. */
export type TicketIssuer = (ticket: CreateElectronicTicketVariables) => Promise<string | null>;

let issueTicket: TicketIssuer = async () => {
  throw new Error('Electronic invoicing is not connected');
};

/** Invoicing lives in a higher layer; the start of the program names it here. */
export function registerTicketIssuer(issuer: TicketIssuer) {
  issueTicket = issuer;
}

/** Runs after its sale is recorded. A ticket that may have been issued is never sent again. */
export async function issueElectronicTicket(ticket: CreateElectronicTicketVariables) {
  const { data: sale } = await getBackendClient()
    .from('sales')
    .select('id, invoice_id')
    .eq('id', ticket.saleId)
    .maybeSingle()
    .throwOnError();
  if (!sale) throw new Error(`Sale row not found for electronic ticket (${ticket.saleId})`);
  if (sale.invoice_id) return sale.invoice_id;

  const id = posOutboxEntryId({ kind: 'createElectronicTicket', variables: ticket });
  const entry = findPosOutboxEntry(id);
  if (entry?.isHandedOver && !entry.invoiceId) {
    throw new Error(`The electronic ticket of sale ${ticket.saleId} may have been issued already`);
  }
  await changePosOutboxEntry(id, { isHandedOver: true });
  const invoiceId = entry?.invoiceId ?? (await issueTicket(ticket));
  if (!invoiceId) return null;
  // The connection may be lost before the sale has it.
  await changePosOutboxEntry(id, { invoiceId });
  await salesService.updateSaleInvoiceId(ticket.saleId, invoiceId);
  return invoiceId;
}
