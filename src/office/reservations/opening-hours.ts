import { addDays, addHours, set, startOfHour } from 'date-fns';
import { parseTimeOfDay } from '../../session/reservation-rules';
import type { ReservationRules } from './reservation';

type OpeningHours = Pick<ReservationRules, 'reservationOpensAt' | 'reservationClosesAt'>;

export function timeOfDayToMinutes(text: string | null | undefined) {
  const time = parseTimeOfDay(text);
  return time && time.hours * 60 + time.minutes;
}

/** In minutes since midnight. Null while reservations are taken all day. */
function openMinutes({ reservationOpensAt, reservationClosesAt }: OpeningHours) {
  const opens = timeOfDayToMinutes(reservationOpensAt);
  const closes = timeOfDayToMinutes(reservationClosesAt);
  return opens === null || closes === null ? null : { opens, closes };
}

/** The closing time is the last one at which guests may still come. */
export function isWithinOpeningHours(moment: Date, hours: OpeningHours) {
  const open = openMinutes(hours);
  const minutes = moment.getHours() * 60 + moment.getMinutes();
  return !open || (minutes >= open.opens && minutes <= open.closes);
}

/** 19:14 gives 19:00, 19:15 gives 19:30, 19:45 gives 20:00. */
export function roundToHalfHour(moment: Date) {
  const halves = Math.floor((moment.getMinutes() + 15) / 30);
  return set(moment, { minutes: halves * 30, seconds: 0, milliseconds: 0 });
}

/** What a new reservation proposes: the next time at which guests may come, closed days aside. */
export function getNextBookableTime(moment: Date, hours: OpeningHours) {
  const rounded = roundToHalfHour(moment);
  const open = openMinutes(hours);
  if (!open || isWithinOpeningHours(rounded, hours)) return rounded;
  const opening = set(rounded, { hours: 0, minutes: open.opens });
  return rounded < opening ? opening : addDays(opening, 1);
}

export const getHourWindow = (moment: Date) => {
  const start = startOfHour(moment);
  return { start, end: addHours(start, 1) };
};

/** The clock hours that a calendar shows, the last one excluded: those in which guests may come. */
export function getOpenHours(hours: OpeningHours): [from: number, to: number] {
  const open = openMinutes(hours);
  return open ? [Math.floor(open.opens / 60), Math.floor(open.closes / 60) + 1] : [0, 24];
}
