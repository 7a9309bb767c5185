/*
 * Turns a source, a set of columns and a period into a log on the page. The period is widened to
 * whole days, which go both into the query key and into the read, and the rows that come back feed
 * the optional summary and the table. Each log brings its own way to draw an entry for narrow
 * screens, and the shared layout for that is here too. Loading, failure and emptiness are told
 * apart here, so the logs themselves don't handle them.
 */
import { queryOptions } from '@tanstack/react-query';
import { endOfDay, startOfDay } from 'date-fns';
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { withFreshSession } from '../../session/refresh-session';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { LogCard } from '../../ui/log-card';
import { LogTable } from '../../ui/log-table';
import type { RecordColumn } from '../../ui/record-table';
import type { LogPeriod } from './log-period';

export interface AuditLogSource<Entry> {
  key: (organizationId: string, from: string, to: string) => readonly unknown[];
  /**
   * It is called without the object it came from, so it can't rely on this.
   */
  read: (organizationId: string, from: Date, to: Date) => Promise<Entry[]>;
}

const auditLogQuery =
  <Entry,>({ key, read }: AuditLogSource<Entry>, period: LogPeriod) =>
  (organizationId: string) => {
    // Two periods with the same days get the same key, whatever their hours: 09:15 and 17:40 on
    // one day both start at 00:00 and end at 23:59:59.999, local time.
    const [from, to] = [startOfDay(period.from), endOfDay(period.to)];
    return queryOptions({
      queryKey: key(organizationId, from.toISOString(), to.toISOString()),
      queryFn: () => withFreshSession(() => read(organizationId, from, to)),
    });
  };

type AuditLogProps<Entry> = LogPeriod & {
  source: AuditLogSource<Entry>;
  columns: RecordColumn<Entry>[];
  /** The least width of the table, in pixels. */
  tableFrom: number;
  /** An entry where the table has no room. */
  narrow: (entry: Entry) => NarrowEntryProps;
  /** Above the table, once there is something in it. */
  renderSummary?: (entries: Entry[]) => ReactNode;
};

/** What happened in a period, the newest first. */
export function AuditLog<Entry extends { id: string }>({
  from,
  to,
  source,
  columns,
  tableFrom,
  narrow,
  renderSummary,
}: AuditLogProps<Entry>) {
  const translator = useTranslator();
  const { data, error, refetch } = useOrganizationQuery(auditLogQuery(source, { from, to }));
  // Empty while loading and after a failure as well, so the card is also told about those two. An
  // error counts only without data: when a later refetch fails, the rows already read stay.
  const entries = data ?? [];
  return (
    <>
      {entries.length > 0 && renderSummary?.(entries)}
      <LogCard
        isLoading={!data && !error}
        error={!data && error}
        isEmpty={entries.length === 0}
        loadingText={translator('Global.loading')}
        emptyText={translator('Global.noRecordsFound')}
        errorText={translator('Global.error')}
        onRetry={() => void refetch()}
      >
        <LogTable
          rows={entries}
          columns={columns}
          getRowKey={({ id }) => id}
          tableFrom={tableFrom}
          renderNarrow={(entry) => <NarrowEntry {...narrow(entry)} />}
        />
      </LogCard>
    </>
  );
}

type NarrowEntryProps = {
  title: ReactNode;
  amount: string;
  /**
   * Null and empty facts are dropped before joining, so no separator is left hanging.
   */
  facts: (string | null)[];
  action?: ReactNode;
};

const NarrowEntry = ({ title, amount, facts, action }: NarrowEntryProps) => (
  <div className="grid gap-1">
    <div className="flex justify-between gap-3">
      <p className="min-w-0 break-words font-medium">{title}</p>
      <p className="whitespace-nowrap">{amount}</p>
    </div>
    <div className="flex items-end justify-between gap-3">
      <p className="min-w-0 break-words text-muted-foreground">
        {facts.filter(Boolean).join(' · ')}
      </p>
      {action}
    </div>
  </div>
);
