/*
 * Lists the cash withdrawals of a period, the deleted ones included. The source pairs the cache
 * key with the service's read, and AuditLog does the fetching and the states around it. The same
 * record is drawn twice, as table cells and as a narrow entry, so a change to one usually belongs
 * in the other.
 */
import { queryKeys } from '../../data/query-keys';
import type { CashWithdrawalRecord } from './audit-history';
import { auditHistoryService } from './audit-history-service';
import { AuditLog } from './audit-log';
import type { LogPeriod } from './log-period';
import { useLogCells } from './use-log-cells';

const source = {
  key: queryKeys.cashWithdrawalsRange,
  read: auditHistoryService.getCashWithdrawals,
};

export function CashWithdrawalsLog(period: LogPeriod) {
  const { translator, formatAmount, formatDateTime, time, orUnknown } = useLogCells();
  // Undefined means the withdrawal still stands and gives nothing; null means it was deleted by
  // somebody without a name, which still has to show. A plain truthiness check would mix up the
  // two.
  const deletedBy = ({ deletedByName }: CashWithdrawalRecord) =>
    deletedByName === undefined ? null : orUnknown(deletedByName);
  // Null for a standing withdrawal, which the narrow entry then leaves out of its facts.
  const deletion = (entry: CashWithdrawalRecord) =>
    deletedBy(entry) && `${translator('Logs.deletedBy')} ${deletedBy(entry)}`;
  return (
    <AuditLog
      {...period}
      source={source}
      tableFrom={640}
      narrow={(entry) => ({
        title: entry.justification || '-',
        amount: formatAmount(entry.amount),
        facts: [
          orUnknown(entry.withdrawnByName),
          formatDateTime(entry.withdrawnAt),
          deletion(entry),
        ],
      })}
      columns={[
        {
          id: 'withdrawnAt',
          header: translator('Global.date'),
          cell: ({ withdrawnAt }) => time(withdrawnAt),
        },
        {
          id: 'amount',
          header: translator('Withdrawals.amount'),
          align: 'right',
          cell: ({ amount }) => formatAmount(amount),
        },
        {
          id: 'justification',
          header: translator('Withdrawals.justification'),
          cell: ({ justification }) => justification || '-',
        },
        {
          id: 'withdrawnBy',
          header: translator('Logs.withdrawnBy'),
          cell: ({ withdrawnByName }) => orUnknown(withdrawnByName),
        },
        { id: 'deletedBy', header: translator('Logs.deletedBy'), cell: deletedBy },
      ]}
    />
  );
}
