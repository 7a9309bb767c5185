import { queryOptions } from '@tanstack/react-query';
import { addDays, endOfDay, subDays } from 'date-fns';
import { queryKeys } from '../data/query-keys';
import { salesService } from '../sales/sales-service';
import { withFreshSession } from '../session/refresh-session';
import { toLocalDate } from './close-out-dates';
import { shiftClosuresService } from './shifts/shift-closures-service';
import { cashWithdrawalService } from './withdrawals/cash-withdrawal-service';

export const shiftClosuresQuery = (organizationId: string, date: string) =>
  queryOptions({
    queryKey: queryKeys.shiftClosures(organizationId, date),
    queryFn: () =>
      withFreshSession(async () => {
        const [shifts, shiftBefore] = await Promise.all([
          shiftClosuresService.getShiftClosures(organizationId, date),
          shiftClosuresService.getShiftBefore(organizationId, date),
        ]);
        return { shifts, shiftBefore };
      }),
  });

export const cashWithdrawalsQuery = (organizationId: string, date: string) =>
  queryOptions({
    queryKey: queryKeys.cashWithdrawals(organizationId, date),
    queryFn: () =>
      withFreshSession(() => cashWithdrawalService.getCashWithdrawals(organizationId, date)),
  });

/** How the sales around a business date were paid; the day before tells whether it was closed. */
export function salePaymentsQuery(organizationId: string, date: string) {
  const day = toLocalDate(date);
  const [from, to] = [subDays(day, 1), endOfDay(addDays(day, 1))];
  return queryOptions({
    queryKey: queryKeys.salePayments(organizationId, from.toISOString(), to.toISOString()),
    queryFn: () => withFreshSession(() => salesService.getSalePayments(organizationId, from, to)),
  });
}
