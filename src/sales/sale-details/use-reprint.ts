import { useTranslator } from '../../i18n/language-context';
import { errorMessage } from '../../platform/failures';
import { explainPrintFailure } from '../../printing/explain-print-failure';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import { printSaleReceipt } from '../invoicing/sale-receipt';
import type { Sale } from '../sale';

export function useReprint(sale: Sale) {
  const translator = useTranslator();
  const { currentOrganization: organization } = useOrganizationContext();
  const { isProcessing, handleAction } = useProcessingGuard();

  const reprint = async () => {
    if (!organization) return;
    try {
      await printSaleReceipt(sale, organization);
      notify.success(translator('Invoices.paymentReceiptSentToPrinter'));
    } catch (error) {
      console.error('Error printing sale receipt:', errorMessage(error));
      explainPrintFailure(error, sale.customerName, translator);
    }
  };

  return { isPrinting: isProcessing, reprint: () => handleAction(reprint) };
}
