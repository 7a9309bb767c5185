import { useMemo } from 'react';
import { useTabsQuery } from '../outbox/open-tabs';
import { getOpenTabsCreatedOn } from './close-out-dates';

/** Their sales are in no close-out yet. */
export function useOpenTabsOfDay(date: string) {
  const { data } = useTabsQuery();
  return useMemo(() => getOpenTabsCreatedOn(data ?? [], date), [data, date]);
}
