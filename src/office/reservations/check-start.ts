/*
 * Decides whether a reservation may begin at a moment. refusalOf names the reason or returns null,
 * and assertOpenAt throws that reason as a RefusedStart. The closed day is checked first, so it is
 * the one reported when the hour is wrong too.
 */
import { isClosedOn, toDateKeyInTimeZone } from './closed-days';
import { isWithinOpeningHours } from './opening-hours';
import type { Reservation, ReservationRules } from './reservation';

export type StartRefusal = 'CLOSED_DAY' | 'OUTSIDE_HOURS';

/** Why guests can't come then. A reservation may stay on its day, though that was closed since. */
export function refusalOf(
  start: Date,
  rules: ReservationRules,
  stored?: Reservation,
): StartRefusal | null {
  const dayOf = (moment: Date) => toDateKeyInTimeZone(moment, rules.timezone);
  // Moving a booking from 18:00 to 20:00 passes on a day closed since, but 20:00 must still lie
  // within the opening hours.
  const keepsItsDay = stored !== undefined && dayOf(stored.startsAt) === dayOf(start);
  if (!keepsItsDay && isClosedOn(start, rules)) return 'CLOSED_DAY';
  return isWithinOpeningHours(start, rules) ? null : 'OUTSIDE_HOURS';
}

export class RefusedStart extends Error {
  constructor(readonly refusal: StartRefusal) {
    super(refusal);
    this.name = refusal;
  }
}

export function assertOpenAt(...booking: Parameters<typeof refusalOf>) {
  const refusal = refusalOf(...booking);
  if (refusal) throw new RefusedStart(refusal);
}
