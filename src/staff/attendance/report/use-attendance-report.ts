import { queryOptions } from '@tanstack/react-query';
import { addDays, endOfDay, startOfDay, subDays } from 'date-fns';
import { useMemo } from 'react';
import { queryKeys } from '../../../data/query-keys';
import { useTranslator } from '../../../i18n/language-context';
import { withFreshSession } from '../../../session/refresh-session';
import { useOrganizationQuery } from '../../../session/use-organization-query';
import { attendanceLogsService } from '../attendance-logs-service';
import { buildAttendanceReport } from '../attendance-report';

/** Beside the periods: how much of the one that is being read has arrived. */
const progressKey = (organizationId: string) => [
  ...queryKeys.attendanceLogsAll(organizationId),
  'progress',
];

/** A year comes in some forty parts, so people see that it is coming. */
export function useReadProgress() {
  const { data } = useOrganizationQuery(
    (organizationId) =>
      queryOptions({ queryKey: progressKey(organizationId), queryFn: () => 0, initialData: 0 }),
    { enabled: false },
  );
  return data ?? 0;
}

/** Reaches a day further on each side, for shifts over midnight. */
const periodQuery = (from: Date, to: Date) => (organizationId: string) => {
  const [start, end] = [startOfDay(subDays(from, 1)), endOfDay(addDays(to, 1))];
  return queryOptions({
    queryKey: queryKeys.attendanceLogs(organizationId, start.toISOString(), end.toISOString()),
    queryFn: ({ client }) =>
      withFreshSession(() =>
        attendanceLogsService.getLogs(organizationId, start, end, (count) =>
          client.setQueryData(progressKey(organizationId), count),
        ),
      ),
  });
};

/** The hours of everybody between two days. */
export function useAttendanceReport(from: Date, to: Date) {
  const translator = useTranslator();
  const { data: logs, isLoading, error, refetch } = useOrganizationQuery(periodQuery(from, to));
  const report = useMemo(
    () => logs && buildAttendanceReport(logs, from, to, translator('Global.unknown')),
    [logs, from, to, translator],
  );
  return { report, isLoading, error, refetch };
}
