import { useState } from 'react';
import { useTranslator } from '../i18n/language-context';
import { useOrganizationContext } from '../session/organization-context';
import { useAuth } from '../session/use-auth';
import type { DispatchPrintTab } from '../tabs/dispatch/dispatch-print';
import type { PaymentMethod } from '../tabs/payments/payment-method';
import type { CashPaymentDetails } from '../tabs/payments/payments';
import type { Tab } from '../tabs/tab';
import { getTabServerName } from '../tabs/tab-server';
import { notify } from '../ui/notify';
import { type DispatchVariant, printers, type TabReceipt } from './print-seam';

type ReceiptOptions = Pick<TabReceipt, 'overrides'> & { forPreview: boolean };

/**
 * Prints for the register. Nothing that was written depends on it: what does not print is told to
 * whoever operates, and no caller has to wait or to catch anything.
 */
export function useTabPrinting() {
  const translator = useTranslator();
  const { currentOrganization: organization } = useOrganizationContext();
  const { profile, activeOperator } = useAuth();
  const [isGenerating, setIsGenerating] = useState(false);

  // Above the page: below, it would cover the button to pay.
  const complain = (title: string, description?: string) => notify.error(title, { description });

  /** For what somebody asks for by hand: what prints it, or a message that nothing does. */
  const requirePrinter = () => {
    if (!printers) complain(translator('printer.error.notSetUp'));
    return printers;
  };

  const print = async (what: string, job: () => Promise<void>) => {
    setIsGenerating(true);
    try {
      await job();
    } catch (error) {
      console.error(`Error generating ${what}:`, error);
      const isStationOffline = error instanceof Error && error.name === 'PrintStationOffline';
      const reason = isStationOffline ? 'stationOffline' : 'savedButNotPrinted';
      complain(
        translator(`printer.error.${reason}`),
        translator(`printer.error.${reason}Description`),
      );
    } finally {
      setIsGenerating(false);
    }
  };

  // Without a printer the kitchen reads its board, so an order says nothing.
  const dispatch = async (order: DispatchPrintTab, variant: DispatchVariant) => {
    if (!printers) return;
    const { printDispatch } = printers;
    await print(`dispatch ${variant}`, async () => {
      if (!organization) throw new Error('No organization selected');
      await printDispatch(order, organization, variant);
    });
  };

  return {
    isGenerating,
    requirePrinter,
    generateTabInvoice: async (
      tab: Tab,
      options: ReceiptOptions,
      paymentMethod?: PaymentMethod,
      cashPaymentDetails?: CashPaymentDetails,
    ) => {
      if (!organization) {
        complain(translator('Global.error'), translator('Tabs.organizationError'));
        return;
      }
      const printer = requirePrinter();
      if (!printer) return;
      const serverName = getTabServerName(tab, { profile, activeOperator });
      await print('tab invoice', () =>
        printer.printReceipt({
          ...options,
          tab: { ...tab, serverName },
          organization,
          paymentMethod,
          cashPaymentDetails,
          settings: {
            language: organization.settings.invoiceLanguage ?? 'es',
            currency: organization.currency || 'USD',
          },
        }),
      );
    },
    generateDispatchOrder: (order: DispatchPrintTab) => dispatch(order, 'order'),
    generateDispatchCancellation: (order: DispatchPrintTab) => dispatch(order, 'cancellation'),
  };
}
