import { roundMoney } from '../../catalog/amounts/prices';
import { sumBy } from '../../catalog/amounts/sum-by';
import type { Sale } from '../../sales/sale';
import { bookedAmount } from '../../tabs/payments/payments';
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
  getCloseBefore,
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
import { splitExpectedCashByCurrency } from './dollar-cash';

/** Everything that the money of one business date follows from. */
export type CashDay = {
  /** "yyyy-MM-dd" */
  date: string;
  /** Those of the days around it too. */
  sales: Sale[];
  withdrawals: CashWithdrawal[];
  shifts: ShiftClosure[];
  /** The last one that was counted on an earlier date. */
  shiftBefore: Pick<ShiftClosure, 'date' | 'endTime' | 'startingCash'> | null;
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

/** In dollars only when they were counted apart. */
export type ChangeSinceClose = { cash: number; dollars: number; card: number };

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
  /** By how much a recorded day or shift expects more by now. These two are null while it is the same. */
  changeSinceClose: ChangeSinceClose | null;
  /** The same money with what it expects by now. */
  corrected: CashSummary | null;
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

/** What the drawer held when the day began. */
export const getOpeningCash = (day: CashDay) =>
  findCashBalanceForDate(day.date, day.balances)?.openingCash ??
  findShiftBefore(day)?.startingCash ??
  findOpeningForDate(day.date, day.balances, day.openings)?.countedCash ??
  getPreviousStartingCash(day.date, day.balances);

/** The shift that left this day its cash, when nobody has closed a day since. */
const findShiftBefore = ({ date, balances, shiftBefore }: CashDay) =>
  shiftBefore && shiftBefore.date > (getCloseBefore(date, balances)?.date ?? '')
    ? shiftBefore
    : null;

/** The whole business date, from four in the morning on. */
export function computeDaySummary(day: CashDay): CashSummary {
  const recorded = findCashBalanceForDate(day.date, day.balances);
  const openingCash = getOpeningCash(day);
  if (!recorded) return summarizeDay(day, openingCash);

  const summarizeFrom = (cash: number) =>
    asRecorded(summarizeDay(atRecordedRate(day, recorded), cash), recorded);
  const summary = summarizeFrom(openingCash);
  const change = summary.changeSinceClose;
  const isOpeningKnown = recorded.openingCash !== null || summary.dayOpening !== null;
  // After a shift, the day expects what that one left, whatever it began with.
  if (!change || isOpeningKnown || getLastCountedShift(day)) return summary;
  // Older close-outs don't say what they began with: it follows from what they expected. What is missing in
  // dollars was no part of it.
  return change.dollars === 0 ? summarizeFrom(openingCash - change.cash) : summary;
}

/**
 * Null before the first one was counted. A shift counted after its day was closed ends at that moment: the
 * day was counted without it.
 */
export function getLastCountedShift({ date, shifts, balances }: CashDay) {
  const closedAt = findCashBalanceForDate(date, balances)?.balancedAt;
  return shifts
    .filter(({ balancedAt, endTime }) => balancedAt && Number(endTime) !== Number(closedAt))
    .reduce<ShiftClosure | null>(
      (last, shift) => (last && last.startTime >= shift.startTime ? last : shift),
      null,
    );
}

function summarizeDay(day: CashDay, openingCash: number): CashSummary {
  const { date, balances, openings } = day;
  const countedShifts = day.shifts
    .filter(({ balancedAt }) => balancedAt)
    .map(({ shiftNumber, cashDifference, actualCash, startingCash }) => ({
      shiftNumber,
      cashDifference,
      deposited: getDifference(actualCash, startingCash),
    }));
  return {
    ...summarize(day, {
      sales: day.sales.filter(isSaleOnBusinessDate(date)),
      withdrawals: day.withdrawals.filter((withdrawal) => withdrawal.date === date),
      openingCash,
      // The last shift took the rest of the money along.
      leftByShift: getLastCountedShift(day)?.startingCash,
    }),
    countedShifts,
    dayOpening: findShiftBefore(day) ? null : findOpeningForDate(date, balances, openings),
  };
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
    ...piles,
    expectedCash: combinedExpected,
    shiftFloatAdjustment: roundMoney(combinedExpected - computedCash),
    cardSales,
    cardTips,
    expectedCard: cardSales + cardTips,
    referencePayments,
    totalCollected: cashSales + cardSales + cardTips + sumBy(revenue, ({ amount }) => amount),
    changeSinceClose: null,
    corrected: null,
    countedShifts: [],
    dayOpening: null,
  };
}

const expectsTheSame = (one: CashSummary, other: CashSummary) =>
  (['expectedCash', 'expectedCashLocal', 'expectedCashUsd', 'expectedCard'] as const).every(
    (amount) => roundMoney(one[amount]) === roundMoney(other[amount]),
  );

/**
 * The day or shift as somebody counted it: against what was recorded, or against the corrected amounts.
 * Null when both have changed meanwhile.
 */
export function findCounted(summary: CashSummary, counted: CashSummary) {
  if (expectsTheSame(summary, counted)) return summary;
  const { corrected } = summary;
  return corrected && expectsTheSame(corrected, counted) ? corrected : null;
}
