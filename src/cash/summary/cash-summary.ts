import { roundMoney } from '../../catalog/amounts/prices';
import { sumBy } from '../../catalog/amounts/sum-by';
import type { Sale } from '../../sales/sale';
import { bookedAmount, dollarsToLocal } from '../../tabs/payments/payments';
import type {
  CashBalance,
  CashDayOpening,
  CashWithdrawal,
  CurrencySplit,
  ShiftClosure,
} from '../cash-day';
import {
  findCashBalanceForDate,
  findOpeningForDate,
  getPreviousStartingCash,
} from '../close-out-dates';
import { getDifference } from '../money';
import { asRecorded } from './as-recorded';
import {
  groupReferencePayments,
  isCardPayment,
  isCashPayment,
  isSaleBetween,
  isSaleOnBusinessDate,
  type ReferencePayment,
} from './counted-sales';
import { dollarsPaid, hasOtherDollars, splitExpectedCashByCurrency } from './dollar-cash';

/** Everything that the money of one business date follows from. */
export type CashDay = {
  /** "yyyy-MM-dd" */
  date: string;
  /** Those of the days around it too. */
  sales: Sale[];
  withdrawals: CashWithdrawal[];
  shifts: ShiftClosure[];
  balances: CashBalance[];
  openings: CashDayOpening[];
  currency: string;
  /** Local currency per dollar; 0 when dollars are not converted. */
  exchangeRate: number;
};

export type CountedShiftMoney = {
  shiftNumber: number;
  cashDifference: number;
  /** Below 0 somebody added money. */
  deposited: number;
};

/** What the drawer and the card terminal should hold, and why. */
export type CashSummary = {
  /** What the dollars were converted at. */
  exchangeRate: number;
  openingCash: number;
  /** With the dollars, at the day's rate. */
  cashSales: number;
  localCashSales: number;
  withdrawalsTotal: number;
  withdrawalsCount: number;
  /** The notes that guests handed over, in dollars. */
  dollarCashReceived: number;
  /** Handed back in local cash. */
  changeOnDollarPayments: number;
  expectedCash: number;
  expectedCashLocal: number;
  /** 0 when dollars are not counted apart. */
  expectedCashUsd: number;
  /** What the last shift left, beyond what the day's sales would leave. */
  shiftFloatAdjustment: number;
  cardSales: number;
  cardTips: number;
  expectedCard: number;
  referencePayments: ReferencePayment[];
  totalCollected: number;
  /** By how much a closed day would expect more by now than was recorded; null while it is the same. */
  changeSinceClose: { cash: number; card: number } | null;
  /** The shifts of the day that were counted, each with its own difference and deposit. */
  countedShifts: CountedShiftMoney[];
  dayOpening: Pick<
    CashDayOpening,
    'expectedCash' | 'countedCash' | 'cashDifference' | 'notes' | 'openedByName' | 'openedAt'
  > | null;
};

/** What was counted at yesterday's rate must not look wrong at today's. */
export const atRecordedRate = (
  day: CashDay,
  recorded: Pick<CurrencySplit, 'exchangeRate'> | null,
): CashDay => ({ ...day, exchangeRate: recorded?.exchangeRate ?? day.exchangeRate });

/** The whole business date, from four in the morning on. */
export function computeDaySummary(day: CashDay): CashSummary {
  const recorded = findCashBalanceForDate(day.date, day.balances);
  const summary = summarizeDay(atRecordedRate(day, recorded), recorded);
  return recorded ? asRecorded(summary, recorded) : summary;
}

/** Null before the first one was counted. */
export const getLastCountedShift = ({ shifts }: Pick<CashDay, 'shifts'>) =>
  shifts
    .filter(({ balancedAt }) => balancedAt)
    .reduce<ShiftClosure | null>(
      (last, shift) => (last && last.startTime >= shift.startTime ? last : shift),
      null,
    );

function summarizeDay(day: CashDay, recorded: CashBalance | null): CashSummary {
  const { date, balances, openings } = day;
  const opening = findOpeningForDate(date, balances, openings);
  const lastShift = getLastCountedShift(day);
  const sales = day.sales.filter(isSaleOnBusinessDate(date));
  const withdrawals = day.withdrawals.filter((withdrawal) => withdrawal.date === date);
  const countedShifts = day.shifts
    .filter(({ balancedAt }) => balancedAt)
    .map(({ shiftNumber, cashDifference, actualCash, startingCash }) => ({
      shiftNumber,
      cashDifference,
      deposited: getDifference(actualCash, startingCash),
    }));
  const summarizeFrom = (openingCash: number): CashSummary => ({
    ...summarize(day, {
      sales,
      withdrawals,
      openingCash,
      // The last shift took the rest of the money along.
      leftByShift: lastShift?.startingCash,
    }),
    countedShifts,
  });

  if (opening) return { ...summarizeFrom(opening.countedCash), dayOpening: opening };
  const leftBefore = getPreviousStartingCash(date, balances);
  const summary = summarizeFrom(leftBefore);
  // What is missing in dollars was no part of the float.
  if (!recorded || lastShift || hasOtherDollars(recorded, summary)) return summary;
  const unexplained = recorded.expectedCash - summary.expectedCash;
  // Earlier close-outs took the dollars at whole cents: nobody counted what that leaves at the opening.
  const hasDollars = summary.expectedCashUsd > 0;
  if (hasDollars && Math.abs(unexplained) < dollarsToLocal(0.01, day.exchangeRate)) return summary;
  // Openings are kept for two days. What was counted then follows from what the close-out expected.
  // Not rounded: the recorded amount has to come out again.
  return summarizeFrom(leftBefore + unexplained);
}

/** A shift: its start belongs to it, its end to the next one. */
export const computeRangeSummary = (
  day: CashDay,
  start: Date,
  end: Date,
  openingCash: number,
): CashSummary =>
  summarize(day, {
    sales: day.sales.filter(isSaleBetween(start, end)),
    withdrawals: day.withdrawals.filter(
      ({ withdrawnAt }) => withdrawnAt >= start && withdrawnAt < end,
    ),
    openingCash,
  });

type Counted = {
  sales: Sale[];
  withdrawals: CashWithdrawal[];
  openingCash: number;
  leftByShift?: number;
};

function summarize(
  { exchangeRate, currency }: CashDay,
  { sales, withdrawals, openingCash, leftByShift }: Counted,
): CashSummary {
  const payments = sales.flatMap(({ paymentMethods }) => paymentMethods);
  const cashSales = sumBy(payments.filter(isCashPayment), (payment) =>
    bookedAmount(payment, exchangeRate),
  );
  const withCard = sales.filter(({ paymentMethods }) => paymentMethods.some(isCardPayment));
  const cardTips = sumBy(withCard, ({ tip }) => tip);
  const cardSales = sumBy(payments.filter(isCardPayment), ({ amount }) => amount);
  const withdrawalsTotal = sumBy(withdrawals, ({ amount }) => amount);
  const computedCash = openingCash + cashSales - withdrawalsTotal;
  const combinedExpected = leftByShift ?? computedCash;
  const piles = splitExpectedCashByCurrency({
    sales,
    exchangeRate,
    openingCash,
    withdrawals: withdrawalsTotal,
    combinedExpected,
    countDollarsSeparately: leftByShift === undefined && currency.trim().toUpperCase() !== 'USD',
  });
  const referencePayments = groupReferencePayments(sales);
  const revenue = referencePayments.filter(({ excludedFromRevenue }) => !excludedFromRevenue);
  return {
    exchangeRate,
    openingCash,
    cashSales,
    withdrawalsTotal,
    withdrawalsCount: withdrawals.length,
    dollarCashReceived: sumBy(
      sales.filter((sale) => dollarsPaid(sale) > 0),
      ({ totalDollarsReceived }) => totalDollarsReceived,
    ),
    ...piles,
    expectedCash: combinedExpected,
    shiftFloatAdjustment: roundMoney(combinedExpected - computedCash),
    cardSales,
    cardTips,
    expectedCard: cardSales + cardTips,
    referencePayments,
    totalCollected: cashSales + cardSales + cardTips + sumBy(revenue, ({ amount }) => amount),
    changeSinceClose: null,
    countedShifts: [],
    dayOpening: null,
  };
}

/** Whether a count can still be compared with what it was counted against. */
export const expectsTheSame = (one: CashSummary, other: CashSummary) =>
  (['expectedCash', 'expectedCashLocal', 'expectedCashUsd', 'expectedCard'] as const).every(
    (amount) => roundMoney(one[amount]) === roundMoney(other[amount]),
  );
