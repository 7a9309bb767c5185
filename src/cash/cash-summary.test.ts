import { expect, test } from 'vitest';
import type { Sale } from '../sales/sale';
import { colones, dollars, method, sale, staff } from '../sales/testing/sale';
import type { CashBalance, CashDayOpening, CashWithdrawal, ShiftClosure } from './cash-day';
import { countsDollarsApart, emptyTexts, readCount } from './close-out/counted-amounts';
import { isPreviousDayUnbalanced } from './close-out/previous-day';
import { buildDollarPrintExtras } from './close-out/print-close-out';
import {
  canCloseDayWith,
  hasCashSinceLastCount,
  nextShift,
  summarizeShifts,
} from './shifts/shift-summaries';
import { type CashDay, computeDaySummary } from './summary/cash-summary';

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
  ({ id: date, date, startingCash }) as CashBalance;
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
const listed = {
  localCashSales: 5_000,
  changeOnDollarPayments: 1_265.4,
  expectedCash: 75_277,
  expectedCashLocal: 53_734.6,
  expectedCashUsd: 42.8,
  totalCollected: 25_277,
};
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
  expectedCash: 75_277,
  expectedCard: 0,
  cashDifference: 3.27,
};
const closedEvening = { ...evening, balances: [recordedEvening, ...evening.balances] };

test('a day with bills paid exactly in dollars has no difference when it is counted exactly', () => {
  expect(dollarSummary).toMatchObject(listed);
  expect(countEvening('53734.60', '42.80')).toMatchObject({ actualCash: 75_277 });
});

test.each([
  ['in colones', 0, -5_000],
  ['in dollars, with change', 1, -8_800],
  ['exactly in dollars', 2, -7_350],
])('a closed day lists the same after a bill paid %s is voided', (_, voided, cash) => {
  const changed = computeDaySummary({
    ...closedEvening,
    sales: dollarSales.map((each, index) =>
      index === voided ? { ...each, invoiceId: 'NC-1' } : each,
    ),
    // They are kept for two days.
    openings: voided === 0 ? [opening] : [],
  });
  for (const [name, amount] of Object.entries(listed)) {
    expect(changed[name as keyof typeof listed], name).toBeCloseTo(amount);
  }
  expect(changed.changeSinceClose).toEqual({ cash, card: 0 });
  const organization = { exchangeRate: 510, currency: 'CRC' };
  expect(buildDollarPrintExtras(recordedEvening, changed, organization)).toMatchObject({
    expectedCashLocal: 53_734.6,
    expectedCashUsd: 42.8,
  });
});

test('a closed day keeps its two piles when a payment in dollars is corrected to colones', () => {
  const corrected = dollarSales.with(2, paid([[colones, 7_350]]));
  expect(computeDaySummary({ ...closedEvening, sales: corrected })).toMatchObject({
    ...listed,
    changeSinceClose: null,
  });
});

test('a close-out that took the dollars at whole cents has not changed since', () => {
  const exact = 8_800 / 508;
  const sales = [paid([[dollars, exact]], { totalDollarsReceived: exact })];
  const before = { ...closed('2026-03-14', 0), expectedCash: 58_798.56, exchangeRate: 508 };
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
  const recorded = { ...closed('2026-03-14', 0), expectedCash: 68_500 };
  const balances = [recorded, closed('2026-03-13', 50_000)];
  const summary = computeDaySummary(day({ sales, balances }));
  expect(summary.openingCash).toBeCloseTo(48_500, 1);
  expect(summary.expectedCashLocal).toBe(68_500);
});

test('a recorded day keeps the rate it was counted at', () => {
  const recorded = { ...closed('2026-03-14', 0), expectedCash: 59_000, exchangeRate: 500 };
  const summary = computeDaySummary(
    day({
      sales: [paid([[dollars, 18]], { totalDollarsReceived: 20 })],
      balances: [recorded, closed('2026-03-13', 50_000)],
      exchangeRate: 520,
    }),
  );
  expect(summary).toMatchObject({ expectedCashLocal: 49_000, exchangeRate: 500 });
});

const shift = (values: Partial<ShiftClosure>) =>
  ({ startingCash: 0, balancedAt: null, ...values }) as ShiftClosure;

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
    openings: [{ ...opening, previousCashBalanceId: '2026-03-12', openedAt: at(13, 9) }],
    sales: [
      paid([[colones, 6_900]], { saleDate: at(13, 19) }),
      paid([[card, 5_400]], { saleDate: at(13, 20) }),
      paid([[colones, 3_600]]),
    ],
  });
  expect(nextShift(forgotten, at(14, 22))).toMatchObject({ expectedCash: 23_600, expectedCard: 0 });
});

test('the day is closed with its last shift, never with its only one', () => {
  const early = shift({ id: 'early' });
  const late = shift({ id: 'late' });
  const counted = { ...early, balancedAt: at(14, 15) };
  expect(canCloseDayWith(early, day({ shifts: [early] }))).toBe(false);
  expect(canCloseDayWith(late, day({ shifts: [counted, late] }))).toBe(true);
  expect(canCloseDayWith(counted, day({ shifts: [counted, late] }))).toBe(false);
});

test('a closed day stays as it was recorded when a sale is voided and a payment corrected', () => {
  const sales = [
    paid([[colones, 20_000]]),
    paid([[colones, 3_300]]),
    paid([[card, 5_000]]),
    paid([[card, 1_000]]),
  ];
  const before = computeDaySummary(day({ sales }));
  const recorded = { ...closed('2026-03-14', 0), expectedCash: 73_300, expectedCard: 6_000 };
  const changed = computeDaySummary(
    day({
      sales: [paid([[colones, 20_000]]), paid([[card, 5_000]]), paid([[sinpe, 1_000]])],
      balances: [recorded, closed('2026-03-13', 50_000)],
      openings: [opening],
    }),
  );
  expect(changed).toEqual({
    ...before,
    dayOpening: opening,
    referencePayments: [{ name: 'Sinpe Móvil', amount: 1_000, excludedFromRevenue: false }],
    totalCollected: 30_300,
    changeSinceClose: { cash: -3_300, card: -1_000 },
  });
});

test('a counted shift stays as it was recorded, until the one before is corrected', () => {
  const counted = { expectedCard: 0, startingCash: 40_000 };
  const shifts = [
    shift({ ...counted, startTime: at(14, 4), endTime: at(14, 15), expectedCash: 53_300 }),
    shift({ ...counted, startTime: at(14, 15), endTime: at(14, 23), expectedCash: 43_000 }),
  ];
  // What was sold in them was voided since.
  const summaries = (...times: Date[]) =>
    summarizeShifts(
      day({ shifts: shifts.map((each, index) => ({ ...each, balancedAt: times[index] ?? null })) }),
    ).map(({ summary }) => summary);
  expect(summaries(at(14, 15), at(14, 23))).toMatchObject([
    { expectedCash: 53_300, changeSinceClose: { cash: -3_300 } },
    { expectedCash: 43_000, changeSinceClose: { cash: -3_000 } },
  ]);
  expect(summaries(at(15, 9), at(14, 23))[1]).toMatchObject({ expectedCash: 40_000 });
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
