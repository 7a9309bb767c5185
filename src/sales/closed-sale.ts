import type { PaymentMethod } from '../tabs/payments/payment-method';
import type { CashPaymentDetails } from '../tabs/payments/payments';
import type { Tab, TabItem } from '../tabs/tab';
import type { NewSale } from './record-sale-service';
import type { SaleItem } from './sale';

/** A receipt to print again once its electronic invoice has a key. */
export type PendingInvoiceReceipt = {
  /** With the discount it was closed with. */
  tab: Tab;
  paymentMethod: PaymentMethod;
  cashPaymentDetails?: CashPaymentDetails;
};

/** A sale on its way to the backend, with what its documents say. */
export type ClosedSale = PendingInvoiceReceipt & { sale: NewSale };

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
  /** None was charged where it is missing. */
  iva?: number;
  paymentMethods: { paymentMethod: Pick<PaymentMethod, 'defaultPaymentMethodId'> }[];
  saleDate: Date;
  invoiceId?: string;
};
