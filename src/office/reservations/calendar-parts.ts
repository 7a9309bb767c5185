import { setHours } from 'date-fns';
import type { CalendarView } from './calendar-days';
import { isClosedOn } from './closed-days';
import type { Reservation, ReservationRules } from './reservation';

export type CalendarProps = {
  date: Date;
  view: CalendarView;
  reservations: Reservation[];
  rules: ReservationRules;
  /** Somebody wants to come then. */
  onSelectTime: (start: Date) => void;
  onSelectHour: (hour: Date) => void;
};

/** At noon nobody disputes which day it is. */
export const isClosedDay = (day: Date, rules: ReservationRules) =>
  isClosedOn(setHours(day, 12), rules);

/** A closed day is hatched. */
export const CALENDAR_CELL =
  'grid min-w-0 border-t border-r data-closed:bg-[repeating-linear-gradient(45deg,var(--muted)_0_6px,transparent_6px_12px)]';
