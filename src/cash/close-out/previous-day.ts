import { currentTime } from '../../platform/clock';
import type { Sale } from '../../sales/sale';
import type { CashBalance } from '../cash-day';
import { findCashBalanceForDate, getPreviousDay, getTodayBusinessDate } from '../close-out-dates';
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
