import { expect, test } from 'vitest';
import type { PaymentMethod } from '../../tabs/payments/payment-method';
import { bookedAmount } from '../../tabs/payments/payments';
import {
  changeMethod,
  dueOf,
  enterAmount,
  type PaymentRow,
  settle,
  startingRows,
} from './payment-rows';
import { cashDetailsOf, recordedPayments, toPaymentMethodsJson } from './recorded-payments';

const method = (id: string, defaultPaymentMethodId: number): PaymentMethod => ({
  id,
  name: id,
  icon: '',
  isActive: true,
  createdAt: new Date(0),
  organizationId: '',
  defaultPaymentMethodId,
});
const [dollars, colones, card] = [method('dollars', 1), method('colones', 2), method('card', 4)];
const money = { methods: [dollars, colones, card], rate: 500 };

/** Without an amount, a row pays what is left. */
const rows = (...all: [method: PaymentMethod, entered?: number][]): PaymentRow[] =>
  all.map(([{ id }, entered]) => ({ id, methodId: id, entered }));
const amounts = (payments: { methodId: string; amount: number }[]) =>
  payments.map(({ methodId, amount }) => [methodId, amount]);

test.each([
  ['the card is charged the tip', rows([card]), [['card', 11_000]], 0],
  [
    'notes that were counted stay',
    rows([colones, 5000], [card]),
    [
      ['colones', 5000],
      ['card', 6000],
    ],
    0,
  ],
  ['and so do those for the change', rows([colones, 15_000]), [['colones', 15_000]], -4000],
  [
    'dollars pay at the rate',
    rows([dollars, 20], [colones]),
    [
      ['dollars', 20],
      ['colones', 1000],
    ],
    0,
  ],
  ['what is missing shows', rows([colones, 5000]), [['colones', 5000]], 6000],
])('of 10,000 with a tip of 1,000: %s', (_, given, expected, remaining) => {
  const settled = settle(given, 11_000, money);
  expect(amounts(settled.payments)).toEqual(expected);
  expect(settled.remaining).toBe(remaining);
});

test('no amount is below nothing', () => {
  expect(enterAmount(rows([colones]), 'colones', -5000)).toEqual(rows([colones, 0]));
});

test('another method takes over a part of the bill, but not notes for the whole of it', () => {
  const change = (entered: number) =>
    changeMethod(rows([colones, entered]), 'colones', dollars, 10_000, money);
  expect(change(5000)).toMatchObject([{ methodId: 'dollars', entered: 10 }]);
  expect(change(20_000)).toMatchObject([{ methodId: 'dollars', entered: undefined }]);
});

test('most guests pay by card, and where none is taken by what stands first', () => {
  expect(startingRows(money.methods)).toMatchObject([{ methodId: 'card' }]);
  expect(startingRows([colones, dollars])).toMatchObject([{ methodId: 'colones' }]);
});

test('a row owes what the counted money of the others leaves, in its own money', () => {
  const { payments } = settle(rows([colones, 4000], [dollars], [card]), 10_000, money);
  const owed = payments.map((row) => dueOf(row, payments, 10_000, money));
  expect(owed).toEqual([10_000, 12, 6000]);
});

const record = (given: PaymentRow[], total: number, tip = 0) => {
  const { payments } = settle(given, total + tip, money);
  const recorded = recordedPayments(payments, { total, tip }, money);
  return {
    stored: toPaymentMethodsJson(recorded, payments, money),
    cash: cashDetailsOf(payments, { total, tip }, money),
  };
};
const paid = (methodId: string, amount: number) => ({ methodId, amount });

test.each([
  ['without its tip', rows([card]), 10_000, 1000, [paid('card', 10_000)]],
  [
    'with the tip off the card, wherever it stands',
    rows([card, 7000], [colones]),
    10_000,
    1000,
    [paid('card', 6000), paid('colones', 4000)],
  ],
  ['without the change', rows([colones, 15_000]), 10_000, 0, [paid('colones', 10_000)]],
  [
    'with the dollars handed over',
    rows([dollars, 20]),
    7500,
    0,
    [paid('dollars', 15), { totalDollarsReceived: 20 }],
  ],
  [
    'by the card alone when the cash was taken back',
    rows([colones, 0], [card]),
    10_000,
    1000,
    [paid('card', 10_000)],
  ],
  ['without payments when nothing is owed', rows([card]), 0, 0, []],
])('a sale is recorded %s', (_, given, total, tip, stored) => {
  expect(record(given, total, tip).stored).toEqual(stored);
});

test('whatever guests pay with, the payments add up to the total to the cent', () => {
  let seed = 1;
  const upTo = (most: number) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % (most + 1);
  };
  const atOddRate = { ...money, rate: 507.35 };
  for (let bill = 0; bill < 200; bill++) {
    const [total, tip] = [(1 + upTo(3_000_000)) / 100, upTo(2) * 500];
    const given = rows([dollars, upTo(4000) / 100], [colones, upTo(9) * 1000], [card]);
    const { payments } = settle(given, total + tip, atOddRate);
    const cents = recordedPayments(payments, { total, tip }, atOddRate).map((payment) => {
      const paymentMethod = money.methods.find(({ id }) => id === payment.methodId) ?? card;
      return Math.round(bookedAmount({ ...payment, paymentMethod }, atOddRate.rate) * 100);
    });
    const sum = cents.reduce((one, other) => one + other, 0);
    expect(sum, JSON.stringify({ total, tip, payments })).toBe(Math.round(total * 100));
  }
});

test.each([
  ['change', rows([colones, 15_000]), 10_000, 0, { amountReceived: 15_000, changeGiven: 5000 }],
  [
    'no tip as change',
    rows([colones, 5000], [card]),
    6765,
    1000,
    { amountReceived: 7765, changeGiven: 0 },
  ],
  ['nothing for a card', rows([card]), 10_000, 0, undefined],
  ['nothing for cash that was taken back', rows([colones, 0], [card]), 10_000, 0, undefined],
])('a receipt shows %s', (_, given, total, tip, details) => {
  expect(record(given, total, tip).cash).toEqual(details);
});
