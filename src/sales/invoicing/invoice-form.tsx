import type { InvoiceSale } from '../closed-sale';
import { ClientFormDialog } from '../customers/form/client-form-dialog';
import { useClients } from '../customers/use-clients';
import { type IssuedInvoice, useSalesInvoiceActions } from './use-sales-invoice-actions';

type InvoiceFormProps = {
  sale: InvoiceSale;
  onInvoiceCreated?: (invoiceId: string) => void;
  onInvoiceIssued?: (issued: IssuedInvoice) => void;
  onClose: (isIssued: boolean) => void;
};

/** Asks whom the invoice of a sale is for, and issues it. It stays open until there is one. */
export function InvoiceForm({ onClose, ...actions }: InvoiceFormProps) {
  const { clients } = useClients();
  const { isProcessing, handleAction, createInvoice, question } = useSalesInvoiceActions(actions);
  return (
    <>
      <ClientFormDialog
        purpose="invoice"
        existingClients={clients}
        isSubmitting={isProcessing}
        onClose={() => onClose(false)}
        onSubmit={(values) =>
          handleAction(async () => {
            if (await createInvoice(values)) onClose(true);
          })
        }
      />
      {question}
    </>
  );
}
