import {
  ChevronDown,
  FileMinus,
  FilePlus,
  FileText,
  Forward,
  Mail,
  Printer,
  Receipt,
} from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { InvoiceRecord } from '../../session/e-invoices/e-invoice-records';
import { openInvoicePdf } from '../../session/e-invoices/e-invoice-service';
import { useOrganizationContext } from '../../session/organization-context';
import { Button } from '../../ui/button';
import {
  afterMenu,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { notify } from '../../ui/notify';
import { Spinner } from '../../ui/spinner';
import type { Sale } from '../sale';
import { isCreditNoteId, toDocumentId } from './credit-note-id';
import { documentActionsOf } from './document-actions';
import { ForwardInvoiceEmailDialog } from './forward-invoice-email-dialog';
import { InvoiceForm } from './invoice-form';
import { isMedioPagoSupported } from './tax-codes';
import { useDocumentEmails } from './use-document-emails';
import { usePrintInvoiceReceipt } from './use-print-invoice-receipt';
import { useSalesInvoiceActions } from './use-sales-invoice-actions';

type InvoiceActionsMenuProps = {
  /** With the document that it has now. */
  sale: Sale;
  record: InvoiceRecord | undefined;
  onInvoiceCreated: (invoiceId: string) => void;
};

/** What can be done with the electronic document of a sale. */
export function InvoiceActionsMenu(props: InvoiceActionsMenuProps) {
  const { currentOrganization: organization } = useOrganizationContext();
  const [payment] = props.sale.paymentMethods;
  const canHaveDocument = isMedioPagoSupported(payment?.paymentMethod.defaultPaymentMethodId);
  return organization?.digitalInvoicesEnabled && canHaveDocument && <ActionsMenu {...props} />;
}

function ActionsMenu({ sale, record, onInvoiceCreated }: InvoiceActionsMenuProps) {
  const translator = useTranslator();
  const invoiceId = sale.invoiceId ?? '';
  const documentId = toDocumentId(invoiceId);
  const can = documentActionsOf(invoiceId, record);
  const { isProcessing, handleAction, createTicket, createCreditNote, ask, question } =
    useSalesInvoiceActions({
      sale,
      onInvoiceCreated,
    });
  const emails = useDocumentEmails(documentId);
  const receipt = usePrintInvoiceReceipt(sale, record);
  const [dialog, setDialog] = useState<'invoice' | 'forward'>();

  const annul = async (isForNewInvoice: boolean) => {
    let isAnnulled = false;
    await handleAction(async () => {
      isAnnulled = await createCreditNote(invoiceId, isForNewInvoice);
    });
    return isAnnulled;
  };
  const startInvoice = async () => {
    const hasDocument = invoiceId !== '' && !isCreditNoteId(invoiceId);
    if (hasDocument && !((await ask('replace')) && (await annul(true)))) return;
    setDialog('invoice');
  };
  const startCreditNote = async () => {
    if (await ask('annul')) await annul(false);
  };
  const openPdf = () =>
    openInvoicePdf(documentId).catch(() => notify.error(translator('Invoices.pdfOpenFailed')));

  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="outline" disabled={isProcessing}>
            {isProcessing && <Spinner />}
            {translator('Sales.invoicesActions')}
            <ChevronDown />
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          <DropdownMenuItem
            disabled={isProcessing || !can.canCreateInvoice}
            onSelect={afterMenu(startInvoice)}
          >
            <FilePlus />
            {translator('Invoices.createDigitalInvoice')}
          </DropdownMenuItem>
          {sale.needsDocument && invoiceId === '' && (
            <DropdownMenuItem
              disabled={isProcessing}
              onSelect={afterMenu(() => handleAction(createTicket))}
            >
              <Receipt />
              {translator('Invoices.createTicket')}
            </DropdownMenuItem>
          )}
          <DropdownMenuItem
            disabled={isProcessing || !can.canAnnul}
            onSelect={afterMenu(startCreditNote)}
          >
            <FileMinus />
            {translator('Sales.createCreditNote')}
          </DropdownMenuItem>
          {can.hasCustomer && can.isInvoice && (
            <DropdownMenuItem
              disabled={!can.canView || receipt.isPrinting || sale.paymentMethods.length === 0}
              onSelect={receipt.print}
            >
              {receipt.isPrinting ? <Spinner /> : <Printer />}
              {translator(
                receipt.isPrinting
                  ? 'Invoices.printingElectronicInvoiceReceipt'
                  : 'Invoices.printElectronicInvoiceReceipt',
              )}
            </DropdownMenuItem>
          )}
          {can.hasCustomer && (
            <>
              <DropdownMenuItem disabled={!can.canView} onSelect={openPdf}>
                <FileText />
                {translator('Invoices.viewPdf')}
              </DropdownMenuItem>
              <DropdownMenuItem
                disabled={!can.canMail || emails.isSending}
                onSelect={emails.resend}
              >
                {emails.isSending ? <Spinner /> : <Mail />}
                {translator(emails.isSending ? 'Invoices.sendingEmail' : 'Invoices.resendEmail')}
              </DropdownMenuItem>
            </>
          )}
          {can.hasCustomer && can.isInvoice && (
            <DropdownMenuItem
              disabled={!can.canMail || emails.isSending}
              onSelect={afterMenu(() => setDialog('forward'))}
            >
              <Forward />
              {translator('Invoices.forwardEmail')}
            </DropdownMenuItem>
          )}
        </DropdownMenuContent>
      </DropdownMenu>
      {question}
      {dialog === 'invoice' && (
        <InvoiceForm
          sale={sale}
          onInvoiceCreated={onInvoiceCreated}
          onClose={() => setDialog(undefined)}
        />
      )}
      {dialog === 'forward' && (
        <ForwardInvoiceEmailDialog
          isSubmitting={emails.isSending}
          onClose={() => setDialog(undefined)}
          onSubmit={(addresses) =>
            // Closed before the answer came, it may have made room for the other one.
            emails.forward(addresses, () =>
              setDialog((shown) => (shown === 'forward' ? undefined : shown)),
            )
          }
        />
      )}
    </>
  );
}
