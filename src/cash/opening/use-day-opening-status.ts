import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { getDayOpenStatus, type NewCashDayOpening } from '../cash-day';
import { cashBalancesQuery, cashDayOpeningsQuery } from '../cash-day-queries';
import { cashDayOpeningsService, DayAlreadyOpenedError } from '../cash-day-service';

/** Another register may open or close the day, and no channel tells of it. */
const REFRESH = { refetchInterval: 10_000 };

/** Whether tabs can be charged. As long as that is not known, they can. */
export function useDayOpeningStatus() {
  const balances = useOrganizationQuery(cashBalancesQuery, REFRESH);
  const openings = useOrganizationQuery(cashDayOpeningsQuery, REFRESH);
  const isKnown = balances.data !== undefined && openings.data !== undefined;
  const status = getDayOpenStatus(balances.data ?? [], openings.data ?? []);
  return {
    ...status,
    isDayClosed: isKnown && status.isDayClosed,
    isLoading: balances.isLoading || openings.isLoading,
    ...useCreateOpening(),
  };
}

export type DayOpeningStatus = ReturnType<typeof useDayOpeningStatus>;

function useCreateOpening() {
  const client = useQueryClient();
  const { user } = useAuth();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const refresh = () => client.invalidateQueries(cashDayOpeningsQuery(organizationId ?? ''));
  const { mutateAsync, isPending } = useMutation({
    mutationFn: async (opening: NewCashDayOpening) => {
      if (!user) throw new Error('User not authenticated');
      if (!organizationId) throw new Error('No organization selected');
      return cashDayOpeningsService.createCashDayOpening(opening, user.id, organizationId);
    },
    onSuccess: refresh,
    onError: (error) => (error instanceof DayAlreadyOpenedError ? refresh() : undefined),
  });
  return { createOpeningAsync: mutateAsync, isCreating: isPending };
}
