/*
 * Lists the discounts given in a period, to a single product or to a whole tab. It only describes
 * the source and how a record looks, and leaves the reading, the waiting and the errors to
 * AuditLog. The table and the narrow entry show the same facts in two shapes.
 */
import { queryKeys } from '../../data/query-keys';
import { auditHistoryService } from './audit-history-service';
import { AuditLog } from './audit-log';
import type { LogPeriod } from './log-period';
import { useLogCells } from './use-log-cells';

const source = {
  key: queryKeys.discountApplicationHistory,
  read: auditHistoryService.getDiscountApplicationHistory,
};

/**
 * A missing customer or user goes through orUnknown, because there should be a name. A missing
 * product says that the whole tab got the discount, so it becomes a dash in the table and drops
 * out of the narrow facts.
 */
export function DiscountApplicationsLog(period: LogPeriod) {
  const { translator, formatAmount, formatDateTime, time, orUnknown } = useLogCells();
  return (
    <AuditLog
      {...period}
      source={source}
      tableFrom={720}
      narrow={(entry) => ({
        title: `${orUnknown(entry.tabCustomerName)}: ${entry.discountPercent}%`,
        amount: formatAmount(entry.discountAmount),
        facts: [entry.productName, orUnknown(entry.byName), formatDateTime(entry.at)],
      })}
      columns={[
        { id: 'appliedAt', header: translator('Global.date'), cell: ({ at }) => time(at) },
        {
          id: 'tab',
          header: translator('Logs.tab'),
          cell: ({ tabCustomerName }) => orUnknown(tabCustomerName),
        },
        {
          id: 'product',
          header: translator('Global.product'),
          // Its name outlives the line; a discount on the whole tab never has one.
          cell: ({ productName }) => productName || '-',
        },
        {
          id: 'percentage',
          header: translator('Logs.discountPercent'),
          align: 'right',
          // Written as stored, without rounding: 12.5 becomes 12.5%.
          cell: ({ discountPercent }) => `${discountPercent}%`,
        },
        {
          id: 'amount',
          header: translator('Logs.discountAmount'),
          align: 'right',
          cell: ({ discountAmount }) => formatAmount(discountAmount),
        },
        {
          id: 'appliedBy',
          header: translator('Logs.appliedBy'),
          cell: ({ byName }) => orUnknown(byName),
        },
      ]}
    />
  );
}
