import { queryOptions } from '@tanstack/react-query';
import { endOfDay, startOfDay } from 'date-fns';
import { queryKeys } from '../../data/query-keys';
import { useOrganizationQuery } from '../../session/use-organization-query';
import type { Sale } from '../sale';
import { salesService } from '../sales-service';

/**
 * The sales of these calendar days, the newest first. A business day ends at four in the morning: ask
 * for one day more than you show.
 */
export function salesQuery(organizationId: string, from: Date, to: Date) {
  const [start, end] = [startOfDay(from), endOfDay(to)];
  return queryOptions({
    queryKey: queryKeys.sales(organizationId, start.toISOString(), end.toISOString()),
    queryFn: () => salesService.getSales(organizationId, start, end),
  });
}

const noSales: Sale[] = [];

/** Without `isLoaded`, an empty list says nothing about what was sold. */
export function useSales(
  from: Date,
  to: Date,
  options?: { enabled?: boolean; refetchInterval?: number },
) {
  const { data, isLoading, errorUpdateCount, error, refetch } = useOrganizationQuery(
    (organizationId) => salesQuery(organizationId, from, to),
    options,
  );
  return {
    sales: data ?? noSales,
    isLoaded: data !== undefined,
    // A read that failed begins again as soon as the backend answers anything: it may go on for ever.
    isLoading: isLoading && errorUpdateCount === 0,
    error,
    refetch,
  };
}
