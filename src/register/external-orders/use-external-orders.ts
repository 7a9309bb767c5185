import { queryOptions, useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import type { RowChange } from '../../data/realtime-hub';
import { useRealtimeChannel } from '../../data/use-realtime-channel';
import { playNewOrderChime } from '../../kitchen/new-order-chime';
import { withUnsentWrites } from '../../outbox/open-tabs';
import { useOutbox } from '../../outbox/outbox';
import { isOutdated } from '../../outbox/tabs-being-sent';
import { delay } from '../../platform/patience';
import { useOrganizationContext } from '../../session/organization-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import type { Tab } from '../../tabs/tab';
import type { ExternalOrder } from './external-order';
import { externalOrdersService } from './external-orders-service';
import { useAwaitedTickets } from './use-awaited-tickets';

/** Asks for the orders to be shown, from wherever somebody hears of a new one. */
export const NEW_EXTERNAL_ORDER = 'new-external-order';

const SECOND_LOOK_MS = 400;

export const externalOrdersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.externalOrders(organizationId),
    queryFn: () => readExternalOrders(organizationId),
    staleTime: 30_000,
  });

/**
 * An order that this device is adding to stays as it was known: the answer may have the new units, or not.
 * Once they are recorded, the orders are read again.
 */
async function readExternalOrders(organizationId: string): Promise<ExternalOrder[]> {
  const orders = await externalOrdersService.getExternalOrders(organizationId);
  const known = queryClient.getQueryData(externalOrdersQuery(organizationId).queryKey) ?? [];
  return orders.map((order) =>
    isOutdated(order.id, performance.now())
      ? (known.find(({ id }) => id === order.id) ?? order)
      : order,
  );
}

const isExternalOrder = (tab: Tab): tab is ExternalOrder => 'externalOrderStatus' in tab;

/** With what this device has added to them and not sent yet. */
const withUnsent = (organizationId: string, orders: ExternalOrder[] = []) =>
  withUnsentWrites(organizationId, orders).filter(isExternalOrder);

/** As the device knows them, for code outside the screens. */
export const knownExternalOrders = (organizationId: string) =>
  withUnsent(
    organizationId,
    queryClient.getQueryData(externalOrdersQuery(organizationId).queryKey),
  );

/** What guests have ordered through other programs: new orders, and those being prepared. */
export function useExternalOrders() {
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';
  const entries = useOutbox((state) => state.entries);
  const { data, isLoading } = useOrganizationQuery(externalOrdersQuery);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the unsent writes are part of the orders.
  const orders = useMemo(() => withUnsent(organizationId, data), [organizationId, data, entries]);
  const pendingOrders = orders.filter((order) => order.externalOrderStatus === 'pending');
  const activeOrders = orders.filter((order) => order.externalOrderStatus !== 'pending');

  const refreshOrders = useRefreshOrders(organizationId);
  useExternalOrdersFeed(organizationId, refreshOrders);
  useAnnounceMore(pendingOrders.length);
  useAwaitedTickets(data);
  return { isLoading, pendingOrders, activeOrders, refreshOrders };
}

function useRefreshOrders(organizationId: string) {
  const client = useQueryClient();
  return useCallback(async () => {
    try {
      return await client.fetchQuery({ ...externalOrdersQuery(organizationId), staleTime: 0 });
    } catch (error) {
      console.warn('The external orders could not be read:', error);
      return [];
    }
  }, [client, organizationId]);
}

const announce = () => window.dispatchEvent(new Event(NEW_EXTERNAL_ORDER));

/** Also tells of those that waited already when the program was started. */
function useAnnounceMore(pendingCount: number) {
  const lastSeen = useRef(0);
  useEffect(() => {
    if (pendingCount > lastSeen.current) announce();
    lastSeen.current = pendingCount;
  }, [pendingCount]);
}

function useExternalOrdersFeed(orgId: string, refreshOrders: () => Promise<ExternalOrder[]>) {
  const client = useQueryClient();
  const missedKeys = queryKeys.externalOrders(orgId);
  const config = { event: '*', schema: 'public', filter: `organization_id=eq.${orgId}` } as const;

  const onTabChange = async ({ eventType, old, new: row }: RowChange) => {
    const order = eventType === 'DELETE' ? old : row;
    if (order.source_type !== 'external') return;
    const isNew = eventType === 'INSERT' && order.external_order_status === 'pending';
    if (isNew) playNewOrderChime();
    const orders = await refreshOrders();
    if (!isNew) return;
    if (!orders.some(({ id }) => id === order.id)) {
      await delay(SECOND_LOOK_MS);
      await refreshOrders();
    }
    announce();
  };

  useRealtimeChannel({
    channelName: `external-orders-${orgId}`,
    orgId: orgId || undefined,
    queryClient: client,
    listeners: [
      { config: { ...config, table: 'tabs' }, missedKeys, onPayload: onTabChange },
      {
        config: { ...config, table: 'tab_items' },
        missedKeys,
        // Its lines follow an order, and colleagues change them.
        onPayload: ({ eventType, old, new: row }) => {
          const line = eventType === 'DELETE' ? old : row;
          const orders = client.getQueryData(externalOrdersQuery(orgId).queryKey);
          // Of a line that was removed, only its id is told.
          const isOfOrder = ({ id, items }: ExternalOrder) =>
            id === line.tab_id || items.some((item) => item.id === line.id);
          if (orders?.some(isOfOrder)) void refreshOrders();
        },
      },
    ],
  });
}
