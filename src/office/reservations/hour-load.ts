import { getHourWindow } from './opening-hours';
import type { Reservation } from './reservation';

/** The guests who come in the clock hour of a moment, without those of one reservation. */
export function sumPaxInHour(reservations: Reservation[], moment: Date, withoutId?: string) {
  const { start, end } = getHourWindow(moment);
  return reservations
    .filter(({ id, startsAt }) => id !== withoutId && startsAt >= start && startsAt < end)
    .reduce((sum, { pax }) => sum + pax, 0);
}

/** How many guests an hour would have too many; 0 without a limit. */
export const paxOverLimit = (booked: number, requested: number, max: number | undefined) =>
  max === undefined ? 0 : Math.max(0, booked + requested - max);

export interface BookedHour {
  start: Date;
  reservations: Reservation[];
}

/** Every clock hour in which somebody comes, the earliest first. */
export function groupByHour(reservations: Reservation[]): BookedHour[] {
  const hours = new Map<number, BookedHour>();
  for (const reservation of reservations.toSorted((a, b) => +a.startsAt - +b.startsAt)) {
    const { start } = getHourWindow(reservation.startsAt);
    const hour = hours.get(+start) ?? { start, reservations: [] };
    hour.reservations.push(reservation);
    hours.set(+start, hour);
  }
  return [...hours.values()];
}
