import { useQueryClient } from '@tanstack/react-query';
import { readNow } from '../../data/read-now';
import { useTranslator } from '../../i18n/language-context';
import { within } from '../../platform/patience';
import { isQueryOnline } from '../../platform/reachability';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { getDayOpenStatus } from '../cash-day';
import { cashBalancesQuery, cashDayOpeningsQuery } from '../cash-day-queries';

const PATIENCE_MS = 2_000;

/**
 * A check to run before anything is charged: false after saying that the day must be opened first.
 * An open day needs no answer from the backend, so that no lost connection ever stops a sale.
 */
export function useDayClosedGuard() {
  const translator = useTranslator();
  const client = useQueryClient();
  const organizationId = useOrganizationContext().currentOrganization?.id;

  const isKnownClosed = (id: string) => {
    const balances = client.getQueryData(cashBalancesQuery(id).queryKey);
    const openings = client.getQueryData(cashDayOpeningsQuery(id).queryKey);
    return balances && openings && getDayOpenStatus(balances, openings).isDayClosed;
  };

  return async () => {
    if (!organizationId || !isKnownClosed(organizationId)) return true;
    // Another register may have opened it a moment ago.
    if (isQueryOnline()) {
      const reads = [
        readNow(cashBalancesQuery(organizationId)),
        readNow(cashDayOpeningsQuery(organizationId)),
      ];
      await within(PATIENCE_MS, Promise.allSettled(reads)).catch(() => {});
      if (!isKnownClosed(organizationId)) return true;
    }
    notify.error(translator('Cash.dayClosedTitle'), {
      description: translator('Cash.dayClosedGuard'),
    });
    return false;
  };
}
