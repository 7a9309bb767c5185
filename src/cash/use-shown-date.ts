import { useEffect, useState } from 'react';
import { currentTime } from '../platform/clock';
import { useOrganizationContext } from '../session/organization-context';
import { useOrganizationQuery } from '../session/use-organization-query';
import { isLastClosed } from './cash-day';
import { cashBalancesQuery, cashDayOpeningsQuery } from './cash-day-queries';
import { hasCountBegun } from './close-out/use-count-texts';
import {
  dayCountId,
  findCashBalanceForDate,
  getOpenDate,
  getTodayBusinessDate,
} from './close-out-dates';

const MINUTE_MS = 60_000;
const JUST_CLOSED_MS = 10 * MINUTE_MS;

/** The business date that the cash page shows: the one that is open, until somebody chooses another. */
export function useShownDate() {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { data: balances } = useOrganizationQuery(cashBalancesQuery);
  const { data: openings } = useOrganizationQuery(cashDayOpeningsQuery);
  const [followed, setFollowed] = useState(getTodayBusinessDate);
  const [chosen, setChosen] = useState<string | null>(null);
  const [, redraw] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => redraw((count) => count + 1), MINUTE_MS);
    return () => clearInterval(timer);
  }, []);

  if (balances && openings) {
    const open = getOpenDate(balances, openings);
    const balance = findCashBalanceForDate(followed, balances);
    // Whoever counts the night at four in the morning goes on, and sees that it is closed.
    const isInUse = balance
      ? isLastClosed(balance, balances, openings) &&
        currentTime().getTime() - balance.balancedAt.getTime() < JUST_CLOSED_MS
      : hasCountBegun(dayCountId(organizationId, followed));
    if (open !== followed && !isInUse) setFollowed(open);
  }
  const choose = (date: string) => setChosen(date === followed ? null : date);
  return [chosen ?? followed, choose] as const;
}
