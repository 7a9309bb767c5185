import { generateUuid } from '../../platform/uuid';
import {
  PAYMENT_METHOD_CARD,
  PAYMENT_METHOD_COLONES,
  PAYMENT_METHOD_DOLLARS,
  PAYMENT_METHOD_EXTERNAL_APP,
  PAYMENT_METHOD_SINPE_MOVIL,
  PAYMENT_METHOD_STAFF,
  PAYMENT_METHOD_TRANSFER,
  type PaymentMethod,
} from '../../tabs/payments/payment-method';
import {
  dollarsToLocal,
  isDollarPaymentMethod,
  localToDollars,
  type Payment,
  snapToZero,
  sumPaymentsInLocal,
} from '../../tabs/payments/payments';

/** One way of paying on the way to closing a tab. */
export type PaymentRow = {
  id: string;
  methodId: string;
  /** What was typed or counted, in the money of the method. Without it the row pays what is left. */
  entered?: number;
};

export type SettledRow = PaymentRow & Payment;

/** What guests can pay with, and what a dollar is worth. */
export type Money = { methods: readonly PaymentMethod[]; rate: number };

const newRow = (method: PaymentMethod): PaymentRow => ({ id: generateUuid(), methodId: method.id });

export const methodOf = ({ methodId }: { methodId: string }, { methods }: Money) =>
  methods.find(({ id }) => id === methodId);

export const isOfKind = (row: { methodId: string }, money: Money, ...kinds: number[]) =>
  kinds.includes(methodOf(row, money)?.defaultPaymentMethodId ?? 0);

export const isTipEligible = (row: { methodId: string }, money: Money) =>
  isOfKind(row, money, PAYMENT_METHOD_CARD, PAYMENT_METHOD_EXTERNAL_APP);

const toLocal = (amount: number, method: PaymentMethod | undefined, rate: number) =>
  isDollarPaymentMethod(method) ? dollarsToLocal(amount, rate) : amount;

const fromLocal = (amount: number, method: PaymentMethod | undefined, rate: number) =>
  isDollarPaymentMethod(method) ? localToDollars(amount, rate) : amount;

/** The commonest first, always in the same places: a cashier's thumb knows them. */
const ORDER = [
  PAYMENT_METHOD_COLONES,
  PAYMENT_METHOD_CARD,
  PAYMENT_METHOD_SINPE_MOVIL,
  PAYMENT_METHOD_DOLLARS,
  PAYMENT_METHOD_TRANSFER,
  PAYMENT_METHOD_EXTERNAL_APP,
  PAYMENT_METHOD_STAFF,
];

const placeOf = ({ defaultPaymentMethodId }: PaymentMethod) => {
  const place = ORDER.indexOf(defaultPaymentMethodId ?? 0);
  return place === -1 ? ORDER.length : place;
};

export const methodsToOffer = (methods: readonly PaymentMethod[]) =>
  methods
    .filter(({ isActive }) => isActive)
    .sort((a, b) => placeOf(a) - placeOf(b) || a.name.localeCompare(b.name));

/** Most guests pay by card. */
export function startingRows(methods: readonly PaymentMethod[]): PaymentRow[] {
  const card = methods.find((method) => method.defaultPaymentMethodId === PAYMENT_METHOD_CARD);
  const method = card ?? methods[0];
  return method ? [newRow(method)] : [];
}

/**
 * The amount of every row. The rows that nobody has put an amount into follow the bill: a tip or a
 * discount changes what the card is charged, never the notes that were counted.
 */
export function settle(rows: readonly PaymentRow[], total: number, money: Money) {
  const entered = rows.map((row) => ({ ...row, amount: row.entered ?? 0 }));
  let left = Math.max(0, total - sumPaymentsInLocal(entered, money.methods, money.rate));
  const payments = entered.map((row): SettledRow => {
    if (row.entered !== undefined) return row;
    const amount = fromLocal(left, methodOf(row, money), money.rate);
    left = 0;
    return { ...row, amount };
  });
  const paid = sumPaymentsInLocal(payments, money.methods, money.rate);
  /** Below 0 it is the change. */
  return { payments, remaining: snapToZero(total - paid) };
}

/** What is left for one row once the others have paid their part, in its own money. */
export function dueOf(
  row: SettledRow,
  payments: readonly SettledRow[],
  total: number,
  money: Money,
) {
  const others = payments.filter(({ id, entered }) => id !== row.id && entered !== undefined);
  const left = Math.max(0, total - sumPaymentsInLocal(others, money.methods, money.rate));
  return fromLocal(left, methodOf(row, money), money.rate);
}

const changeRow = (rows: readonly PaymentRow[], id: string, change: Partial<PaymentRow>) =>
  rows.map((row) => (row.id === id ? { ...row, ...change } : row));

/** An amount below 0 would pay one guest out of the money of another. */
export const enterAmount = (rows: readonly PaymentRow[], id: string, amount?: number) =>
  changeRow(rows, id, { entered: amount && Math.max(0, amount) });

export const addRow = (rows: readonly PaymentRow[], method: PaymentMethod) => [
  ...rows,
  newRow(method),
];

export const removeRow = (rows: readonly PaymentRow[], id: string) =>
  rows.filter((row) => row.id !== id);

/** A typed part of the bill stays. An amount above it was to get change, which a card doesn't give. */
export function changeMethod(
  rows: readonly PaymentRow[],
  id: string,
  method: PaymentMethod,
  total: number,
  money: Money,
) {
  const row = rows.find((candidate) => candidate.id === id);
  if (row?.entered === undefined) return changeRow(rows, id, { methodId: method.id });
  const amount = toLocal(row.entered, methodOf(row, money), money.rate);
  const entered = amount < total ? fromLocal(amount, method, money.rate) : undefined;
  return changeRow(rows, id, { methodId: method.id, entered });
}
