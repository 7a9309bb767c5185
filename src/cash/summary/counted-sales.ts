import { isCreditNoteId } from '../../sales/invoicing/credit-note-id';
import { businessDayOf } from '../../sales/reports/sales-range';
import type { Sale, SalePayment } from '../../sales/sale';
import {
  getPaymentMethodDisplayName,
  PAYMENT_METHOD_CARD,
  PAYMENT_METHOD_STAFF,
} from '../../tabs/payments/payment-method';
import { isCashMethod } from '../../tabs/payments/payments';

/** A sale whose document was annulled brought no money. */
export const isSaleOnBusinessDate = (date: string) => (sale: Sale) =>
  !isCreditNoteId(sale.invoiceId) && businessDayOf(sale) === date;

/** The end belongs to the next shift. */
export const isSaleBetween = (start: Date, end: Date) => (sale: Sale) =>
  !isCreditNoteId(sale.invoiceId) && sale.soldAt >= start && sale.soldAt < end;

export const isCashPayment = ({ paymentMethod }: SalePayment) => isCashMethod(paymentMethod);

export const isCardPayment = ({ paymentMethod }: SalePayment) =>
  paymentMethod.defaultPaymentMethodId === PAYMENT_METHOD_CARD;

/** Money that is neither in the drawer nor on the terminal. */
export type ReferencePayment = { name: string; amount: number; excludedFromRevenue: boolean };

export function groupReferencePayments(sales: readonly Sale[]): ReferencePayment[] {
  const groups = new Map<string, ReferencePayment>();
  const payments = sales.flatMap(({ paymentMethods }) => paymentMethods);
  for (const payment of payments) {
    const { paymentMethod, amount } = payment;
    if (isCashPayment(payment) || isCardPayment(payment) || !(amount > 0)) continue;
    const name = getPaymentMethodDisplayName(paymentMethod);
    const key = paymentMethod.id || name;
    const excludedFromRevenue = paymentMethod.defaultPaymentMethodId === PAYMENT_METHOD_STAFF;
    const known = groups.get(key) ?? { name, amount: 0, excludedFromRevenue };
    groups.set(key, { ...known, amount: known.amount + amount });
  }
  return [...groups.values()];
}
