import { queryOptions } from '@tanstack/react-query';
import { useMemo } from 'react';
import { cachedOrderDefinitions } from '../catalog/order-definitions';
import { changeCached } from '../data/change-cached';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { useOrganizationContext } from '../session/organization-context';
import { useOrganizationQuery } from '../session/use-organization-query';
import { useDispatchReprintsStore } from '../tabs/dispatch/dispatch-reprints-store';
import type { Tab } from '../tabs/tab';
import { tabsService } from '../tabs/tabs-service';
import { applyWrite } from './apply-write';
import { scheduleOpenTabRefresh } from './open-tab-refresh';
import { type PosOutboxEntry, useOutbox } from './outbox';
import { confirmSeat } from './seats';
import { cachedTabs, changeCachedTabs, upsertTabByCreatedAt } from './tab-cache';
import { isOutdated, noteRead } from './tabs-being-sent';

const TABS_REFETCH_INTERVAL_MS = 300_000;

/** The open tabs as the backend knows them. Screens want `useTabsQuery`. */
export const openTabsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.tabs(organizationId),
    queryFn: () => readOpenTabs(organizationId),
  });

async function readOpenTabs(organizationId: string): Promise<Tab[]> {
  const start = performance.now();
  const fresh = await tabsService.getTabs(organizationId);
  const known = cachedTabs(organizationId) ?? [];
  const ids = new Set([...fresh, ...known].map(({ id }) => id));
  let tabs = fresh;
  const outdated = [...ids].filter((id) => isOutdated(id, start));
  noteRead(ids, start);
  for (const id of outdated) {
    tabs = upsertTabByCreatedAt(
      tabs,
      id,
      known.find((tab) => tab.id === id),
    );
    scheduleOpenTabRefresh(organizationId, id);
  }
  forgetReprints(organizationId, tabs);
  return tabs;
}

function forgetReprints(organizationId: string, tabs: Tab[]) {
  const external = queryClient.getQueryData<Tab[]>(queryKeys.externalOrders(organizationId)) ?? [];
  const open = withUnsentWrites(organizationId, [...tabs, ...external]);
  const ids = open.map(({ id }) => id);
  useDispatchReprintsStore.getState().keepOnlyTabs(organizationId, ids);
}

/** Adds what the backend has not confirmed yet. Also right for the tabs of outside orders. */
export function withUnsentWrites(
  organizationId: string,
  tabs: Tab[],
  entries: PosOutboxEntry[] = useOutbox.getState().entries,
) {
  const definitions = cachedOrderDefinitions(organizationId);
  return entries
    .filter(({ variables, failure }) => variables.organizationId === organizationId && !failure)
    .reduce((shown, entry) => applyWrite(shown, entry, definitions), tabs);
}

/**
 * Counted from the last time all tabs were read: each change of one starts the interval anew, and a busy
 * evening would never come to its end.
 */
const untilNextRead = ({ state }: { state: { dataUpdatedAt: number; errorUpdatedAt: number } }) => {
  const age = Date.now() - Math.max(state.dataUpdatedAt, state.errorUpdatedAt);
  return Math.max(1_000, TABS_REFETCH_INTERVAL_MS - age);
};

/** The open tabs, newest first, with every order, move and payment of this device done already. */
export function useTabsQuery() {
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';
  const entries = useOutbox((state) => state.entries);
  const { data, isError, refetch } = useOrganizationQuery(openTabsQuery, {
    refetchInterval: untilNextRead,
  });
  // Not as a `select` of the query, which would compare every line of every tab after each order.
  const tabs = useMemo(
    () => data && withUnsentWrites(organizationId, data, entries),
    [organizationId, data, entries],
  );
  return { data: tabs, isError, refetch };
}

/** The same list for code outside the screens. */
export const getOpenTabs = (organizationId: string) =>
  withUnsentWrites(organizationId, cachedTabs(organizationId) ?? []);

/** The backend has done it: the write becomes part of what it is known to have. */
export function confirmWrite(entry: PosOutboxEntry) {
  const { organizationId } = entry.variables;
  const confirm = (tabs: Tab[]) => applyWrite(tabs, entry, cachedOrderDefinitions(organizationId));
  changeCachedTabs(organizationId, confirm);
  changeCached(queryKeys.externalOrders(organizationId), confirm);
  confirmSeat(entry);
}
