import type { Organization } from '../session/organization';
import type { DispatchPrintTab } from '../tabs/dispatch/dispatch-print';
import type { PaymentMethod } from '../tabs/payments/payment-method';
import type { CashPaymentDetails } from '../tabs/payments/payments';
import type { Tab } from '../tabs/tab';

/** A pre-bill, or the receipt of a tab that was paid. */
export type TabReceipt = {
  tab: Tab;
  organization: Organization;
  forPreview: boolean;
  paymentMethod?: PaymentMethod;
  cashPaymentDetails?: CashPaymentDetails;
  /** Known only later, as the number and the key of its electronic invoice. */
  overrides?: { id?: string; customerName?: string; electronicInvoiceClave?: string };
  settings: { language: 'es' | 'en'; currency: string };
};

/** What was ordered, or what the kitchen and the bar are to forget. */
export type DispatchVariant = 'order' | 'cancellation';

type Printers = {
  printReceipt: (receipt: TabReceipt) => Promise<void>;
  printDispatch: (
    order: DispatchPrintTab,
    organization: Organization,
    variant: DispatchVariant,
  ) => Promise<void>;
};

/** Printing is not built yet, and is connected here. Until then the register says so when asked. */
export const printers = null as Printers | null;
