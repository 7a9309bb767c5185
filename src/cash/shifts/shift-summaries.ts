import { max, min } from 'date-fns';
import { currentTime } from '../../platform/clock';
import { BUSINESS_DAY_START_HOUR, getNextBusinessDayStart } from '../../tabs/business-day';
import type { ShiftClosure } from '../cash-day';
import {
  findCashBalanceForDate,
  findOpeningForDate,
  getCloseBefore,
  getPreviousDay,
  getPreviousStartingCash,
  toLocalDate,
} from '../close-out-dates';
import { asRecorded } from '../summary/as-recorded';
import {
  atRecordedRate,
  type CashDay,
  type CashSummary,
  computeRangeSummary,
  getLastCountedShift,
  getOpeningCash,
} from '../summary/cash-summary';
import { isSaleOnBusinessDate } from '../summary/counted-sales';

export type CountedShift = { shift: ShiftClosure; end: Date; summary: CashSummary };

const isPending = (shift: ShiftClosure) => !shift.balancedAt;

/** Each shift with what it should hand over. The last one goes on until it is counted, or its day is. */
export function summarizeShifts(day: CashDay, now = currentTime()): CountedShift[] {
  const lastEnd = findCashBalanceForDate(day.date, day.balances)?.balancedAt ?? now;
  return day.shifts.map((shift, index) => {
    const before = day.shifts[index - 1];
    const end = isPending(shift) && index === day.shifts.length - 1 ? lastEnd : shift.endTime;
    const openingCash = before?.startingCash ?? openingOfFirst(shift, day);
    const atRate = atRecordedRate(day, shift);
    const summary = computeRangeSummary(atRate, shift.startTime, end, openingCash);
    return {
      shift,
      end,
      summary: isPending(shift) ? summary : asRecorded(summary, shift),
    };
  });
}

function openingOfFirst(shift: ShiftClosure, day: CashDay) {
  if (shift.openingCash !== null) return shift.openingCash;
  // Older shifts don't say it: they were counted from what the last close-out left.
  return isPending(shift) ? getOpeningCash(day) : getPreviousStartingCash(day.date, day.balances);
}

/**
 * Four in the morning, or the night before, when it was opened or something was sold for it then. Later when
 * the last shift of a forgotten day was counted only this morning: it has taken in what had come by then,
 * unless a later day had been closed.
 */
function startOf({ date, sales, balances, openings, shiftBefore }: CashDay) {
  const morning = toLocalDate(date);
  morning.setHours(BUSINESS_DAY_START_HOUR);
  // After a day that nobody closed, the last opening was that day's.
  const isFollowingClose = findCashBalanceForDate(getPreviousDay(date), balances) !== null;
  const opening = isFollowingClose ? findOpeningForDate(date, balances, openings) : null;
  const sold = sales.filter(isSaleOnBusinessDate(date)).map(({ soldAt }) => soldAt);
  const start = min([morning, opening?.openedAt ?? morning, ...sold]);
  const lastClose = getCloseBefore(date, balances)?.date ?? '';
  return shiftBefore && shiftBefore.date >= lastClose ? max([start, shiftBefore.endTime]) : start;
}

/** Where the next shift of this day begins, and with how much. */
export function nextShift(day: CashDay, now = currentTime()) {
  const last = day.shifts.reduce<ShiftClosure | null>(
    (latest, shift) => (latest && latest.endTime >= shift.endTime ? latest : shift),
    null,
  );
  const startTime = last?.endTime ?? startOf(day);
  const openingCash = last?.startingCash ?? getOpeningCash(day);
  const { expectedCash, expectedCard } = computeRangeSummary(day, startTime, now, openingCash);
  return { startTime, endTime: now, openingCash, expectedCash, expectedCard };
}

export const hasPendingShift = (shifts: readonly ShiftClosure[]) => shifts.some(isPending);

/** The day can be closed along with its last shift, once an earlier one was counted. */
export const canCloseDayWith = (shift: ShiftClosure, { shifts }: CashDay) =>
  isPending(shift) && shifts.at(-1)?.id === shift.id && shifts.some(({ balancedAt }) => balancedAt);

/** The day expects only what the last counted shift left: whatever came in since looks like too much. */
export function hasCashSinceLastCount(day: CashDay) {
  const last = getLastCountedShift(day);
  if (!last) return false;
  const end = getNextBusinessDayStart(day.date);
  return computeRangeSummary(day, last.endTime, end, 0).expectedCash !== 0;
}
