/*
 * Shows the deleted tabs of a period as a log, in two layouts built from the same record: a narrow
 * entry with title, amount and facts, or a table row. AuditLog gets the period, the source to read
 * from and both renderings, while useLogCells supplies the shared wording and formats. Pressing
 * the view button puts the record into state, which opens the dialog with its items until closing
 * sets the state back to null.
 */
import { Eye } from 'lucide-react';
import { useState } from 'react';
import { queryKeys } from '../../data/query-keys';
import { Button } from '../../ui/button';
import type { TabDeletionRecord } from './audit-history';
import { auditHistoryService } from './audit-history-service';
import { AuditLog } from './audit-log';
import { DeletedTabDialog } from './deleted-tab-dialog';
import type { LogPeriod } from './log-period';
import { useLogCells } from './use-log-cells';

/**
 * Made once outside the component, so AuditLog gets the same object on every render. The reader is
 * handed over detached from its service and can't count on "this" being that service.
 */
const source = {
  key: queryKeys.tabDeletionHistory,
  read: auditHistoryService.getTabDeletionHistory,
};

/** Tabs that went without being paid. */
export function TabDeletionsLog(period: LogPeriod) {
  const { translator, formatDateTime, time, orUnknown, recordedAmount } = useLogCells();
  const [viewed, setViewed] = useState<TabDeletionRecord | null>(null);
  // An empty customer name gives way to the tab id as well as a missing one; the word for unknown
  // appears only when both are empty.
  const nameOf = ({ tabCustomerName, tabId }: TabDeletionRecord) =>
    orUnknown(tabCustomerName || tabId);
  // Without a snapshot there is nothing to open, so no button is drawn.
  const viewButton = (tab: TabDeletionRecord) =>
    tab.itemsSnapshot && (
      <Button
        variant="ghost"
        size="sm"
        aria-label={translator('Logs.viewDeletedTab')}
        onClick={() => setViewed(tab)}
      >
        <Eye />
        <span className="max-md:hidden">{translator('Logs.viewDeletedTab')}</span>
      </Button>
    );
  return (
    <>
      <AuditLog
        {...period}
        source={source}
        tableFrom={800}
        narrow={(tab) => ({
          title: nameOf(tab),
          amount: recordedAmount(tab.tabTotal),
          facts: [
            `${translator('Logs.itemsCount')}: ${tab.itemsCount}`,
            orUnknown(tab.byName),
            formatDateTime(tab.at),
          ],
          action: viewButton(tab),
        })}
        columns={[
          { id: 'deletedAt', header: translator('Global.date'), cell: ({ at }) => time(at) },
          { id: 'tab', header: translator('Logs.tab'), cell: nameOf },
          {
            id: 'itemsCount',
            header: translator('Logs.itemsCount'),
            align: 'right',
            cell: ({ itemsCount }) => itemsCount,
          },
          {
            id: 'total',
            header: translator('Global.total'),
            align: 'right',
            // A total of null reads as not recorded, while 0 is still formatted as an amount.
            cell: ({ tabTotal }) => recordedAmount(tabTotal),
          },
          {
            id: 'deletedBy',
            header: translator('Logs.deletedBy'),
            cell: ({ byName }) => orUnknown(byName),
          },
          {
            id: 'actions',
            header: translator('Global.actions'),
            align: 'right',
            cell: viewButton,
          },
        ]}
      />
      {viewed?.itemsSnapshot && (
        <DeletedTabDialog
          customerName={orUnknown(viewed.tabCustomerName)}
          snapshot={viewed.itemsSnapshot}
          onClose={() => setViewed(null)}
        />
      )}
    </>
  );
}
