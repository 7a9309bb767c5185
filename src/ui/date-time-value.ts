/*
 * Converts between the text of a date and time and the twelve-hour parts that a person picks. Both
 * directions use one pattern, so the text keeps its shape.
 */
import { format, isValid, parse } from 'date-fns';

export const DATE_TIME_PATTERN = "yyyy-MM-dd'T'HH:mm";

export type Period = 'AM' | 'PM';

export interface TimeOfDay {
  /** "1" to "12" */
  hour: string;
  /** "00" to "59" */
  minute: string;
  period: Period;
}

/** Reads "2026-03-07T19:30". No text reads as now, an unreadable one as nothing. */
export function readDateTime(value: string, now = new Date()): (TimeOfDay & { date: Date }) | null {
  const date = value ? parse(value, DATE_TIME_PATTERN, now) : now;
  if (!isValid(date)) return null;
  return {
    date,
    hour: format(date, 'h'),
    minute: format(date, 'mm'),
    period: date.getHours() < 12 ? 'AM' : 'PM',
  };
}

export function writeDateTime(day: Date, { hour, minute, period }: TimeOfDay) {
  // Twelve counts as zero before the half day is added: 12 AM gives 0, 12 PM gives 12 and 7 PM
  // gives 19.
  const hours = (Number(hour) % 12) + (period === 'PM' ? 12 : 0);
  // A copy, because `setHours` changes its object and the caller still holds the day.
  const date = new Date(day);
  date.setHours(hours, Number(minute), 0, 0);
  return format(date, DATE_TIME_PATTERN);
}
