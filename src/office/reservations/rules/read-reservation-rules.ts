/*
 * Turns the texts of the settings form into the rules of an organization. findProblem and
 * toOrganizationChanges round times with the same function, so the hours that are checked are the
 * hours that are saved.
 */
import type { TranslationKey } from '../../../i18n/translate';
import { isValidDateKey, parseTimeOfDay } from '../../../session/reservation-rules';
import { parseInputNumber } from '../../../ui/input-number';
import { timeOfDayToMinutes } from '../opening-hours';

/** Guests come at full and half hours: 09:20 gives "09:30", and 23:45 or later "00:00". */
export function parseHalfHourTime(text: string): string | null {
  const time = parseTimeOfDay(text);
  if (!time) return null;
  // Counts half hours since midnight: 09:20 is 560 minutes, plus 15 makes 575, and 575 / 30 gives
  // 19, so 09:30. From 23:45 on the count reaches 48, which wraps to 0.
  const halves = Math.floor((time.hours * 60 + time.minutes + 15) / 30) % 48;
  return `${String(Math.floor(halves / 2)).padStart(2, '0')}:${halves % 2 ? '30' : '00'}`;
}

/** The list with one more date, in their order; what is no date changes nothing. */
export const withDate = (dates: string[], date: string) =>
  isValidDateKey(date.trim()) ? [...new Set([...dates, date.trim()])].sort() : dates;

export interface RulesForm {
  maxPax: string;
  opensAt: string;
  closesAt: string;
  closedWeekdays: number[];
  closedDates: string[];
  /** Chosen, and not in the list yet. */
  newDate: string;
  image: File | null;
}

export const IMAGE_TYPES: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
};
const IMAGE_MAX_BYTES = 2 * 1024 * 1024;

const hasLimit = ({ maxPax }: RulesForm) => maxPax.trim() !== '';
const readLimit = ({ maxPax }: RulesForm) => parseInputNumber(maxPax, true) ?? 0;

/**
 * An empty field means no limit and is fine; a 0 or text that gives no number is not.
 */
export const isLimitMissing = (form: RulesForm) => hasLimit(form) && readLimit(form) < 1;

/** What keeps the rules from being saved. */
export function findProblem({ opensAt, closesAt, image }: RulesForm): TranslationKey | null {
  const [opens, closes] = [opensAt, closesAt].map(parseHalfHourTime).map(timeOfDayToMinutes);
  if ((opens === null) !== (closes === null)) return 'Reservations.hoursBothRequired';
  // Times are compared within one day, so closing at midnight, minute 0, is refused after any
  // opening.
  if (opens != null && closes != null && opens >= closes) return 'Reservations.hoursInvalidRange';
  if (image && !(image.type in IMAGE_TYPES)) return 'Reservations.imageTypeError';
  if (image && image.size > IMAGE_MAX_BYTES) return 'Reservations.imageSizeError';
  return null;
}

export const toOrganizationChanges = (form: RulesForm) => ({
  reservationMaxPaxPerHour: hasLimit(form) ? readLimit(form) : null,
  reservationOpensAt: parseHalfHourTime(form.opensAt),
  reservationClosesAt: parseHalfHourTime(form.closesAt),
  reservationClosedWeekdays: form.closedWeekdays,
  reservationClosedDates: withDate(form.closedDates, form.newDate),
});
