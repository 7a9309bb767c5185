/*
 * Loads the attendance of a period and shows the totals of the employees above a paged list of
 * days. The days pass through the optional filter for incomplete sessions first and through paging
 * second, so the pages count only what the filter leaves. A press on edit in a day's panel stores
 * that day and user in state, which opens the dialog until it is closed. Without a report or
 * without days, a LogCard takes the place of the whole view.
 */
import { useId, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Label } from '../../../ui/label';
import { ListPagination } from '../../../ui/list-pagination';
import { LogCard } from '../../../ui/log-card';
import { Panel } from '../../../ui/panel';
import { StateMessage } from '../../../ui/state-message';
import { Switch } from '../../../ui/switch';
import { usePagedList } from '../../../ui/use-paged-list';
import type { AttendanceDay, AttendanceDayUser } from '../attendance-report';
import { AttendanceEditDialog } from '../editing/attendance-edit-dialog';
import { AttendanceDayPanel } from './attendance-day-panel';
import { EmployeeTotals } from './employee-totals';
import { useAttendanceReport, useReadProgress } from './use-attendance-report';

const DAYS_PER_PAGE = 5;
/**
 * A single shared array, so that the list keeps its identity from render to render while there is
 * no report.
 */
const NO_DAYS: AttendanceDay[] = [];

/**
 * Works on copies, so the report itself stays whole. A day on which Ana has 0 incomplete sessions
 * and Luis 2 keeps only Luis; a day on which everybody has 0 drops out.
 */
const onlyIncompleteOf = (days: AttendanceDay[]) =>
  days
    .map((day) => ({ ...day, users: day.users.filter(({ incompleteCount }) => incompleteCount) }))
    .filter(({ users }) => users.length > 0);

type AttendanceReportViewProps = { from: Date; to: Date };

/** Who worked when, day by day. */
export function AttendanceReportView({ from, to }: AttendanceReportViewProps) {
  const translator = useTranslator();
  const { report, isLoading, error, refetch } = useAttendanceReport(from, to);
  const readSoFar = useReadProgress();
  const [onlyIncomplete, setOnlyIncomplete] = useState(false);
  // Date and user are kept as they were when edit was pressed; a report that is read again does
  // not replace them.
  const [edited, setEdited] = useState<{ date: Date; user: AttendanceDayUser } | null>(null);

  const days = report?.days ?? NO_DAYS;
  const { paginatedItems, ...pages } = usePagedList(
    onlyIncomplete ? onlyIncompleteOf(days) : days,
    {
      itemsPerPage: DAYS_PER_PAGE,
    },
  );

  // Tests the unfiltered days. If only the filter leaves nothing, the view below still renders,
  // and with it the switch that turns the filter off.
  if (!report || days.length === 0) {
    return (
      <LogCard
        isLoading={isLoading}
        error={error}
        isEmpty
        loadingText={`${translator('Global.loading')} ${readSoFar > 0 ? readSoFar : ''}`}
        emptyText={translator('Global.noRecordsFound')}
        errorText={translator('Global.error')}
        onRetry={() => void refetch()}
      >
        {null}
      </LogCard>
    );
  }
  const showOnlyIncomplete = (isOn: boolean) => {
    setOnlyIncomplete(isOn);
    // The filtered list may be shorter, so page 4 of all days could lie beyond its end.
    pages.setCurrentPage(1);
  };
  // The totals cover the whole report, whether or not the switch is on.
  return (
    <>
      <EmployeeTotals
        totals={report.userTotals}
        actions={<OnlyIncomplete isOn={onlyIncomplete} onChange={showOnlyIncomplete} />}
      />
      {paginatedItems.length === 0 && (
        <Panel>
          <StateMessage title={translator('Global.noRecordsFound')} />
        </Panel>
      )}
      {paginatedItems.map((day) => (
        <AttendanceDayPanel
          key={day.date.getTime()}
          day={day}
          onEdit={(user) => setEdited({ date: day.date, user })}
        />
      ))}
      <ListPagination {...pages} />
      {edited && <AttendanceEditDialog {...edited} onClose={() => setEdited(null)} />}
    </>
  );
}

type OnlyIncompleteProps = { isOn: boolean; onChange: (isOn: boolean) => void };

function OnlyIncomplete({ isOn, onChange }: OnlyIncompleteProps) {
  const translator = useTranslator();
  // Ties the label to its switch, so that pressing the text toggles it, and stays unique if the
  // component is rendered twice.
  const id = useId();
  return (
    <>
      <Switch id={id} checked={isOn} onCheckedChange={onChange} />
      <Label htmlFor={id}>{translator('Logs.onlyIncomplete')}</Label>
    </>
  );
}
