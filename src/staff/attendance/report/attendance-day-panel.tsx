/*
 * Draws one day as a table with a row for each user: name, sessions, total time and, for admins,
 * an edit button. The wide columns and the narrow layout share the same pieces, total, editButton
 * and Sessions, so a change to one of them reaches both. Nothing is edited here: a press hands the
 * row's user to onEdit, and the caller decides what opens.
 */
import { useTranslator } from '../../../i18n/language-context';
import { useDateFormatter } from '../../../i18n/use-date-formatter';
import { usePermissions } from '../../../session/use-permissions';
import { Button } from '../../../ui/button';
import { Panel } from '../../../ui/panel';
import { RecordTable } from '../../../ui/record-table';
import type { AttendanceDay, AttendanceDayUser } from '../attendance-report';
import { formatMinutes } from '../format-minutes';
import { DeletedMarksBadge } from '../mark-badge';
import { SessionChip } from './session-chip';

type AttendanceDayPanelProps = { day: AttendanceDay; onEdit: (user: AttendanceDayUser) => void };

/** Who worked on a day, and when. Only admins correct it. */
export function AttendanceDayPanel({ day: { date, users }, onEdit }: AttendanceDayPanelProps) {
  const translator = useTranslator();
  const { formatLongDate } = useDateFormatter();
  // isAdmin is a function and has to be called; the bare name would be truthy for everybody. The
  // column and the narrow layout each ask it, so a changed rule must be applied in both places.
  const { isAdmin } = usePermissions();

  // Takes the whole user because it serves as the cell of a column and is also called directly by
  // renderNarrow.
  const total = ({ totalMinutes }: AttendanceDayUser) => (
    <span className="whitespace-nowrap font-semibold">{formatMinutes(totalMinutes)}</span>
  );
  // The visible word is the same in each row, so the hidden name tells users of a screen reader
  // whose marks the button edits.
  const editButton = (user: AttendanceDayUser) => (
    <Button variant="ghost" size="sm" onClick={() => onEdit(user)}>
      {translator('Global.edit')}
      <span className="sr-only"> {user.userName}</span>
    </Button>
  );
  // The second column, the sessions, claims the full width and squeezes the others towards their
  // content. A column put before it would shift that rule to the wrong one.
  return (
    // The columns of all days stand below each other.
    <Panel flush title={formatLongDate(date)} className="[&_th:nth-child(2)]:w-full">
      <RecordTable
        rows={users}
        getRowKey={({ person }) => person.id}
        columns={[
          {
            id: 'employee',
            header: translator('Logs.employee'),
            cell: ({ userName }) => (
              <span className="block min-w-32 break-words font-medium">{userName}</span>
            ),
          },
          {
            id: 'sessions',
            header: `${translator('Logs.clockIn')} / ${translator('Logs.clockOut')}`,
            cell: (user) => <Sessions user={user} />,
          },
          { id: 'total', header: translator('Logs.totalHours'), align: 'right', cell: total },
          ...(isAdmin()
            ? [
                {
                  id: 'edit',
                  header: translator('Global.actions'),
                  align: 'right' as const,
                  cell: editButton,
                },
              ]
            : []),
        ]}
        renderNarrow={(user) => (
          <div className="grid gap-2">
            <div className="flex items-baseline justify-between gap-3 text-base">
              <span className="min-w-0 break-words font-medium">{user.userName}</span>
              {total(user)}
            </div>
            <div className="flex items-center justify-between gap-3">
              <Sessions user={user} />
              {isAdmin() && editButton(user)}
            </div>
          </div>
        )}
      />
    </Panel>
  );
}

/**
 * A session may lack its clock-in, and then the clock-out's id serves as the key, so a session
 * needs at least one of the two. The deleted marks belong to the user's day rather than to one
 * session; their badge stands once after the chips and vanishes when there are none.
 */
const Sessions = ({ user: { sessions, deletedMarks } }: { user: AttendanceDayUser }) => (
  <div className="flex min-w-0 flex-wrap items-center gap-1.5">
    {sessions.map((session) => (
      <SessionChip key={(session.clockIn ?? session.clockOut)?.id} session={session} />
    ))}
    <DeletedMarksBadge marks={deletedMarks} />
  </div>
);
