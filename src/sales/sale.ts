import type { Product, ProductCategory } from '../catalog/products/product';
import type { PaymentMethod } from '../tabs/payments/payment-method';
import type { TabItem } from '../tabs/tab';

/** How a tab was paid. */
export type Sale = {
  id: string;
  tabId: string;
  customerName: string;
  organizationId: string;
  items: SaleItem[];
  subtotal: number;
  /** Percent. */
  discount: number;
  serviceCharge?: number;
  serviceChargeRate?: number;
  iva?: number;
  ivaRate?: number;
  tip?: number;
  /** Without the tip. */
  total: number;
  paymentMethods: SalePayment[];
  totalDollarsReceived?: number;
  /** The day that it counts for follows from this: after a close-out it lies ahead. */
  saleDate: Date;
  /** When the money came in. */
  soldAt: Date;
  soldBy?: string;
  soldBySimpleUserId?: string;
  soldByName?: string;
  soldBySimpleUser: { id: string; username: string } | null;
  soldByProfile: { id: string; full_name: string } | null;
  sinpePhotoUrl?: string;
  cardLastFourDigits?: string;
  invoiceId?: string;
  /** Whether it should have an electronic document. */
  needsDocument: boolean;
  /** Whether one was sent whose answer has not come. */
  isDocumentUnclear: boolean;
};

export type SaleItem = Omit<TabItem, 'product'> & {
  product: Pick<
    Product,
    'id' | 'name' | 'category' | 'categoryId' | 'price' | 'cost' | 'stock' | 'organizationId'
  > & {
    productCategory: Pick<
      ProductCategory,
      'name' | 'cabysCode' | 'cabysTax' | 'activityCode'
    > | null;
  };
};

export type SalePayment = {
  id: string;
  paymentMethod: PaymentMethod;
  /** In dollars when the method is the dollar one. */
  amount: number;
};

/** The stored payments, in the order they were taken; dollars handed over come last. */
export type SalePaymentMethodsJson = (
  | { methodId: string; amount: number }
  | { totalDollarsReceived: number }
)[];
