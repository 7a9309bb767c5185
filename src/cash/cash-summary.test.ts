import { expect, test } from 'vitest';
import type { Sale } from '../sales/sale';
import { colones, dollars, method, sale, staff } from '../sales/testing/sale';
import type { CashBalance, CashDayOpening, CashWithdrawal, ShiftClosure } from './cash-day';
import { countsDollarsApart, emptyTexts, readCount } from './close-out/counted-amounts';
import { getCashTakenSince, isPreviousDayUnbalanced } from './close-out/previous-day';
import { buildDollarPrintExtras } from './close-out/print-close-out';
import {
  canCloseDayWith,
  hasCashSinceLastCount,
  nextShift,
  summarizeShifts,
} from './shifts/shift-summaries';
import { type CashDay, computeDaySummary, findCounted } from './summary/cash-summary';

const card = method('Tarjeta', 4);
const sinpe = method('SINPE', 3);

const at = (day: number, hour: number, minute = 0) => new Date(2026, 2, day, hour, minute);
const paid = (
  payments: [Sale['paymentMethods'][number]['paymentMethod'], number][],
  values: Partial<Sale> = {},
) =>
  sale({
    saleDate: at(14, 20),
    paymentMethods: payments.map(([paymentMethod, amount]) => ({
      id: paymentMethod.id,
      paymentMethod,
      amount,
    })),
    ...values,
  });
const closed = (date: string, startingCash: number) =>
  ({ id: date, date, startingCash, openingCash: null, actualCashUsd: null }) as CashBalance;
const taken = (amount: number, date: string, withdrawnAt: Date) =>
  ({ amount, date, withdrawnAt }) as CashWithdrawal;

const opening = {
  previousCashBalanceId: '2026-03-13',
  countedCash: 50_000,
} as CashDayOpening;

const day = (values: Partial<CashDay> = {}): CashDay => ({
  date: '2026-03-14',
  sales: [],
  withdrawals: [],
  shifts: [],
  shiftBefore: null,
  balances: [closed('2026-03-13', 50_000)],
  openings: [],
  currency: 'CRC',
  exchangeRate: 500,
  ...values,
});

test('dollars are counted apart, and their change leaves the colones', () => {
  const sales = [paid([[dollars, 18]], { totalDollarsReceived: 20 })];
  expect(computeDaySummary(day({ sales }))).toMatchObject({
    cashSales: 9_000,
    changeOnDollarPayments: 1_000,
    expectedCash: 59_000,
    expectedCashLocal: 49_000,
    expectedCashUsd: 20,
  });
  expect(computeDaySummary(day({ sales, currency: ' usd' }))).toMatchObject({
    changeOnDollarPayments: 0,
    expectedCashUsd: 0,
  });
});

const inDollars = (bill: number, received = bill / 503.27) =>
  paid([[dollars, bill / 503.27]], { totalDollarsReceived: received });
const dollarSales = [
  paid([[colones, 5_000]]),
  inDollars(8_800, 20),
  inDollars(7_350),
  inDollars(4_127),
];
const evening = day({ sales: dollarSales, exchangeRate: 503.27, openings: [opening] });
const expected = { expectedCash: 75_277, expectedCashLocal: 53_734.6, expectedCashUsd: 42.8 };
const dollarSummary = computeDaySummary(evening);
const countEvening = (cash: string, usd: string) =>
  readCount({
    texts: { ...emptyTexts, cash, dollars: usd, card: '0' },
    summary: dollarSummary,
    isDollarsApart: true,
    currency: 'CRC',
  })?.amounts;
const recordedEvening = {
  ...closed('2026-03-14', 0),
  ...countEvening('53234.60', '43.80'),
  openingCash: 50_000,
  expectedCash: 75_277,
  expectedCard: 0,
  cashDifference: 3.27,
};
const closedEvening = { ...evening, balances: [recordedEvening, ...evening.balances] };

test('a day with bills paid exactly in dollars has no difference when it is counted exactly', () => {
  expect(dollarSummary).toMatchObject({ ...expected, totalCollected: 25_277 });
  expect(countEvening('53734.60', '42.80')).toMatchObject({ actualCash: 75_277 });
});

test.each([
  ['in colones is voided', 0, [], { cash: -5_000, dollars: 0 }],
  ['in dollars, with change, is voided', 1, [], { cash: 1_265.4, dollars: -20 }],
  ['exactly in dollars is voided', 2, [], { cash: 0, dollars: -14.6 }],
  [
    'in dollars is corrected to colones',
    2,
    [paid([[colones, 7_350]])],
    { cash: 7_350, dollars: -14.6 },
  ],
])('a closed day expects the same after a bill paid %s', (_, index, now, changeSinceClose) => {
  const sales = dollarSales.toSpliced(index, 1, ...now);
  // The opening is kept for two days.
  const changed = computeDaySummary({ ...closedEvening, sales, openings: [] });
  expect(changed).toMatchObject({ ...expected, openingCash: 50_000, changeSinceClose });
  const organization = { exchangeRate: 510, currency: 'CRC' };
  expect(buildDollarPrintExtras(recordedEvening, changed, organization)).toMatchObject({
    expectedCashLocal: 53_734.6,
    expectedCashUsd: 42.8,
  });
});

test('a close-out that took the dollars at whole cents has not changed since', () => {
  const exact = 8_800 / 508;
  const sales = [paid([[dollars, exact]], { totalDollarsReceived: exact })];
  const before = {
    ...closed('2026-03-14', 0),
    expectedCash: 58_798.56,
    cashDifference: 0,
    actualCashLocal: 50_000,
    actualCashUsd: 17.32,
    expectedCashUsd: 17.32,
    exchangeRate: 508,
    expectedCard: 0,
  };
  const balances = [before, closed('2026-03-13', 50_000)];
  expect(computeDaySummary(day({ sales, balances }))).toMatchObject({
    openingCash: 50_000,
    expectedCashLocal: 50_000,
    changeSinceClose: null,
  });
});

test('a tip counts with the card, and what the staff ate is listed but not collected', () => {
  const sales = [
    paid(
      [
        [colones, 5_000],
        [card, 10_000],
      ],
      { tip: 1_000 },
    ),
    paid([[colones, 2_000]], { tip: 500 }),
    paid([[sinpe, 7_000]]),
    paid([[staff, 3_000]]),
    paid([[staff, 3_000]]),
    paid([[card, 99_000]], { invoiceId: 'NC-1' }),
  ];
  expect(computeDaySummary(day({ sales }))).toMatchObject({
    cashSales: 7_000,
    cardSales: 10_000,
    cardTips: 1_000,
    expectedCard: 11_000,
    referencePayments: [
      { name: 'Sinpe Móvil', amount: 7_000, excludedFromRevenue: false },
      { name: 'Personal', amount: 6_000, excludedFromRevenue: true },
    ],
    totalCollected: 25_000,
  });
});

test('the night belongs to the evening before, for sales and for withdrawals', () => {
  const sales = [
    paid([[colones, 1_000]], { saleDate: at(15, 3, 59) }),
    paid([[colones, 2_000]], { saleDate: at(15, 4) }),
  ];
  const withdrawals = [
    taken(30_000, '2026-03-14', at(15, 0, 30)),
    taken(5_000, '2026-03-13', at(14, 1)),
  ];
  expect(computeDaySummary(day({ sales, withdrawals }))).toMatchObject({
    withdrawalsTotal: 30_000,
    withdrawalsCount: 1,
    expectedCash: 21_000,
  });
});

test('a recorded day still expects the same once its opening is forgotten', () => {
  const sales = [paid([[colones, 20_000.005]])];
  const recorded = { ...closed('2026-03-14', 0), expectedCash: 68_500, expectedCard: 0 };
  const balances = [recorded, closed('2026-03-13', 50_000)];
  const summary = computeDaySummary(day({ sales, balances }));
  expect(summary.openingCash).toBeCloseTo(48_500, 1);
  expect(summary.expectedCashLocal).toBe(68_500);
});

test('a recorded day keeps the rate it was counted at', () => {
  expect(computeDaySummary({ ...closedEvening, exchangeRate: 520 })).toMatchObject({
    ...expected,
    exchangeRate: 503.27,
    changeSinceClose: null,
  });
});

const shift = (values: Partial<ShiftClosure>) =>
  ({
    startingCash: 0,
    openingCash: null,
    balancedAt: null,
    actualCashUsd: null,
    ...values,
  }) as ShiftClosure;

test('a shift opens with what the one before left, and the day expects what the last one left', () => {
  const shifts = [
    shift({
      id: 'early',
      startTime: at(14, 4),
      endTime: at(14, 15),
      balancedAt: at(14, 15),
      startingCash: 40_000,
      expectedCash: 150_000,
      expectedCard: 0,
    }),
    shift({ id: 'late', startTime: at(14, 15), endTime: at(14, 16) }),
  ];
  const sales = [
    paid([[colones, 100_000]], { saleDate: at(14, 12) }),
    paid([[colones, 7_000]], { saleDate: at(14, 15) }),
  ];
  const withdrawals = [taken(2_000, '2026-03-14', at(14, 20))];
  const withShifts = day({ shifts, sales, withdrawals });
  const expected = summarizeShifts(withShifts, at(14, 23)).map(
    ({ summary }) => summary.expectedCash,
  );
  expect(expected).toEqual([150_000, 45_000]);
  expect(computeDaySummary(withShifts)).toMatchObject({
    expectedCash: 40_000,
    shiftFloatAdjustment: -115_000,
    expectedCashUsd: 0,
  });
});

test('a shift that is counted the night before its day has what came in since the opening', () => {
  const sales = [
    paid([[colones, 9_000]], { saleDate: at(13, 19), soldAt: at(13, 19) }),
    paid([[colones, 6_000]], { saleDate: at(14, 4), soldAt: at(13, 21) }),
    paid([[colones, 3_000]], { saleDate: at(14, 4), soldAt: at(13, 23) }),
  ];
  const openings = [{ ...opening, openedAt: at(13, 20) }];
  const withdrawals = [taken(1_000, '2026-03-14', at(13, 20, 30))];
  const reopened = day({ openings, sales, withdrawals });
  const first = nextShift(reopened, at(13, 22));
  expect(first.expectedCash).toBe(55_000);
  const shifts = [shift({ ...first, balancedAt: at(13, 22), startingCash: 20_000 })];
  expect(nextShift({ ...reopened, shifts }, at(14, 2)).expectedCash).toBe(23_000);
});

test('after a day that nobody closed, the first shift begins in the morning', () => {
  const forgotten = day({
    balances: [closed('2026-03-12', 20_000)],
    openings: [
      {
        previousCashBalanceId: '2026-03-12',
        countedCash: 18_500,
        openedAt: at(13, 9),
      } as CashDayOpening,
    ],
    sales: [
      paid([[colones, 6_900]], { saleDate: at(13, 19) }),
      paid([[card, 5_400]], { saleDate: at(13, 20) }),
      paid([[colones, 3_600]]),
    ],
  });
  expect(nextShift(forgotten, at(14, 22))).toMatchObject({ expectedCash: 22_100, expectedCard: 0 });
  const after = (date: string, endTime = at(13, 23)) => ({
    ...forgotten,
    shiftBefore: { date, endTime, startingCash: 30_000 },
  });
  expect(nextShift(after('2026-03-13'), at(14, 22)).expectedCash).toBe(33_600);
  expect(computeDaySummary(after('2026-03-13')).expectedCash).toBe(33_600);
  expect(nextShift(after('2026-03-11'), at(14, 22)).expectedCash).toBe(22_100);
  // Its last shift was counted only after today's first sale, with that money.
  expect(nextShift(after('2026-03-13', at(14, 21)), at(14, 22)).expectedCash).toBe(30_000);
  // Also when its day was closed right after it.
  const closedLate = {
    ...after('2026-03-13', at(14, 21)),
    balances: [closed('2026-03-13', 30_000)],
  };
  expect(nextShift(closedLate, at(14, 22)).expectedCash).toBe(30_000);
  // One from before the last close was counted without it.
  expect(nextShift(after('2026-03-11', at(14, 21)), at(14, 22)).expectedCash).toBe(22_100);
});

test('the day is closed with its last shift, never with its only one', () => {
  const early = shift({ id: 'early' });
  const late = shift({ id: 'late' });
  const counted = { ...early, balancedAt: at(14, 15) };
  expect(canCloseDayWith(early, day({ shifts: [early] }))).toBe(false);
  expect(canCloseDayWith(late, day({ shifts: [counted, late] }))).toBe(true);
  expect(canCloseDayWith(counted, day({ shifts: [counted, late] }))).toBe(false);
});

test('a closed day lists its money as it is by now, beside what was expected at the close', () => {
  const recorded = { ...closed('2026-03-14', 0), expectedCash: 73_300, expectedCard: 6_000 };
  const changed = computeDaySummary(
    day({
      sales: [paid([[colones, 20_000]]), paid([[card, 5_000]]), paid([[sinpe, 1_000]])],
      withdrawals: [taken(9_000, '2026-03-14', at(15, 9))],
      balances: [recorded, closed('2026-03-13', 50_000)],
      openings: [opening],
    }),
  );
  const corrected = { expectedCash: 61_000, expectedCashLocal: 61_000, expectedCard: 5_000 };
  expect(changed).toMatchObject({
    openingCash: 50_000,
    cashSales: 20_000,
    withdrawalsTotal: 9_000,
    expectedCash: 73_300,
    cardSales: 5_000,
    expectedCard: 6_000,
    totalCollected: 26_000,
    changeSinceClose: { cash: -12_300, card: -1_000 },
    corrected,
  });
  expect(findCounted(changed, { ...changed, ...corrected })).toBe(changed.corrected);
  expect(findCounted(changed, { ...changed, expectedCash: 1 })).toBeNull();
});

test('a counted shift expects what was recorded, whatever was voided in it or left before it', () => {
  const counted = { expectedCard: 0, startingCash: 40_000, balancedAt: at(14, 23) };
  const shifts = [
    shift({ ...counted, startTime: at(14, 4), endTime: at(14, 15), expectedCash: 53_300 }),
    shift({ ...counted, startTime: at(14, 15), endTime: at(14, 23), expectedCash: 43_000 }),
  ];
  expect(summarizeShifts(day({ shifts })).map(({ summary }) => summary)).toMatchObject([
    { expectedCash: 53_300, changeSinceClose: { cash: -3_300 } },
    { expectedCash: 43_000, changeSinceClose: { cash: -3_000 } },
  ]);
});

test('a shift that nobody has counted ends when the day is closed', () => {
  const shifts = [shift({ startTime: at(14, 15), endTime: at(14, 15) })];
  const sales = [
    paid([[colones, 7_000]]),
    paid([[colones, 9_000]], { saleDate: at(15, 4), soldAt: at(14, 23) }),
  ];
  const balances = [{ ...closed('2026-03-14', 0), balancedAt: at(14, 22) }];
  const [counted] = summarizeShifts(day({ shifts, sales, balances }), at(15, 12));
  expect(counted).toMatchObject({ end: at(14, 22), summary: { expectedCash: 7_000 } });
});

test('the day says what its shifts were short and took along, and when the last one is uncounted', () => {
  const counted = {
    shiftNumber: 1,
    startTime: at(14, 4),
    endTime: at(14, 15),
    balancedAt: at(14, 15),
    actualCash: 99_500,
    cashDifference: -500,
    startingCash: 40_000,
  };
  const shifts = [shift(counted), shift({ shiftNumber: 2, startTime: at(14, 15) })];
  const early = day({ shifts, sales: [paid([[colones, 50_000]], { saleDate: at(14, 12) })] });
  expect(computeDaySummary(early).countedShifts).toEqual([
    { shiftNumber: 1, cashDifference: -500, deposited: 59_500 },
  ]);
  expect(hasCashSinceLastCount(early)).toBe(false);
  expect(hasCashSinceLastCount({ ...early, sales: [paid([[colones, 7_000]])] })).toBe(true);
});

test('colones too many do not make up for a missing dollar', () => {
  const summary = computeDaySummary(
    day({ sales: [paid([[dollars, 20]])], balances: [closed('2026-03-13', 10_000)] }),
  );
  const count = (cash: string, usd: string) =>
    readCount({
      texts: { ...emptyTexts, cash, dollars: usd, card: '0' },
      summary,
      isDollarsApart: countsDollarsApart(summary),
      currency: 'CRC',
    });
  expect(count('10.000', '20')).toMatchObject({
    differences: [],
    amounts: { actualCash: 20_000 },
  });
  expect(count('10,500', '19')).toMatchObject({
    differences: [
      { label: 'Cash.cash', currency: 'CRC', difference: 500 },
      { label: 'Cash.cash', currency: 'USD', difference: -1 },
    ],
    amounts: { actualCash: 20_000 },
  });
  expect(count('10000', '')).toBeNull();
});

test('a count in two piles keeps them, whatever the day expects by now', () => {
  const now = computeDaySummary(day());
  const recorded = { actualCash: 0, actualCard: 0, startingCash: 0, notes: '' };
  expect(countsDollarsApart(now, { ...recorded, actualCashLocal: 10_000, actualCashUsd: 20 })).toBe(
    true,
  );
  expect(
    countsDollarsApart(
      { ...now, expectedCashUsd: 20 },
      { ...recorded, actualCashLocal: null, actualCashUsd: null },
    ),
  ).toBe(false);
});

test.each([
  ['yesterday sold and was not closed', '2026-03-14', ['2026-03-12'], true],
  ['yesterday was closed', '2026-03-14', ['2026-03-13', '2026-03-12'], false],
  ['nobody has ever closed a day', '2026-03-14', [], false],
  ['another day than today', '2026-03-13', ['2026-03-11'], false],
])('a forgotten day: %s', (_, date, dates, isForgotten) => {
  const balances = dates.map((closedDate) => closed(closedDate, 0));
  const sales = [paid([], { saleDate: at(14, 1) }), paid([], { saleDate: at(12, 20) })];
  expect(isPreviousDayUnbalanced(date, balances, sales, at(15, 2))).toBe(isForgotten);
});

const counted = (hour: number) =>
  shift({ startTime: at(14, 4), endTime: at(14, hour), balancedAt: at(14, hour) });
test.each([
  ['what today has added', {}, 8_000],
  ['all that came or went, after a shift at night', { shifts: [counted(23)] }, 7_300],
  ['nothing while the next shift takes it in', { shifts: [counted(15)] }, 0],
  ['nothing once the day is closed', { balances: [closed('2026-03-14', 0)] }, 0],
])('before a forgotten day is counted, set aside %s', (_, values, amount) => {
  const forgotten = day({
    sales: [paid([[colones, 5_000]]), paid([[dollars, 20]], { saleDate: at(15, 9) })],
    withdrawals: [taken(2_000, '2026-03-15', at(15, 10)), taken(700, '2026-03-14', at(15, 11))],
    ...values,
  });
  expect(getCashTakenSince(forgotten, at(15, 12))).toBe(amount);
});
