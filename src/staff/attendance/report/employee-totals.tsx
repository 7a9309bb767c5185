/*
 * Lists the total time of each employee, with a warning beside those who have incomplete sessions.
 */
import type { ReactNode } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Panel } from '../../../ui/panel';
import { Status } from '../../../ui/status';
import type { AttendanceUserTotal } from '../attendance-report';
import { formatMinutes } from '../format-minutes';

type EmployeeTotalsProps = { totals: AttendanceUserTotal[]; actions: ReactNode };

/**
 * Order and sums are taken from totals as given; nothing is sorted or added up here. A count of 0
 * shows no warning, 1 has a wording of its own, and from 2 on the number is passed into the text
 * as a string. A total of 630 minutes reads "10h 30m".
 */
export function EmployeeTotals({ totals, actions }: EmployeeTotalsProps) {
  const translator = useTranslator();
  return (
    <Panel title={translator('Logs.employeeTotalTime')} actions={actions}>
      <ul className="grid @2xl:grid-cols-2 gap-x-8 text-sm">
        {totals.map(({ person, userName, totalMinutes, incompleteSessions: count }) => (
          <li key={person.id} className="flex min-h-10 items-center gap-2 border-t py-1.5">
            <span className="min-w-0 break-words">{userName}</span>
            {count > 0 && (
              <Status tone="warning">
                {count === 1
                  ? translator('Logs.incompleteOne')
                  : translator('Logs.incompleteMany', { count: String(count) })}
              </Status>
            )}
            <span className="ml-auto whitespace-nowrap font-semibold">
              {formatMinutes(totalMinutes)}
            </span>
          </li>
        ))}
      </ul>
    </Panel>
  );
}
