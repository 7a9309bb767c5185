import { useQueryClient } from '@tanstack/react-query';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { getDayOpenStatus } from '../cash-day';
import { cashBalancesQuery, cashDayOpeningsQuery } from '../cash-day-queries';

/**
 * A check to run before anything is charged: false after saying that the day must be opened first.
 * It asks only what the device knows, so that no lost connection ever stops a sale.
 */
export function useDayClosedGuard() {
  const translator = useTranslator();
  const client = useQueryClient();
  const organizationId = useOrganizationContext().currentOrganization?.id;

  return () => {
    if (!organizationId) return true;
    const balances = client.getQueryData(cashBalancesQuery(organizationId).queryKey);
    const openings = client.getQueryData(cashDayOpeningsQuery(organizationId).queryKey);
    if (!balances || !openings || !getDayOpenStatus(balances, openings).isDayClosed) return true;
    notify.error(translator('Cash.dayClosedTitle'), {
      description: translator('Cash.dayClosedGuard'),
    });
    return false;
  };
}
