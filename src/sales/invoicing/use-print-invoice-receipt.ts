/*
 * Prints a sale's receipt with its electronic key for a screen, and tells whether that worked. The
 * print runs inside the processing guard, which also supplies isPrinting.
 */
import { useTranslator } from '../../i18n/language-context';
import { errorMessage } from '../../platform/failures';
import type { InvoiceRecord } from '../../session/e-invoices/e-invoice-records';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import type { Sale } from '../sale';
import { printElectronicInvoiceReceipt } from './sale-receipt';

/** Prints the receipt with the key of the sale's invoice. */
export function usePrintInvoiceReceipt(sale: Sale, record: InvoiceRecord | undefined) {
  const translator = useTranslator();
  const { currentOrganization: organization } = useOrganizationContext();
  const { isProcessing, handleAction } = useProcessingGuard();

  const print = async () => {
    // The organization and the record may still be undefined while they load; then nothing is
    // printed and nothing is said.
    if (!organization || !record) return;
    try {
      await printElectronicInvoiceReceipt(sale, organization, record);
      notify.success(translator('Invoices.electronicInvoiceReceiptSentToPrinter'));
    } catch (error) {
      // The details go to the console, and whoever prints sees only a general message.
      console.error('Error printing electronic invoice receipt:', errorMessage(error));
      notify.error(translator('Invoices.electronicInvoiceReceiptPrintFailed'));
    }
  };

  return { isPrinting: isProcessing, print: () => handleAction(print) };
}
