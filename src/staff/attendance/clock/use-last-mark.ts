import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { queryKeys } from '../../../data/query-keys';
import { useOrganizationContext } from '../../../session/organization-context';
import type { Person } from '../../person';
import { attendanceLogsService } from '../attendance-logs-service';

const MINUTE_MS = 60_000;

/** Whether somebody came or went last. A remembered answer may be days old: it waits for a new one. */
export function useLastMark(person: Person) {
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';
  const { data, isFetching, refetch } = useQuery({
    queryKey: queryKeys.lastAttendanceLog(organizationId, person.id),
    queryFn: () => attendanceLogsService.getLastLog(organizationId, person),
    enabled: organizationId !== '',
    staleTime: 0,
  });
  const lastMark = data ?? null;

  /** What was marked on another device since; nothing when this is still the last one. */
  const findNewer = async () => {
    const last = await attendanceLogsService.getLastLog(organizationId, person).catch(() => null);
    if (!last || last.eventTime.getTime() === lastMark?.eventTime.getTime()) return null;
    await refetch();
    return last;
  };
  return { lastMark, isLoading: isFetching, findNewer };
}

/** Whole minutes, counted on while somebody looks. */
export function useMinutesSince(time: Date | undefined) {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), MINUTE_MS);
    return () => clearInterval(timer);
  }, []);
  return time && Math.max(0, Math.floor((now - time.getTime()) / MINUTE_MS));
}
