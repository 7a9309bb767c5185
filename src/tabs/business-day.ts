import { format, subDays } from 'date-fns';

/** A sale at two in the morning still belongs to last night. */
export const BUSINESS_DAY_START_HOUR = 4;

const DAY_KEY = 'yyyy-MM-dd';

/** This time, or before four in the morning the same one a day earlier. */
export const toBusinessDay = (time: Date) =>
  time.getHours() < BUSINESS_DAY_START_HOUR ? subDays(time, 1) : time;

/** The business day of a time, as "yyyy-MM-dd". */
export const getBusinessDayKey = (time: Date) => format(toBusinessDay(time), DAY_KEY);

/** When the business day ends and the next one starts. */
export function getNextBusinessDayStart(dayKey: string) {
  const [year = 0, month = 1, day = 1] = dayKey.split('-').map(Number);
  return new Date(year, month - 1, day + 1, BUSINESS_DAY_START_HOUR);
}
