import type { PaymentMethod } from '../../tabs/payments/payment-method';
import {
  dollarsToLocal,
  isDollarPaymentMethod,
  localToDollars,
} from '../../tabs/payments/payments';
import type { SalePayment, SalePaymentMethodsJson } from '../sale';

/** The payments with one of them moved to another method; nothing when that changes nothing. */
export function reassignSalePaymentMethod(
  payments: SalePayment[],
  paymentMethods: PaymentMethod[],
  paymentId: string,
  methodId: string,
  exchangeRate: number,
): SalePayment[] | undefined {
  const payment = payments.find(({ id }) => id === paymentId);
  const paymentMethod = paymentMethods.find(({ id }) => id === methodId);
  if (!payment || !paymentMethod || payment.paymentMethod.id === methodId) return undefined;

  const wasInDollars = isDollarPaymentMethod(payment.paymentMethod);
  const isInDollars = isDollarPaymentMethod(paymentMethod);
  let { amount } = payment;
  if (wasInDollars && !isInDollars) amount = dollarsToLocal(amount, exchangeRate);
  if (!wasInDollars && isInDollars) amount = localToDollars(amount, exchangeRate);
  return payments.map((each) => (each === payment ? { ...payment, paymentMethod, amount } : each));
}

/** The dollars handed over belong to the count of the drawer for as long as any were paid with. */
export function toStoredPayments(
  payments: SalePayment[],
  totalDollarsReceived?: number,
): SalePaymentMethodsJson {
  const hasDollars = payments.some(({ paymentMethod }) => isDollarPaymentMethod(paymentMethod));
  return [
    ...payments.map(({ paymentMethod, amount }) => ({ methodId: paymentMethod.id, amount })),
    ...(hasDollars && totalDollarsReceived ? [{ totalDollarsReceived }] : []),
  ];
}
