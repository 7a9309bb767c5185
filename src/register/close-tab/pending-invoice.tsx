import { hasPrinterForDuty } from '../../printing/printers/printers-here';
import { useTabPrinting } from '../../printing/use-tab-printing';
import { consecutiveIn } from '../../sales/invoicing/electronic-receipt';
import { InvoiceForm } from '../../sales/invoicing/invoice-form';
import type { IssuedInvoice } from '../../sales/invoicing/use-sales-invoice-actions';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** For whom the invoice of the tab is that was just paid. Left alone, the sale simply has none yet. */
export function PendingInvoice() {
  const sale = useTabsUIStore((state) => state.pendingSaleForInvoice);
  const { generateTabInvoice } = useTabPrinting();
  if (!sale) return null;

  const finish = () => {
    const { setPendingInvoiceReceipt, clearPendingSaleForInvoice } = useTabsUIStore.getState();
    setPendingInvoiceReceipt(null);
    clearPendingSaleForInvoice();
  };
  const printReceipt = ({ key, consecutive, customerName }: IssuedInvoice) => {
    const receipt = useTabsUIStore.getState().pendingInvoiceReceipt;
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
  return (
    <InvoiceForm
      key={sale.id}
      sale={sale}
      onInvoiceIssued={printReceipt}
      onInvoiceCreated={(invoiceId) => {
        const { pendingSaleForInvoice, setPendingSaleForInvoice } = useTabsUIStore.getState();
        if (pendingSaleForInvoice)
          setPendingSaleForInvoice({ ...pendingSaleForInvoice, invoiceId });
      }}
      onClose={finish}
    />
  );
}
