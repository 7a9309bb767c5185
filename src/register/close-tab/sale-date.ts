import { getBusinessDayKey, getNextBusinessDayStart } from '../../tabs/business-day';

/** Once the day's cash was balanced, what is still sold that night belongs to the next day. */
export function saleDateOf(now: Date, lastCashBalanceDate?: string) {
  const today = getBusinessDayKey(now);
  return today === lastCashBalanceDate ? getNextBusinessDayStart(today) : now;
}
