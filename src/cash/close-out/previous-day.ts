import { max } from 'date-fns';
import { roundMoney } from '../../catalog/amounts/prices';
import { currentTime } from '../../platform/clock';
import type { Sale } from '../../sales/sale';
import { getNextBusinessDayStart } from '../../tabs/business-day';
import type { CashBalance } from '../cash-day';
import { findCashBalanceForDate, getPreviousDay, getTodayBusinessDate } from '../close-out-dates';
import { hasCashSinceLastCount, hasPendingShift } from '../shifts/shift-summaries';
import { type CashDay, computeRangeSummary, getLastCountedShift } from '../summary/cash-summary';
import { isSaleOnBusinessDate } from '../summary/counted-sales';

/** Yesterday sold something and was never closed, in a restaurant that closes its days. */
export function isPreviousDayUnbalanced(
  date: string,
  balances: readonly CashBalance[],
  sales: readonly Sale[],
  now = currentTime(),
) {
  const previous = getPreviousDay(date);
  return (
    date === getTodayBusinessDate(now) &&
    !findCashBalanceForDate(date, balances) &&
    !findCashBalanceForDate(previous, balances) &&
    balances.some((balance) => balance.date < date) &&
    sales.some(isSaleOnBusinessDate(previous))
  );
}

/** What today has added to the drawer, while yesterday still waits to be counted. */
export function getCashTakenSince(day: CashDay, now = currentTime()) {
  const today = getTodayBusinessDate(now);
  const isForgotten = isPreviousDayUnbalanced(today, day.balances, day.sales, now);
  if (day.date !== getPreviousDay(today) || !isForgotten) return 0;
  // The shift that comes next goes on until it is counted, and takes in today's cash as well.
  if (hasPendingShift(day.shifts) || hasCashSinceLastCount(day)) return 0;
  const last = getLastCountedShift(day);
  const start = max([getNextBusinessDayStart(day.date), last?.endTime ?? 0]);
  // What was taken out for yesterday comes off its own count, unless that goes by what a shift has left.
  const withdrawals = day.withdrawals.filter(({ date }) => last || date !== day.date);
  return roundMoney(computeRangeSummary({ ...day, withdrawals }, start, now, 0).expectedCash);
}
