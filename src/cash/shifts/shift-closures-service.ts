import { readNames } from '../../data/read-names';
import { untilAnswered, writeToRegister } from '../../data/register-write';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { currentTime } from '../../platform/clock';
import type { ShiftClosure } from '../cash-day';
import { AlreadyRecordedError, orAlreadyRecorded } from '../cash-day-service';
import { fromCountColumns, toCountColumns } from '../count-columns';

export type NewShiftClosure = Pick<
  ShiftClosure,
  | 'id'
  | 'organizationId'
  | 'date'
  | 'startTime'
  | 'endTime'
  | 'openingCash'
  | 'expectedCash'
  | 'expectedCard'
  | 'closedBy'
  | 'closedByName'
>;

export const shiftClosuresService = {
  /** Of one date, the first shift first. */
  async getShiftClosures(organizationId: string, date: string): Promise<ShiftClosure[]> {
    const { data } = await getBackendClient()
      .from('shift_closures')
      .select()
      .eq('organization_id', organizationId)
      .eq('date', date)
      .order('start_time')
      .order('id')
      .throwOnError();
    const nameless = data.filter((row) => row.closed_by_name === null);
    const names = await readNames(
      'profiles',
      'full_name',
      nameless.map((row) => row.closed_by),
    );
    return data.map((row, index) =>
      toShiftClosure(row, index + 1, names.get(row.closed_by ?? '') ?? ''),
    );
  },

  /** The last one that was counted before a date. */
  async getShiftBefore(organizationId: string, date: string) {
    const { data } = await getBackendClient()
      .from('shift_closures')
      .select('date, end_time, starting_cash')
      .eq('organization_id', organizationId)
      .lt('date', date)
      .not('balanced_at', 'is', null)
      .order('date', { ascending: false })
      .order('start_time', { ascending: false })
      .limit(1)
      .maybeSingle()
      .throwOnError();
    if (!data) return null;
    return {
      date: data.date,
      endTime: new Date(data.end_time),
      startingCash: data.starting_cash ?? 0,
    };
  },

  /** Begins a shift whose money is still to be counted. Throws while another one is open. */
  async createShiftClosure(shift: NewShiftClosure) {
    await writeToRegister('start_shift_closure', {
      p_shift: {
        id: shift.id,
        organization_id: shift.organizationId,
        date: shift.date,
        start_time: shift.startTime,
        end_time: shift.endTime,
        opening_cash: shift.openingCash,
        expected_cash: shift.expectedCash,
        expected_card: shift.expectedCard,
        closed_by: shift.closedBy,
        closed_by_name: shift.closedByName || null,
      },
    }).catch(orAlreadyRecorded);
  },

  /**
   * Records what was counted. A shift that another device has counted meanwhile stays as it is; one whose
   * answer was lost is known by its time.
   */
  async updateShiftClosure(shift: ShiftClosure): Promise<ShiftClosure> {
    const balancedAt = currentTime().toISOString();
    const { data } = await untilAnswered(() => {
      const update = getBackendClient()
        .from('shift_closures')
        .update({
          ...toCountColumns(shift),
          end_time: shift.endTime.toISOString(),
          cash_balance_id: shift.cashBalanceId,
          balanced_at: balancedAt,
        })
        .eq('id', shift.id);
      const isUncounted = `balanced_at.is.null,balanced_at.eq.${balancedAt}`;
      return (shift.balancedAt ? update : update.or(isUncounted)).select().throwOnError();
    });
    if (!data[0]) throw new AlreadyRecordedError('Already recorded');
    return toShiftClosure(data[0], shift.shiftNumber, shift.closedByName);
  },
};

const toShiftClosure = (
  row: Row<'shift_closures'>,
  shiftNumber: number,
  accountName: string,
): ShiftClosure => ({
  id: row.id,
  date: row.date,
  shiftNumber,
  startTime: new Date(row.start_time),
  endTime: new Date(row.end_time),
  ...fromCountColumns(row),
  currency: row.currency,
  notes: row.notes ?? '',
  closedBy: row.closed_by ?? '',
  closedByName: row.closed_by_name ?? accountName,
  closedAt: new Date(row.closed_at ?? row.start_time),
  balancedAt: row.balanced_at ? new Date(row.balanced_at) : null,
  organizationId: row.organization_id ?? '',
  cashBalanceId: row.cash_balance_id,
});
