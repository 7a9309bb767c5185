import { queryOptions } from '@tanstack/react-query';
import { endOfDay, startOfDay } from 'date-fns';
import { queryKeys } from '../../../data/query-keys';
import { useOrganizationQuery } from '../../../session/use-organization-query';
import { usePermissions } from '../../../session/use-permissions';
import { getClientSalesReport } from './client-sales-service';

export function useClientSalesReport(from: Date, to: Date) {
  const { currentRole, isAdminOrManager } = usePermissions();
  const [start, end] = [startOfDay(from), endOfDay(to)].map((date) => date.toISOString()) as [
    string,
    string,
  ];
  return useOrganizationQuery(
    (organizationId) =>
      queryOptions({
        queryKey: queryKeys.clientSalesReport(organizationId, start, end),
        queryFn: () => getClientSalesReport(organizationId, from, to, currentRole),
      }),
    { enabled: isAdminOrManager() },
  );
}
