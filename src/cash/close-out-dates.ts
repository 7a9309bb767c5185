import { addDays, format, subDays } from 'date-fns';
import { parseLocalDate } from '../i18n/dates';
import { currentTime } from '../platform/clock';
import { getBusinessDayKey } from '../tabs/business-day';
import type { Tab } from '../tabs/tab';
import { type CashBalance, type CashDayOpening, getLatestCashBalance } from './cash-day';

// Dates are business dates, written "yyyy-MM-dd".

/** Its midnight here, for calendars and for people to read. */
export const toLocalDate = (date: string) => parseLocalDate(date) ?? new Date(Number.NaN);

export const getTodayBusinessDate = (now = currentTime()) => getBusinessDayKey(now);

/** What is sold late, after a close-out, counts for a date that is still to come. */
export const hasBegun = (date: string) => date <= getTodayBusinessDate();

export const getPreviousDay = (date: string) => format(subDays(toLocalDate(date), 1), 'yyyy-MM-dd');
const getNextDay = (date: string) => format(addDays(toLocalDate(date), 1), 'yyyy-MM-dd');

/** The key of what is typed into a count: one device may count the same day of two restaurants. */
export const dayCountId = (organizationId = '', date: string) => `${organizationId}:${date}`;

export const findCashBalanceForDate = (date: string, balances: readonly CashBalance[]) =>
  balances.find((balance) => balance.date === date) ?? null;

/**
 * The date that money counts for now. One that was closed stays until the register is opened again: the
 * rest of the night then belongs to the next one.
 */
export function getOpenDate(
  balances: readonly CashBalance[],
  openings: readonly CashDayOpening[],
  now = currentTime(),
) {
  const opened = new Set(openings.map(({ previousCashBalanceId }) => previousCashBalanceId));
  let date = getTodayBusinessDate(now);
  while (opened.has(findCashBalanceForDate(date, balances)?.id ?? '')) date = getNextDay(date);
  return date;
}

export const getCloseBefore = (date: string, balances: readonly CashBalance[]) =>
  getLatestCashBalance(balances.filter((balance) => balance.date < date));

/** What the close before this date left in the drawer. */
export const getPreviousStartingCash = (date: string, balances: readonly CashBalance[]) =>
  getCloseBefore(date, balances)?.startingCash ?? 0;

/** The opening that began this date: the one after the close before it. */
export function findOpeningForDate(
  date: string,
  balances: readonly CashBalance[],
  openings: readonly CashDayOpening[],
): CashDayOpening | null {
  const previousId = getCloseBefore(date, balances)?.id ?? null;
  return openings
    .filter(({ previousCashBalanceId }) => previousCashBalanceId === previousId)
    .reduce<CashDayOpening | null>(
      (latest, opening) => (latest && latest.openedAt >= opening.openedAt ? latest : opening),
      null,
    );
}

/** Tabs of this date that nobody has paid yet, the oldest first. */
export const getOpenTabsCreatedOn = (tabs: readonly Tab[], date: string) =>
  tabs
    .filter(({ isOpen, createdAt }) => isOpen && getBusinessDayKey(createdAt) === date)
    .sort((one, other) => one.createdAt.getTime() - other.createdAt.getTime());
