import type { PaymentMethod } from '../../tabs/payments/payment-method';
import type { Sale, SaleItem } from '../sale';

export const method = (name: string, defaultPaymentMethodId?: number): PaymentMethod => ({
  id: name,
  name,
  icon: '',
  isActive: true,
  createdAt: new Date(0),
  organizationId: 'soda',
  defaultPaymentMethodId,
});

export const colones = method('Colones', 2);
export const dollars = method('Dólares', 1);
export const staff = method('Personal', 6);

export const line = (name: string, values: Partial<SaleItem> = {}): SaleItem => ({
  id: name,
  productId: name,
  quantity: 1,
  unitPrice: 1000,
  discount: 0,
  product: {
    id: name,
    name,
    category: 'Platos',
    categoryId: 'platos',
    price: 1000,
    cost: 0,
    stock: 0,
    organizationId: 'soda',
    productCategory: null,
  },
  ...values,
});

export function sale(values: Partial<Sale> = {}): Sale {
  const { total = 1000, saleDate = new Date(2024, 4, 4, 20, 15) } = values;
  return {
    id: 'sale',
    tabId: 'tab',
    customerName: 'Ana',
    organizationId: 'soda',
    items: [],
    subtotal: total,
    discount: 0,
    total,
    paymentMethods: [{ id: 'payment', paymentMethod: colones, amount: total }],
    saleDate,
    soldAt: saleDate,
    soldBySimpleUser: null,
    soldByProfile: null,
    needsDocument: false,
    isDocumentUnclear: false,
    ...values,
  };
}
