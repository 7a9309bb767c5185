/*
 * Reads and writes reservations in the backend's table. Writes turn a reservation into columns
 * with toColumns, and rows come back through mapReservationRow. A failed write throws, so callers
 * get either the stored reservation or an error.
 */
import { changedFields } from '../../data/changed-fields';
import { readAllPages } from '../../data/read-all-pages';
import { getBackendClient } from '../../data/tenant-service';
import { mapReservationRow, type Reservation, type ReservationInput } from './reservation';

const table = () => getBackendClient().from('reservations');

/**
 * Blank phone and allergies are stored as null, which mapReservationRow turns back into empty
 * text.
 */
const toColumns = ({ customerName, phone, pax, startsAt, allergies }: ReservationInput) => ({
  customer_name: customerName.trim(),
  phone: phone.trim() || null,
  pax,
  starts_at: startsAt.toISOString(),
  allergies: allergies.trim() || null,
});

export const reservationsService = {
  /** From the start on, and before the end. */
  async getReservations(organizationId: string, start: Date, end: Date) {
    // The id breaks ties between equal starts; without it, rows could be repeated or skipped from
    // one page to the next.
    const rows = await readAllPages((first, last) =>
      table()
        .select()
        .eq('organization_id', organizationId)
        .gte('starts_at', start.toISOString())
        .lt('starts_at', end.toISOString())
        .order('starts_at')
        .order('id')
        .range(first, last),
    );
    return rows.map(mapReservationRow);
  },

  /** Sent again with the same id, after an answer was lost, it stays one reservation. */
  async createReservation(
    reservation: Reservation & { organizationId: string; createdBy: string | null },
  ) {
    const { data } = await table()
      .upsert({
        id: reservation.id,
        organization_id: reservation.organizationId,
        created_by: reservation.createdBy,
        ...toColumns(reservation),
      })
      .select()
      .single()
      .throwOnError();
    return mapReservationRow(data);
  },

  async updateReservation(stored: Reservation, input: ReservationInput) {
    // Both sides go through toColumns, so they are compared trimmed and with blanks as null. If no
    // row has the id any more, single() makes this fail.
    const { data } = await table()
      .update({
        ...changedFields(toColumns(input), toColumns(stored)),
        updated_at: new Date().toISOString(),
      })
      .eq('id', stored.id)
      .select()
      .single()
      .throwOnError();
    return mapReservationRow(data);
  },

  async deleteReservation(id: string) {
    // Deleting a reservation that is already gone matches no row and is no error.
    await table().delete().eq('id', id).throwOnError();
  },
};
