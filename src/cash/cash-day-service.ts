import { readNames } from '../data/read-names';
import { untilAnswered, writeToRegister } from '../data/register-write';
import type { Row } from '../data/rows';
import { getBackendClient } from '../data/tenant-service';
import { isDuplicate } from '../platform/failures';
import type { CashBalance, CashDayOpening, NewCashDayOpening } from './cash-day';
import { toLocalDate } from './close-out-dates';
import { fromCountColumns, toCountColumns } from './count-columns';

const NEWEST = 30;

/** Somebody else was quicker; the day is open all the same. */
export class DayAlreadyOpenedError extends Error {
  override name = 'DayAlreadyOpenedError';
  constructor(cause?: unknown) {
    super('Day already opened', { cause });
  }
}

/** Another device has counted this day, or begun its next shift; what it wrote stands. */
export class AlreadyRecordedError extends Error {
  override name = 'AlreadyRecordedError';
}

/** Another register sold something since the day was read; its money would be in no count. */
export class SoldMeanwhileError extends Error {
  override name = 'SoldMeanwhileError';
}

/** Passes on the answer of a write that only the first device may make. */
export const orAlreadyRecorded = (error: unknown): never => {
  throw isDuplicate(error) ? new AlreadyRecordedError('Already recorded', { cause: error }) : error;
};

export type NewCashBalance = Omit<
  CashBalance,
  'cashDifference' | 'cardDifference' | 'balancedAt'
> & {
  /** How many sales of the day the count knows of. */
  salesCount?: number;
};

export const cashBalancesService = {
  /** The newest close-outs, the latest day first. */
  async getCashBalances(organizationId: string): Promise<CashBalance[]> {
    const { data } = await getBackendClient()
      .from('cash_balances')
      .select()
      .eq('organization_id', organizationId)
      .order('date', { ascending: false })
      // Days that were closed twice, long ago, must look the same on every device.
      .order('balanced_at', { ascending: false })
      .order('id')
      .limit(NEWEST)
      .throwOnError();
    const nameless = data.filter((row) => !row.balanced_by_name);
    const names = await readNames(
      'profiles',
      'full_name',
      nameless.map((row) => row.balanced_by),
    );
    return data.map((row) => toCashBalance(row, names.get(row.balanced_by ?? '')));
  },

  /**
   * Closes a day, or corrects the close-out with this id. Repeated, it changes nothing. Throws
   * `AlreadyRecordedError` when the day was closed elsewhere, `SoldMeanwhileError` when it has other sales.
   */
  async recordCashBalance(balance: NewCashBalance): Promise<CashBalance> {
    const row = await writeToRegister('record_cash_balance', {
      p_balance: {
        ...toCountColumns(balance),
        id: balance.id,
        organization_id: balance.organizationId,
        date: balance.date,
        opening_cash: balance.openingCash,
        balanced_by: balance.balancedBy,
        balanced_by_name: balance.balancedByName,
        sales_count: balance.salesCount,
        utc_offset_minutes: -toLocalDate(balance.date).getTimezoneOffset(),
      },
    }).catch((error) => {
      if (error.code === 'PT409') throw new SoldMeanwhileError('Sold meanwhile', { cause: error });
      return orAlreadyRecorded(error);
    });
    return toCashBalance(row, undefined);
  },
};

export const cashDayOpeningsService = {
  async getCashDayOpenings(organizationId: string): Promise<CashDayOpening[]> {
    const { data } = await getBackendClient()
      .from('cash_day_openings')
      .select()
      .eq('organization_id', organizationId)
      .order('opened_at', { ascending: false })
      .limit(NEWEST)
      .throwOnError();
    return data.map(toOpening);
  },

  /** Repeated under the same id, it stays one opening. Throws when somebody else opened the day. */
  async createCashDayOpening(opening: NewCashDayOpening, userId: string, organizationId: string) {
    const { data } = await untilAnswered(() =>
      getBackendClient()
        .from('cash_day_openings')
        .upsert({
          id: opening.id,
          organization_id: organizationId,
          previous_cash_balance_id: opening.previousCashBalanceId,
          expected_cash: opening.expectedCash,
          counted_cash: opening.countedCash,
          notes: opening.notes.trim() || null,
          opened_by: userId,
          opened_by_name: opening.openedByName || null,
        })
        .select()
        .single()
        .throwOnError(),
    ).catch((error) => {
      throw isDuplicate(error) ? new DayAlreadyOpenedError(error) : error;
    });
    return toOpening(data);
  },
};

const toCashBalance = (
  row: Row<'cash_balances'>,
  accountName: string | undefined,
): CashBalance => ({
  id: row.id,
  date: row.date,
  ...fromCountColumns(row),
  currency: row.currency,
  notes: row.notes ?? '',
  balancedBy: row.balanced_by ?? '',
  balancedByName: row.balanced_by_name || accountName || 'Unknown User',
  balancedAt: new Date(row.balanced_at ?? row.date),
  organizationId: row.organization_id ?? '',
});

const toOpening = (row: Row<'cash_day_openings'>): CashDayOpening => ({
  id: row.id,
  organizationId: row.organization_id ?? '',
  previousCashBalanceId: row.previous_cash_balance_id,
  expectedCash: row.expected_cash,
  countedCash: row.counted_cash,
  cashDifference: row.cash_difference ?? 0,
  notes: row.notes,
  openedBy: row.opened_by,
  openedByName: row.opened_by_name,
  openedAt: new Date(row.opened_at ?? Date.now()),
});
