import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import type { InvoiceRecord } from '../../session/e-invoices/e-invoice-records';
import { getInvoice } from '../../session/e-invoices/e-invoice-service';
import { toDocumentId } from '../invoicing/credit-note-id';

/** The document of a sale as the invoice service has it: the credit note of an annulled one. */
export function useInvoiceRecord(invoiceId = '') {
  const documentId = toDocumentId(invoiceId);
  return useQuery({
    queryKey: queryKeys.invoiceStatus(documentId),
    // Of a credit note whose answer was lost, nobody knows the id.
    queryFn: async (): Promise<InvoiceRecord> =>
      documentId ? getInvoice(documentId) : { type: 'NC' },
    enabled: invoiceId !== '',
    // The tax authority may accept or reject it at any moment, and no feed tells.
    staleTime: 0,
  });
}
