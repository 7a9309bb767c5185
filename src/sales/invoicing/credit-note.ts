import { errorMessage } from '../../platform/failures';
import type { InvoicePayload, InvoiceRecord } from '../../session/e-invoices/e-invoice-records';
import {
  type CreateInvoiceResult,
  createInvoice,
  getInvoice,
} from '../../session/e-invoices/e-invoice-service';
import { REFERENCE_DOCUMENT_TYPES } from './tax-codes';

/** Repeats the document as it was sent: prices and taxes may have changed since. */
export function buildCreditNotePayload(record: InvoiceRecord): InvoicePayload {
  const { key, created_at, payload } = record;
  if (!key) throw new Error('missing-key');
  const tipo = REFERENCE_DOCUMENT_TYPES[record.type ?? ''];
  if (!tipo) throw new Error('invalid-type');
  if (!created_at || !payload) throw new Error('missing-reference-data');
  const { invoice_type: _type, reference_document: _reference, ...sent } = payload;
  return {
    ...sent,
    invoice_type: 'NC',
    reference_document: {
      tipo,
      clave: key,
      fecha_emision: created_at,
      codigo: '01',
      razon: 'Anulación de la factura',
    },
  };
}

/** Annuls an invoice, a ticket or a credit note. Never throws. */
export async function createCreditNote(invoiceId: string): Promise<CreateInvoiceResult> {
  let payload: InvoicePayload;
  try {
    payload = buildCreditNotePayload(await getInvoice(invoiceId));
  } catch (error) {
    const reason = errorMessage(error) || 'unknown-error';
    console.error('Error creating credit note:', reason);
    return { success: false, error: reason, isUnclear: false };
  }
  return createInvoice(payload);
}
