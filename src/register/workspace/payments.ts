import type { PaymentMethod } from '../../pos/payment-method';
import type { SaleItem } from '../../pos/sale';
import type { Tab, TabItem } from '../../pos/tab';

/** One payment on the way to closing a tab. */
export type SelectedPayment = {
  methodId: string;
  /** In dollars when the method is the dollar one. */
  amount: number;
  instanceId: string;
  /** The kind of the method. */
  defaultPaymentMethodId?: number;
};

/** Printed when cash was taken, in the organization's currency. */
export type CashPaymentDetails = { amountReceived: number; changeGiven: number };

/** A receipt to print again once its electronic invoice has a key. */
export type PendingInvoiceReceipt = {
  /** With the discount it was closed with. */
  tab: Tab;
  paymentMethod: PaymentMethod;
  cashPaymentDetails?: CashPaymentDetails;
};

/** What an electronic invoice reads of a sale. */
export type InvoiceSale = {
  id: string;
  organizationId: string;
  items: (TabItem | SaleItem)[];
  /** Percent. */
  discount: number;
  serviceCharge?: number;
  serviceChargeRate?: number;
  tip?: number;
  paymentMethods: { paymentMethod: Pick<PaymentMethod, 'defaultPaymentMethodId'> }[];
  saleDate: Date;
  invoiceId?: string;
};
