import { useMemo } from 'react';
import { queryClient } from '../data/query-client';
import { readNow } from '../data/read-now';
import type { Organization } from '../session/organization';
import { useOrganizationContext } from '../session/organization-context';
import { useOrganizationQuery } from '../session/use-organization-query';
import { paymentRateOf } from '../tabs/payments/payments';
import { cashWithdrawalsQuery, salePaymentsQuery, shiftClosuresQuery } from './cash-count-queries';
import { cashBalancesQuery, cashDayOpeningsQuery } from './cash-day-queries';
import { getTodayBusinessDate } from './close-out-dates';
import type { CashDay } from './summary/cash-summary';

/** Another device may close the day or sell something, and no channel tells of it here. */
const CLOSES = { refetchInterval: 10_000 };
const MONEY = { refetchInterval: 60_000 };

const moneyOf = (organization: Organization) => ({
  currency: organization.currency,
  exchangeRate: paymentRateOf(organization),
});

/** A business date as the page shows it. None until all of it was read. */
export function useCashDay(date: string) {
  const { currentOrganization } = useOrganizationContext();
  const sales = useOrganizationQuery((id) => salePaymentsQuery(id, date), MONEY);
  const withdrawals = useOrganizationQuery((id) => cashWithdrawalsQuery(id, date), MONEY);
  const shifts = useOrganizationQuery((id) => shiftClosuresQuery(id, date), CLOSES);
  const balances = useOrganizationQuery(cashBalancesQuery, CLOSES);
  const openings = useOrganizationQuery(cashDayOpeningsQuery, CLOSES);
  const reads = [sales, withdrawals, shifts, balances, openings];

  const day = useMemo((): CashDay | undefined => {
    if (!currentOrganization || !sales.data || !withdrawals.data) return undefined;
    if (!shifts.data || !balances.data || !openings.data) return undefined;
    return {
      date,
      ...moneyOf(currentOrganization),
      sales: sales.data,
      withdrawals: withdrawals.data,
      ...shifts.data,
      balances: balances.data,
      openings: openings.data,
    };
  }, [
    date,
    currentOrganization,
    sales.data,
    withdrawals.data,
    shifts.data,
    balances.data,
    openings.data,
  ]);
  return {
    day,
    hasFailed: !day && reads.some(({ isError }) => isError),
    retry: () => {
      for (const { isError, refetch } of reads) if (isError) void refetch();
    },
  };
}

/** Begins to read what the page opens with. */
export function readToday(organizationId: string) {
  const date = getTodayBusinessDate();
  return Promise.all([
    queryClient.prefetchQuery(salePaymentsQuery(organizationId, date)),
    queryClient.prefetchQuery(cashWithdrawalsQuery(organizationId, date)),
    queryClient.prefetchQuery(shiftClosuresQuery(organizationId, date)),
    queryClient.prefetchQuery(cashBalancesQuery(organizationId)),
    queryClient.prefetchQuery(cashDayOpeningsQuery(organizationId)),
  ]);
}

/** Reads a business date anew: what another register sold a minute ago is part of it. */
export async function readCashDay(organization: Organization, date: string): Promise<CashDay> {
  const { id } = organization;
  const [sales, withdrawals, shifts, balances, openings] = await Promise.all([
    readNow(salePaymentsQuery(id, date)),
    readNow(cashWithdrawalsQuery(id, date)),
    readNow(shiftClosuresQuery(id, date)),
    readNow(cashBalancesQuery(id)),
    readNow(cashDayOpeningsQuery(id)),
  ]);
  return { date, ...moneyOf(organization), ...shifts, sales, withdrawals, balances, openings };
}
