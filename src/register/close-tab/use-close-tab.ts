import { useDayClosedGuard } from '../../cash/opening/use-day-closed-guard';
import { roundMoney } from '../../catalog/amounts/prices';
import { useTranslator } from '../../i18n/language-context';
import { sendWrite } from '../../outbox/send-write';
import { useTabPrinting } from '../../printing/use-tab-printing';
import { useOrganizationContext } from '../../session/organization-context';
import { useCurrency } from '../../session/use-organization';
import { paymentRateOf, sumPaymentsInLocal } from '../../tabs/payments/payments';
import { usePaymentMethods } from '../../tabs/payments/use-payment-methods';
import type { Tab } from '../../tabs/tab';
import { notify } from '../../ui/notify';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useTabTotals } from '../workspace/use-tab-totals';
import { showChange } from './change-notice';
import { issueDocument, isTicketDue } from './issue-document';
import { newSaleOf } from './new-sale';
import { methodOf, type SettledRow } from './payment-rows';
import { cashDetailsOf, recordedPayments, toPaymentMethodsJson } from './recorded-payments';
import { smallestChange } from './remaining-amount-line';
import { useSeller } from './use-seller';

export type CloseTabOptions = {
  /** As handed over, with what goes back as change. */
  payments: SettledRow[];
  tip: number;
  /** Whether the guest wants an invoice in their name. */
  isInvoiceWanted: boolean;
  /** Whether to print the receipt. */
  print: boolean;
  /** Where the photo that proves a SINPE transfer is stored. */
  sinpePhotoUrl?: string;
};

/** Turns a tab into a sale. The tab leaves the screen at once; the sale reaches the backend by itself. */
export function useCloseTab() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const { formatAmount } = useCurrency();
  const isDayOpen = useDayClosedGuard();
  const { calculateTotals } = useTabTotals();
  const { paymentMethods } = usePaymentMethods();
  const findSeller = useSeller();
  const { generateTabInvoice } = useTabPrinting();

  /** Takes the tab as it was billed, with its discount and its charges. */
  const handleCloseTab = async (tab: Tab, options: CloseTabOptions) => {
    if (!currentOrganization) {
      console.error('Cannot close tab: no organization selected');
      return;
    }
    if (!(await isDayOpen())) return;

    const seller = await findSeller(tab);
    if (!seller) {
      console.error('Seller not found for tab', tab.id);
      notify.error(translator('Tabs.errorClosingTab'), {
        description: translator('Tabs.errorClosingTabDescription'),
        duration: 3_000,
      });
      return;
    }

    const { payments, tip } = options;
    const money = { methods: paymentMethods, rate: paymentRateOf(currentOrganization) };
    const totals = calculateTotals(tab);
    const bill = { total: roundMoney(totals.total), tip };
    const change = sumPaymentsInLocal(payments, money.methods, money.rate) - bill.total - tip;
    const recorded = recordedPayments(payments, bill, money);
    const [first] = recorded;
    const paymentMethod = first && methodOf(first, money);
    const { isInvoiceWanted } = options;
    const sale = newSaleOf(tab, {
      totals,
      tip,
      paymentMethodsJson: toPaymentMethodsJson(recorded, payments, money),
      sinpePhotoUrl: options.sinpePhotoUrl,
      seller,
      needsDocument: isInvoiceWanted || isTicketDue(tab, currentOrganization, paymentMethod),
    });
    sendWrite('recordSaleAndCloseTab', sale).catch(() => {
      // It stays on the device with all its data, and on the screen until somebody decides.
      notify.error(translator('Tabs.errorClosingTab'), { description: tab.customerName });
    });

    if (paymentMethod) {
      const cashPaymentDetails = cashDetailsOf(payments, bill, money);
      if (options.print) {
        void generateTabInvoice(tab, { forPreview: false, tip }, paymentMethod, cashPaymentDetails);
      }
      issueDocument(
        { sale, tab, paymentMethod, cashPaymentDetails },
        { organization: currentOrganization, isInvoiceWanted },
        translator,
      );
    }
    useTabsUIStore.getState().closeTabSelection();
    if (change >= smallestChange(currentOrganization.currency)) {
      showChange(`${translator('Tabs.change')} ${formatAmount(change)}`, tab.customerName);
    }
  };

  return { handleCloseTab };
}
