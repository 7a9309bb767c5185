/*
 * Lists what was removed from tabs in a period, each record either as a narrow entry or as a table
 * row. AuditLog receives the period, the source and both renderings; this component keeps no state
 * and offers no action on an entry. A change to what a record shows usually has to be made twice,
 * in the narrow facts and in the columns.
 */
import { queryKeys } from '../../data/query-keys';
import type { TabItemDeletionRecord } from './audit-history';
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
  const { translator, formatDateTime, time, orUnknown, recordedAmount } = useLogCells();
  // Any type other than 'quantity_reduced' reads as a deleted item, so a new event type would take
  // that label until it gets a case of its own.
  const eventOf = ({ eventType }: TabItemDeletionRecord) =>
    translator(eventType === 'quantity_reduced' ? 'Logs.quantityReduced' : 'Logs.itemDeleted');
  return (
    <AuditLog
      {...period}
      source={source}
      tableFrom={960}
      narrow={(entry) => ({
        title: `${entry.removedQuantity} × ${entry.productName}`,
        amount: recordedAmount(entry.removedAmount),
        facts: [
          eventOf(entry),
          entry.tabCustomerName || entry.tabId,
          orUnknown(entry.byName),
          formatDateTime(entry.at),
        ],
      })}
      columns={[
        { id: 'deletedAt', header: translator('Global.date'), cell: ({ at }) => time(at) },
        {
          id: 'eventType',
          header: translator('Logs.eventType'),
          cell: eventOf,
        },
        {
          id: 'tab',
          header: translator('Logs.tab'),
          // The id stands in for a missing or empty name. No word for unknown follows it, unlike
          // in the column of who deleted.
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
          // Null, undefined and an empty name all end up as the word for unknown.
          cell: ({ byName }) => orUnknown(byName),
        },
      ]}
    />
  );
}
