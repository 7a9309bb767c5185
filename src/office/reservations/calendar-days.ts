import {
  addDays,
  addMonths,
  eachDayOfInterval,
  endOfMonth,
  endOfWeek,
  type Locale,
  startOfDay,
  startOfMonth,
  startOfWeek,
} from 'date-fns';

export const CALENDAR_VIEWS = ['month', 'week', 'day'] as const;
export type CalendarView = (typeof CALENDAR_VIEWS)[number];

/** Whole weeks, as the language begins them, or one day. */
export function getShownDays(date: Date, view: CalendarView, locale: Locale): [Date, ...Date[]] {
  if (view === 'day') return [startOfDay(date)];
  const [first, last] = view === 'month' ? [startOfMonth(date), endOfMonth(date)] : [date, date];
  const start = startOfWeek(first, { locale });
  const [, ...others] = eachDayOfInterval({ start, end: endOfWeek(last, { locale }) });
  return [start, ...others];
}

/** What the calendar needs: from the first moment it shows to the one after its last. */
export function getCalendarRange(date: Date, view: CalendarView, locale: Locale) {
  const days = getShownDays(date, view, locale);
  return { start: days[0], end: addDays(days.at(-1) ?? days[0], 1) };
}

export const leaf = (date: Date, view: CalendarView, by: 1 | -1) =>
  view === 'month' ? addMonths(date, by) : addDays(date, view === 'week' ? 7 * by : by);
