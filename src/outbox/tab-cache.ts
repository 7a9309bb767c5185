import { changeCached } from '../data/change-cached';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import type { Tab } from '../tabs/tab';

/** The open tabs that the backend is known to have. */
export const cachedTabs = (organizationId: string) =>
  queryClient.getQueryData<Tab[]>(queryKeys.tabs(organizationId));

export const changeCachedTabs = (organizationId: string, change: (tabs: Tab[]) => Tab[]) =>
  changeCached(queryKeys.tabs(organizationId), change);

/** Puts a tab where it belongs in a list that runs newest first; without one, takes it out. */
export function upsertTabByCreatedAt(tabs: Tab[], tabId: string, tab?: Tab | null) {
  if (!tab) return tabs.filter(({ id }) => id !== tabId);
  if (tabs.some(({ id }) => id === tabId)) return tabs.map((old) => (old.id === tabId ? tab : old));
  const older = tabs.findIndex(({ createdAt }) => createdAt < tab.createdAt);
  return tabs.toSpliced(older === -1 ? tabs.length : older, 0, tab);
}
