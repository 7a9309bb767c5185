import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { withFreshSession } from '../session/refresh-session';
import { cashBalancesService, cashDayOpeningsService } from './cash-day-service';

/** Without a list of close-outs the register would believe that it is its very first day. */
export const cashBalancesQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.cashBalances(organizationId),
    queryFn: () => withFreshSession(() => cashBalancesService.getCashBalances(organizationId)),
  });

export const cashDayOpeningsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.cashDayOpenings(organizationId),
    queryFn: () =>
      withFreshSession(() => cashDayOpeningsService.getCashDayOpenings(organizationId)),
  });
