import type { Row } from '../../data/rows';
import type { Organization } from '../../session/organization';

/** Somebody who wants a table. It occupies the clock hour in which it starts. */
export interface Reservation {
  id: string;
  customerName: string;
  phone: string;
  /** How many come. */
  pax: number;
  startsAt: Date;
  allergies: string;
}

export type ReservationInput = Omit<Reservation, 'id'>;

/** When an organization takes reservations, and how many guests of an hour. */
export type ReservationRules = Pick<
  Organization,
  | 'timezone'
  | 'reservationOpensAt'
  | 'reservationClosesAt'
  | 'reservationClosedWeekdays'
  | 'reservationClosedDates'
  | 'reservationMaxPaxPerHour'
>;

export const mapReservationRow = (row: Row<'reservations'>): Reservation => ({
  id: row.id,
  customerName: row.customer_name,
  phone: row.phone ?? '',
  pax: row.pax,
  startsAt: new Date(row.starts_at),
  allergies: row.allergies ?? '',
});
