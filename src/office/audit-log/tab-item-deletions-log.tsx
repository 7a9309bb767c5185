import { queryKeys } from '../../data/query-keys';
import { auditHistoryService } from './audit-history-service';
import { AuditLog } from './audit-log';
import type { LogPeriod } from './log-period';
import { useLogCells } from './use-log-cells';

const source = {
  key: queryKeys.tabItemDeletionHistory,
  read: auditHistoryService.getTabItemDeletionHistory,
};

/** What was taken off a tab after it had been ordered. */
export function TabItemDeletionsLog(period: LogPeriod) {
  const { translator, time, orUnknown, recordedAmount } = useLogCells();
  return (
    <AuditLog
      {...period}
      source={source}
      tableFrom={960}
      columns={[
        { id: 'deletedAt', header: translator('Global.date'), cell: ({ at }) => time(at) },
        {
          id: 'eventType',
          header: translator('Logs.eventType'),
          cell: ({ eventType }) =>
            translator(
              eventType === 'quantity_reduced' ? 'Logs.quantityReduced' : 'Logs.itemDeleted',
            ),
        },
        {
          id: 'tab',
          header: translator('Logs.tab'),
          cell: ({ tabCustomerName, tabId }) => tabCustomerName || tabId,
        },
        {
          id: 'product',
          header: translator('Global.product'),
          cell: ({ productName }) => productName,
        },
        {
          id: 'quantity',
          header: translator('Global.quantity'),
          align: 'right',
          cell: ({ removedQuantity }) => removedQuantity,
        },
        {
          id: 'amount',
          header: translator('Global.total'),
          align: 'right',
          cell: ({ removedAmount }) => recordedAmount(removedAmount),
        },
        {
          id: 'deletedBy',
          header: translator('Logs.deletedBy'),
          cell: ({ byName }) => orUnknown(byName),
        },
      ]}
    />
  );
}
