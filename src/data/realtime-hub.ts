import type { RealtimeChannel, RealtimePostgresChangesPayload } from '@supabase/supabase-js';
import type { QueryClient, QueryKey } from '@tanstack/react-query';
import type { BackendClient } from './backend-client';
import { queueRealtimeRefetch } from './realtime-refetch';
import { getBackendClient, tenantService } from './tenant-service';

export type RowChange = RealtimePostgresChangesPayload<Record<string, unknown>>;

/** What a screen wants to know of one table. */
export type RealtimeListener = {
  config: {
    event: '*' | 'INSERT' | 'UPDATE' | 'DELETE';
    schema: 'public';
    table: string;
    /** As in "organization_id=eq.<id>". */
    filter?: string;
  };
  /** One key, or a list of keys, to read again at each change. */
  invalidateKeys?: QueryKey | readonly QueryKey[];
  /** Read again in place of `invalidateKeys` each time the feed has opened. */
  missedKeys?: QueryKey | readonly QueryKey[];
  onPayload?: (change: RowChange) => void;
};

type SharedChannel = {
  users: number;
  /** Of the component that was rendered last; those that share a name ask for the same tables. */
  listeners: readonly RealtimeListener[];
  open?: { client: BackendClient; channel: RealtimeChannel };
  /** Opening and closing take turns: a channel that is still closing can't be subscribed again. */
  settled: Promise<void>;
};

const REOPEN_MS = 5_000;

const channels = new Map<string, SharedChannel>();

const sharedChannel = (name: string) => {
  const known = channels.get(name);
  if (known) return known;
  const fresh: SharedChannel = { users: 0, listeners: [], settled: Promise.resolve() };
  channels.set(name, fresh);
  return fresh;
};

export function setRealtimeListeners(name: string, listeners: readonly RealtimeListener[]) {
  sharedChannel(name).listeners = listeners;
}

/** Follows a channel until the returned function is called. Its last user closes it. */
export function joinRealtimeChannel(name: string, queryClient: QueryClient) {
  const shared = sharedChannel(name);
  shared.users += 1;
  settle(name, queryClient);
  // Before the first connection there is nothing to subscribe to yet.
  const stopWatching = tenantService.subscribe(() => settle(name, queryClient));
  return () => {
    stopWatching();
    shared.users -= 1;
    settle(name, queryClient);
  };
}

/** Opens or closes the channel until it is as its users and the connection want it. */
function settle(name: string, queryClient: QueryClient) {
  const shared = sharedChannel(name);
  const adjust = async () => {
    const isWanted = shared.users > 0 && tenantService.isConnected();
    const client = isWanted ? getBackendClient() : undefined;
    if (client === shared.open?.client) return;
    const before = shared.open;
    shared.open = undefined;
    if (before) await before.client.removeChannel(before.channel);
    shared.open = client && { client, channel: subscribe(client, name, queryClient) };
  };
  shared.settled = shared.settled
    .then(adjust)
    .catch((error) => console.error(`Realtime channel "${name}" failed:`, error));
}

function subscribe(client: BackendClient, name: string, queryClient: QueryClient) {
  const shared = sharedChannel(name);
  const refetch = ({ invalidateKeys = [] }: RealtimeListener) => {
    for (const key of toKeys(invalidateKeys)) queueRealtimeRefetch(queryClient, key);
  };

  const channel = client.channel(name);
  for (const first of shared.listeners) {
    channel.on('postgres_changes', first.config as { event: '*'; schema: string }, (change) => {
      const { table } = first.config;
      const newest = shared.listeners.find(({ config }) => config.table === table) ?? first;
      refetch(newest);
      newest.onPayload?.(change);
    });
  }

  return channel.subscribe((status) => {
    // The backend ends a channel whose sign-in ran out. The client library then leaves it closed.
    if (status === 'CLOSED' && shared.open?.channel === channel) {
      shared.open = undefined;
      setTimeout(() => settle(name, queryClient), REOPEN_MS);
    }
    if (status !== 'SUBSCRIBED') return;
    // What changed before, since the screen read its data or while the connection was gone, is never
    // told: the kitchen would not see an order that arrived just then.
    for (const { missedKeys, ...listener } of shared.listeners) {
      refetch(missedKeys ? { ...listener, invalidateKeys: missedKeys } : listener);
    }
  });
}

const toKeys = (keys: QueryKey | readonly QueryKey[]) =>
  (Array.isArray(keys[0]) ? keys : keys.length > 0 ? [keys] : []) as readonly QueryKey[];
