import type { SalePaymentMethodsJson } from '../../sales/sale';
import type { CashPaymentDetails } from '../../tabs/payments/payments';
import {
  capPaymentsToTotal,
  isCashMethod,
  sumDollarPaymentAmounts,
  sumPaymentsInLocal,
} from '../../tabs/payments/payments';
import { isTipEligible, type Money, methodOf, type SettledRow } from './payment-rows';

/** The bill, in the organization's currency. */
type Bill = { total: number; tip: number };

/**
 * The payments of a sale: they add up to its total, without the tip and without the change. The tip
 * comes off the card that it was charged to; taken off the cash, it would be missing in the drawer
 * every evening.
 */
export function recordedPayments(payments: SettledRow[], { total, tip }: Bill, money: Money) {
  if (total + tip === 0) return [];
  let tipLeft = tip;
  const withoutTip = payments
    .filter(({ amount }) => amount > 0)
    .map((payment) => {
      if (!isTipEligible(payment, money)) return payment;
      const share = Math.min(tipLeft, payment.amount);
      tipLeft -= share;
      return { ...payment, amount: payment.amount - share };
    });
  return capPaymentsToTotal(withoutTip, total, money.methods, money.rate);
}

/** As a sale stores them, with the dollars that were really handed over. */
export function toPaymentMethodsJson(
  recorded: SettledRow[],
  payments: SettledRow[],
  { methods }: Money,
): SalePaymentMethodsJson {
  const totalDollarsReceived = sumDollarPaymentAmounts(payments, methods);
  return [
    ...recorded.map(({ methodId, amount }) => ({ methodId, amount })),
    ...(totalDollarsReceived > 0 ? [{ totalDollarsReceived }] : []),
  ];
}

/** For the receipt, when the first payment is in cash. */
export function cashDetailsOf(
  payments: SettledRow[],
  { total, tip }: Bill,
  money: Money,
): CashPaymentDetails | undefined {
  const first = payments.find(({ amount }) => amount > 0);
  if (!first || !isCashMethod(methodOf(first, money))) return undefined;
  const amountReceived = sumPaymentsInLocal(payments, money.methods, money.rate);
  return { amountReceived, changeGiven: Math.max(0, amountReceived - total - tip) };
}
