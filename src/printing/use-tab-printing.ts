/*
 * Offers the register's printing functions, for invoices and for dispatch orders, reprints and
 * cancellations. Each builds its document inside a job given to `print`, which sets `isGenerating`
 * around it and turns an error into an explanation for the operator and `false`. Dispatch goes
 * from `ticketsOf` through `toTickets` to `printTickets`, while an invoice is created from the tab
 * and then printed.
 */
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
import type { DispatchVariant } from './documents/dispatch-ticket';
import type { InvoicePrintData } from './documents/tab-check';
import { explainPrintFailure } from './explain-print-failure';
import { printTickets, toReprint, toTickets } from './orders/print-tickets';
import { ticketsOf } from './orders/tickets-of';
import { createInvoiceFromTab } from './receipts/create-invoice';
import { printInvoice } from './receipts/print-invoice';

type ReceiptOptions = {
  forPreview: boolean;
  tip?: number;
  /** Known only later, as the number and the key of its electronic invoice. */
  overrides?: Partial<InvoicePrintData>;
};

/**
 * Prints for the register. Nothing that was written depends on it: what does not print is told to
 * whoever operates, and no caller has to wait or to catch anything.
 */
export function useTabPrinting() {
  const translator = useTranslator();
  const { currentOrganization: organization } = useOrganizationContext();
  const { profile, activeOperator } = useAuth();
  const [isGenerating, setIsGenerating] = useState(false);

  /** Whether it came out. */
  const print = async (what: string, name: string, job: () => Promise<boolean>) => {
    setIsGenerating(true);
    try {
      // The `await` is needed: a bare `return job()` would let a rejection pass the catch and
      // would clear `isGenerating` before the printing ended.
      return await job();
    } catch (error) {
      console.error(`Error generating ${what}:`, error);
      explainPrintFailure(error, name, translator);
      return false;
    } finally {
      setIsGenerating(false);
    }
  };

  const dispatch = (order: DispatchPrintTab, variant: DispatchVariant, isReprint = false) =>
    print(`dispatch ${variant}`, order.customerName, async () => {
      // Thrown inside the job, so a missing organization is explained in the same way as a printer
      // failure.
      if (!organization) throw new Error('No organization selected');
      const papers = ticketsOf(order, organization, variant);
      // Marks each paper before they become tickets, so an order that gives two papers has the
      // mark on both.
      const marked = isReprint ? papers.map(toReprint) : papers;
      return printTickets(toTickets(marked, order.customerName), translator);
    });

  return {
    isGenerating,
    // Resolves to nothing whether or not paper came out, unlike the dispatch functions, which pass
    // on the boolean from `print`.
    generateTabInvoice: async (
      tab: Tab,
      { forPreview, tip, overrides }: ReceiptOptions,
      paymentMethod?: PaymentMethod,
      cashPaymentDetails?: CashPaymentDetails,
    ) => {
      // Checked before `print`, so this case has its own message and `isGenerating` stays false.
      if (!organization) {
        const description = translator('Tabs.organizationError');
        notify.error(translator('Global.error'), { description });
        return;
      }
      const serverName = getTabServerName(tab, { profile, activeOperator });
      await print('tab invoice', tab.customerName, async () => {
        const payment = { forPreview, tip, paymentMethod, cashPaymentDetails };
        // The server name goes into a copy, which leaves the caller's tab as it was.
        const invoice = await createInvoiceFromTab({ ...tab, serverName }, organization, payment);
        // The overrides are spread last and replace what was computed from the tab; without
        // overrides the spread adds nothing. A missing or empty currency becomes 'USD', while
        // 'CRC' stays as it is.
        await printInvoice({ ...invoice, ...overrides }, organization.currency || 'USD');
        return true;
      });
    },
    generateDispatchOrder: (order: DispatchPrintTab) => dispatch(order, 'order'),
    /** Marked, as the kitchen may have it already. */
    generateDispatchReprint: (order: DispatchPrintTab) => dispatch(order, 'order', true),
    // Uses the same path as an order, with the variant passed to `ticketsOf` and no reprint mark.
    generateDispatchCancellation: (order: DispatchPrintTab) => dispatch(order, 'cancellation'),
  };
}
