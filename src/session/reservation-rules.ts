/**
 * Brings times of day, dates and closed days of uncertain form into one normal form, or null where
 * nothing valid is left. Bad entries of a list are dropped without an error.
 */
export const DEFAULT_TIME_ZONE = 'America/Costa_Rica';

export function parseTimeOfDay(text: string | null | undefined) {
  // Without a match both parts are undefined and become NaN, which fails the comparisons below, so
  // the result is null.
  const [, hourText, minuteText] = /^(\d{1,2}):(\d{2})/.exec(text?.trim() ?? '') ?? [];
  const hours = Number(hourText);
  const minutes = Number(minuteText);
  return hours <= 23 && minutes <= 59 ? { hours, minutes } : null;
}

/** "9:05" and "09:05:00" both give "09:05"; what is no time of day gives null. */
export function normalizeTimeOfDay(text: string | null | undefined): string | null {
  const time = parseTimeOfDay(text);
  if (!time) return null;
  return [time.hours, time.minutes].map((part) => String(part).padStart(2, '0')).join(':');
}

/** "2026-02-28" is one, "2026-02-30" is not. */
export function isValidDateKey(text: string): boolean {
  if (!/^\d{4}-\d{2}-\d{2}$/.test(text)) return false;
  const date = new Date(`${text}T00:00:00Z`);
  // An engine may turn 30 February into 2 March or into an invalid date. The NaN check comes first
  // because toISOString throws on the latter.
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(text);
}

/** Nothing left means that no day is closed, which is stored as null. */
const sortedOrNull = <T>(values: T[]) =>
  values.length > 0 ? [...new Set(values)].sort((a, b) => (a < b ? -1 : 1)) : null;

export function sanitizeClosedWeekdays(value: unknown): number[] | null {
  if (!Array.isArray(value)) return null;
  const weekdays = value.map(Number);
  // ['6', 1, 7, 1] gives [1, 6].
  return sortedOrNull(weekdays.filter((day) => Number.isInteger(day) && day >= 0 && day <= 6));
}

export function sanitizeClosedDates(value: unknown): string[] | null {
  if (!Array.isArray(value)) return null;
  const texts = value.filter((entry) => typeof entry === 'string').map((text) => text.trim());
  return sortedOrNull(texts.filter(isValidDateKey));
}
