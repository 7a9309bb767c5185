import { roundMoney } from '../../catalog/amounts/prices';
import {
  PAYMENT_METHOD_COLONES,
  PAYMENT_METHOD_DOLLARS,
  type PaymentMethod,
} from './payment-method';

export type Payment = {
  methodId: string;
  /** In dollars when the method is the dollar one, else in the organization's currency. */
  amount: number;
};

/** Printed when cash was taken, in the organization's currency. */
export type CashPaymentDetails = { amountReceived: number; changeGiven: number };

type Method = Pick<PaymentMethod, 'id' | 'defaultPaymentMethodId'>;

/** Amounts closer than this are the same; binary fractions of a cent must not keep a tab open. */
export const PAYMENT_TOLERANCE = 0.01;

export const isWithinPaymentTolerance = (amount: number) => Math.abs(amount) <= PAYMENT_TOLERANCE;

export const snapToZero = (amount: number) => (isWithinPaymentTolerance(amount) ? 0 : amount);

export const isDollarPaymentMethod = (method?: Pick<PaymentMethod, 'defaultPaymentMethodId'>) =>
  method?.defaultPaymentMethodId === PAYMENT_METHOD_DOLLARS;

export const isCashMethod = (method?: Pick<PaymentMethod, 'defaultPaymentMethodId'>) =>
  isDollarPaymentMethod(method) || method?.defaultPaymentMethodId === PAYMENT_METHOD_COLONES;

/** Colones per dollar for payments. Where the bill itself is in dollars, nothing is converted. */
export const paymentRateOf = (
  organization?: { currency: string; exchangeRate: number } | null,
): number => (organization && organization.currency !== 'USD' ? organization.exchangeRate : 0);

/** Without a rate, a bill of ₡10,650 would ask for $10,650. */
export const lacksExchangeRate = (
  method: Pick<PaymentMethod, 'defaultPaymentMethodId'>,
  organization?: { currency: string; exchangeRate: number } | null,
) =>
  isDollarPaymentMethod(method) &&
  organization?.currency !== 'USD' &&
  !(paymentRateOf(organization) > 0);

export const dollarsToLocal = (amount: number, rate: number) => (rate > 0 ? amount * rate : amount);

export const localToDollars = (amount: number, rate: number) => (rate > 0 ? amount / rate : amount);

/** What a recorded payment counts for: whole cents, like the total of the sale that it pays. */
export const bookedAmount = (
  { paymentMethod, amount }: { paymentMethod: Omit<Method, 'id'>; amount: number },
  rate: number,
) => roundMoney(isDollarPaymentMethod(paymentMethod) ? dollarsToLocal(amount, rate) : amount);

const isInDollars = ({ methodId }: Payment, methods: readonly Method[]) =>
  isDollarPaymentMethod(methods.find(({ id }) => id === methodId));

/** Dollars leave parts of a cent, which no other payment of the bill can make up for. */
const inLocal = (payment: Payment, methods: readonly Method[], rate: number) =>
  isInDollars(payment, methods) ? roundMoney(dollarsToLocal(payment.amount, rate)) : payment.amount;

export const sumPaymentsInLocal = (
  payments: readonly Payment[],
  methods: readonly Method[],
  rate: number,
) => payments.reduce((sum, payment) => sum + inLocal(payment, methods, rate), 0);

/** The dollars that were handed over, in dollars. */
export const sumDollarPaymentAmounts = (payments: readonly Payment[], methods: readonly Method[]) =>
  payments.reduce(
    (sum, payment) => (isInDollars(payment, methods) ? sum + payment.amount : sum),
    0,
  );

/** False for a total of 0, which needs no payment at all. */
export const isFullyPaid = (
  payments: readonly Payment[],
  methods: readonly Method[],
  total: number,
  rate: number,
) =>
  total !== 0 &&
  payments.length > 0 &&
  total - sumPaymentsInLocal(payments, methods, rate) <= PAYMENT_TOLERANCE;

/**
 * What was paid, without the change. That is handed out in cash, so it comes off the cash, whichever
 * payment was entered last; taken off a card, the drawer would be short of it every evening.
 */
export function capPaymentsToTotal<Paid extends Payment>(
  payments: readonly Paid[],
  total: number,
  methods: readonly Method[],
  rate: number,
): Paid[] {
  const capped = [...payments];
  let change = sumPaymentsInLocal(payments, methods, rate) - total;
  const lastFirst = payments.toReversed();
  const isCash = ({ methodId }: Payment) => isCashMethod(methods.find(({ id }) => id === methodId));
  const cashFirst = lastFirst.toSorted((a, b) => Number(isCash(b)) - Number(isCash(a)));
  for (const payment of cashFirst) {
    if (change <= 0) break;
    const paid = inLocal(payment, methods, rate);
    const back = Math.min(paid, change);
    change -= back;
    const amount = isInDollars(payment, methods) ? localToDollars(paid - back, rate) : paid - back;
    capped[payments.indexOf(payment)] = { ...payment, amount };
  }
  return capped;
}

/** An amount as a guest with the other money in the wallet reads it. */
export function convertToOtherCurrency(amount: number, currency: string, rate: number) {
  if (!(rate > 0) || !Number.isFinite(amount)) return undefined;
  return currency === 'USD'
    ? { amount: amount * rate, currency: 'CRC' }
    : { amount: roundMoney(amount / rate), currency: 'USD' };
}
