import { useMemo } from 'react';
import { useTabsQuery } from '../../outbox/open-tabs';

/** Where the lines of a tab can go, by name. */
export function useOtherOpenTabs(tabId: string) {
  const { data: tabs } = useTabsQuery();
  return useMemo(
    () =>
      (tabs ?? [])
        .filter(({ id, isOpen }) => isOpen && id !== tabId)
        .sort((a, b) => a.customerName.localeCompare(b.customerName)),
    [tabs, tabId],
  );
}

/** The same question without the list, for screens that ask after every order. */
export const useHasOtherOpenTabs = (tabId: string) =>
  useTabsQuery().data?.some(({ id }) => id !== tabId) ?? false;
