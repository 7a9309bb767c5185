import { cashWithdrawalService } from '../../cash/withdrawals/cash-withdrawal-service';
import { readAllPages } from '../../data/read-all-pages';
import { getProfilesMapByIds, readNames } from '../../data/read-names';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { isMissingTableError } from '../../platform/failures';
import type {
  CashWithdrawalRecord,
  DiscountApplicationRecord,
  TabDeletionRecord,
  TabItemDeletionRecord,
} from './audit-history';
import { parseItemsSnapshot } from './items-snapshot';

/** The tables that the database's triggers write, and how they name the time and the person. */
const HISTORIES = {
  tab_item_deletions_history: { time: 'deleted_at', person: 'deleted_by' },
  tab_deletions_history: { time: 'deleted_at', person: 'deleted_by' },
  discount_application_history: { time: 'applied_at', person: 'applied_by' },
  cash_withdrawal_deletions_history: { time: 'withdrawn_at', person: 'deleted_by' },
} as const;

type History = keyof typeof HISTORIES;

/** The newest first, both ends included. Only administrators see any. */
async function readHistory<Table extends History>(
  table: Table,
  organizationId: string,
  from: Date,
  to: Date,
) {
  const { time, person } = HISTORIES[table];
  const rows = (await readAllPages<object>((first, last) =>
    getBackendClient()
      .from(table as string as 'tab_deletions_history')
      .select()
      .eq('organization_id', organizationId)
      .gte(time, from.toISOString())
      .lte(time, to.toISOString())
      .order(time, { ascending: false })
      .order('id')
      .range(first, last),
  )) as (Row<Table> & Record<string, string | null>)[];
  const personOf = (row: (typeof rows)[number]) => row[person] ?? null;
  const people = new Set(rows.map(personOf).filter((id) => id !== null));
  const names = await getProfilesMapByIds([...people]);
  return rows.map((row) => ({
    row: row as Row<Table>,
    common: {
      id: row.id,
      at: new Date(row[time] ?? 0),
      byName: row.operator_name || names.get(personOf(row) ?? '') || personOf(row),
      tabCustomerName: row.tab_customer_name,
      tabId: row.tab_id,
    },
  }));
}

export const auditHistoryService = {
  async getTabItemDeletionHistory(organizationId: string, from: Date, to: Date) {
    const rows = await readHistory('tab_item_deletions_history', organizationId, from, to);
    return rows.map(
      ({ row, common }): TabItemDeletionRecord => ({
        ...common,
        eventType: row.event_type,
        productName: row.product_name,
        removedQuantity: row.removed_quantity,
        removedAmount: row.removed_amount,
      }),
    );
  },

  async getTabDeletionHistory(organizationId: string, from: Date, to: Date) {
    const rows = await readHistory('tab_deletions_history', organizationId, from, to);
    return rows.map(
      ({ row, common }): TabDeletionRecord => ({
        ...common,
        itemsCount: row.items_count,
        tabTotal: row.tab_total,
        itemsSnapshot: parseItemsSnapshot(row.items_snapshot),
      }),
    );
  },

  async getDiscountApplicationHistory(organizationId: string, from: Date, to: Date) {
    const rows = await readHistory('discount_application_history', organizationId, from, to);
    return rows.map(
      ({ row, common }): DiscountApplicationRecord => ({
        ...common,
        productName: row.product_name,
        discountPercent: row.discount_percent,
        discountAmount: row.discount_amount,
      }),
    );
  },

  /** Also those that were deleted since, where the database keeps them. */
  async getCashWithdrawals(
    organizationId: string,
    from: Date,
    to: Date,
  ): Promise<CashWithdrawalRecord[]> {
    const [present, deleted] = await Promise.all([
      cashWithdrawalService.getCashWithdrawalsByRange(organizationId, from, to),
      readHistory('cash_withdrawal_deletions_history', organizationId, from, to).catch((error) => {
        if (isMissingTableError(error)) return [];
        throw error;
      }),
    ]);
    const names = await readNames(
      'profiles',
      'full_name',
      deleted.map(({ row }) => row.withdrawn_by),
    );
    const gone = deleted.map(({ row, common }) => ({
      id: row.id,
      amount: row.amount,
      justification: row.justification,
      withdrawnAt: common.at,
      withdrawnByName: row.withdrawn_by_name || (names.get(row.withdrawn_by ?? '') ?? ''),
      deletedByName: common.byName,
    }));
    return [...present, ...gone].sort((one, other) => +other.withdrawnAt - +one.withdrawnAt);
  },
};
