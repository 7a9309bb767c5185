import { createContext, useContext, useRef } from 'react';
import type { Tab } from '../../tabs/tab';
import { isSameSelectedTab } from './same-selected-tab';

/** The tab that the register's screens show and change. */
export const SelectedTabContext = createContext<Tab | null>(null);

export const useSelectedTab = () => useContext(SelectedTabContext);

/**
 * Finds the selected tab, and keeps handing out the same record while it shows the same: the list
 * is read anew all the time, and every line of the tab would be drawn again.
 */
export function useStableSelectedTab(tabs: Tab[], selectedTabId: string | null): Tab | null {
  const last = useRef<Tab | null>(null);
  const found = tabs.find(({ id }) => id === selectedTabId) ?? null;
  if (!isSameSelectedTab(last.current, found)) last.current = found;
  return last.current;
}
