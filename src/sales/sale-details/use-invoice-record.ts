import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { getInvoice } from '../../session/e-invoices/e-invoice-service';
import { toDocumentId } from '../invoicing/credit-note-id';

/** The document of a sale as the invoice service has it: the credit note of an annulled one. */
export function useInvoiceRecord(invoiceId: string | undefined) {
  const documentId = toDocumentId(invoiceId ?? '');
  return useQuery({
    queryKey: queryKeys.invoiceStatus(documentId),
    queryFn: () => getInvoice(documentId),
    enabled: documentId !== '',
    // It changes from one moment to the next, without a word.
    staleTime: 0,
  });
}
