import { addDays } from 'date-fns';
import { readAllPages } from '../../data/read-all-pages';
import { readNames } from '../../data/read-names';
import { untilAnswered } from '../../data/register-write';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { getNextBusinessDayStart } from '../../tabs/business-day';
import type { CashWithdrawal } from '../cash-day';
import { toLocalDate } from '../close-out-dates';

export type NewCashWithdrawal = Pick<
  CashWithdrawal,
  'id' | 'amount' | 'justification' | 'date' | 'organizationId' | 'withdrawnBy'
>;

const withdrawalsOf = (organizationId: string) =>
  getBackendClient().from('cash_withdrawals').select().eq('organization_id', organizationId);

const newestFirst = ['withdrawn_at', { ascending: false }] as const;

export const cashWithdrawalService = {
  /**
   * Whatever counts for a business date or for one of its shifts: what was recorded under the date,
   * though taken after midnight or on another day, and what was taken until the day after it ended: a
   * forgotten one is counted then.
   */
  async getCashWithdrawals(organizationId: string, date: string): Promise<CashWithdrawal[]> {
    const from = toLocalDate(date).toISOString();
    const to = addDays(getNextBusinessDayStart(date), 1).toISOString();
    const { data } = await withdrawalsOf(organizationId)
      .or(`date.eq.${date},and(withdrawn_at.gte.${from},withdrawn_at.lt.${to})`)
      .order(...newestFirst)
      .throwOnError();
    return withNames(data);
  },

  /** Taken between two moments, both included. */
  async getCashWithdrawalsByRange(organizationId: string, from: Date, to: Date) {
    const rows = await readAllPages((first, last) =>
      withdrawalsOf(organizationId)
        .gte('withdrawn_at', from.toISOString())
        .lte('withdrawn_at', to.toISOString())
        .order(...newestFirst)
        .order('id')
        .range(first, last),
    );
    return withNames(rows);
  },

  /** Repeated under the same id, it stays one withdrawal. */
  async createCashWithdrawal(withdrawal: NewCashWithdrawal): Promise<CashWithdrawal> {
    const { data } = await untilAnswered(() =>
      getBackendClient()
        .from('cash_withdrawals')
        .upsert({
          id: withdrawal.id,
          amount: withdrawal.amount,
          justification: withdrawal.justification,
          date: withdrawal.date,
          withdrawn_by: withdrawal.withdrawnBy,
          organization_id: withdrawal.organizationId,
        })
        .select()
        .single()
        .throwOnError(),
    );
    return toWithdrawal(data, '');
  },

  async deleteCashWithdrawal(id: string) {
    await getBackendClient().from('cash_withdrawals').delete().eq('id', id).throwOnError();
  },
};

async function withNames(rows: Row<'cash_withdrawals'>[]) {
  const names = await readNames(
    'profiles',
    'full_name',
    rows.map((row) => row.withdrawn_by),
  );
  // A PIN user takes it under the sign-in of a member.
  const nameOf = ({ operator_name, withdrawn_by }: Row<'cash_withdrawals'>) =>
    operator_name || names.get(withdrawn_by ?? '') || 'Unknown User';
  return rows.map((row) => toWithdrawal(row, nameOf(row)));
}

const toWithdrawal = (row: Row<'cash_withdrawals'>, withdrawnByName: string): CashWithdrawal => ({
  id: row.id,
  amount: row.amount,
  justification: row.justification,
  withdrawnBy: row.withdrawn_by ?? '',
  withdrawnByName,
  withdrawnAt: new Date(row.withdrawn_at ?? row.date),
  date: row.date,
  organizationId: row.organization_id ?? '',
});
