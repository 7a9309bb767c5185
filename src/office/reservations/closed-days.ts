import { format } from 'date-fns';
import { getOrganizationWeekday } from '../../catalog/products/product-availability';
import { DEFAULT_TIME_ZONE } from '../../session/reservation-rules';
import type { ReservationRules } from './reservation';

export const toDateKey = (moment: Date) => format(moment, 'yyyy-MM-dd');

const formatters = new Map<string, Intl.DateTimeFormat>();

/** Making one takes longer than drawing a whole month with it. */
function dateKeyFormatter(timeZone: string) {
  const known = formatters.get(timeZone);
  if (known) return known;
  // Canadians write 2026-12-25.
  const formatter = new Intl.DateTimeFormat('en-CA', {
    timeZone,
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
  });
  formatters.set(timeZone, formatter);
  return formatter;
}

export function toDateKeyInTimeZone(moment: Date, timeZone: string) {
  try {
    return dateKeyFormatter(timeZone.trim() || DEFAULT_TIME_ZONE).format(moment);
  } catch {
    return toDateKey(moment);
  }
}

/** By the date of this device and by that of the restaurant: either may be the closed one. */
export function isClosedOn(
  moment: Date,
  { reservationClosedWeekdays, reservationClosedDates, timezone }: ReservationRules,
) {
  const weekdays = reservationClosedWeekdays ?? [];
  const dates = reservationClosedDates ?? [];
  const zone = timezone.trim() || DEFAULT_TIME_ZONE;
  return (
    (weekdays.length > 0 &&
      (weekdays.includes(moment.getDay()) ||
        weekdays.includes(getOrganizationWeekday(zone, moment)))) ||
    (dates.length > 0 &&
      (dates.includes(toDateKey(moment)) || dates.includes(toDateKeyInTimeZone(moment, zone))))
  );
}
