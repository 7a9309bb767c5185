import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useTranslator } from '../../i18n/language-context';
import { hasPrinterForDuty } from '../../printing/printers/printers-here';
import { useTabPrinting } from '../../printing/use-tab-printing';
import { documentAttemptsService } from '../../sales/invoicing/document-attempts-service';
import { consecutiveIn } from '../../sales/invoicing/electronic-receipt';
import { InvoiceForm } from '../../sales/invoicing/invoice-form';
import type { IssuedInvoice } from '../../sales/invoicing/use-sales-invoice-actions';
import { notify } from '../../ui/notify';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** For whom the invoice of the tab is that was just paid. Left alone, the sale stands among those that lack one. */
export function PendingInvoice() {
  const sale = useTabsUIStore((state) => state.pendingSaleForInvoice);
  const { generateTabInvoice } = useTabPrinting();
  const translator = useTranslator();
  const cache = useQueryClient();
  if (!sale) return null;

  // An answer may come after this form was closed, while the next guest's is open.
  const isStillAsked = () => useTabsUIStore.getState().pendingSaleForInvoice?.id === sale.id;
  const close = (isIssued: boolean) => {
    if (!isStillAsked()) return;
    const { pendingInvoiceReceipt, setPendingInvoiceReceipt, clearPendingSaleForInvoice } =
      useTabsUIStore.getState();
    setPendingInvoiceReceipt(null);
    clearPendingSaleForInvoice();
    if (isIssued) return;

    const name = pendingInvoiceReceipt?.tab.customerName;
    notify.warning(translator('Invoices.documentMissing', { name }), {
      description: translator('Offline.notRecordedHint'),
    });
    documentAttemptsService.noteMissing(sale.id).then(
      () => cache.invalidateQueries({ queryKey: queryKeys.salesAll(sale.organizationId) }),
      () => {
        // The sale is listed as "Not recorded" all the same, two minutes after the payment.
      },
    );
  };
  const printReceipt = ({ key, consecutive, customerName }: IssuedInvoice) => {
    const receipt = isStillAsked() && useTabsUIStore.getState().pendingInvoiceReceipt;
    if (!receipt || !key || !hasPrinterForDuty('cashier')) return;
    const overrides = {
      electronicInvoiceClave: key,
      id: consecutive ?? consecutiveIn(key),
      customerName,
    };
    const { tab, paymentMethod, cashPaymentDetails } = receipt;
    void generateTabInvoice(
      tab,
      { forPreview: false, tip: sale.tip, overrides },
      paymentMethod,
      cashPaymentDetails,
    );
  };
  return <InvoiceForm key={sale.id} sale={sale} onInvoiceIssued={printReceipt} onClose={close} />;
}
