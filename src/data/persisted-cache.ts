import { hydrate, type Query, type QueryClient } from '@tanstack/react-query';
import { create } from 'zustand';
import { isBackendReachable, subscribeReachability } from '../platform/reachability';
import { type CopyRecord, fromRecord, type KeptQuery, type Known, toRecords } from './copy-records';
import { CACHE_MAX_AGE_MS, REGISTER_DATA } from './query-client';
import type { QueryName } from './query-keys';
import { copyOf, readRecords, recordKey, wholeRecord, writeRecords } from './snapshot-store';

/** Raised when stored data no longer fits the program; older snapshots are then thrown away. */
const BUSTER = 'v3';

/** Money, messages and logs: better missing than old, and a month of them would slow every start. */
export const NON_PERSISTED_QUERY_KEYS: QueryName[] = [
  'cashBalances',
  'shiftClosures',
  'cashWithdrawals',
  'reservations',
  'messages',
  'headerMessages',
  'acceptedOrdersHistory',
  'providerOrders',
  'tabItemDeletionHistory',
  'tabDeletionHistory',
  'discountApplicationHistory',
  'invoiceStatus',
  'sales',
  'clientSalesReport',
  'attendanceLogs',
  'lastAttendanceLog',
  'inventoryLosses',
];

type Read = Pick<Query, 'queryKey'>;

const isOneOf = (names: QueryName[], { queryKey }: Read) =>
  (names as unknown[]).includes(queryKey[0]);

const isRecord = (value: unknown): value is CopyRecord =>
  typeof value === 'object' && value !== null && 'clientState' in value && 'timestamp' in value;

/**
 * Tells to which organization a read belongs, by those that this window has worked for. Nothing
 * where that does not matter, as with the dollar.
 */
function ownersIn(reads: Iterable<Read & { state: { data?: unknown } }>) {
  const owners = new Map<unknown, string>();
  for (const { queryKey, state } of reads) {
    const [name, slug] = queryKey;
    if (name !== ('organization' satisfies QueryName)) continue;
    const { organization } = (state.data ?? {}) as { organization?: { id: string } | null };
    for (const owner of [slug, organization?.id]) if (owner) owners.set(owner, String(slug));
  }
  return ({ queryKey }: Read) => owners.get(queryKey[1]);
}

/** What the device has from this window, or gave it. Another window may know the rest better. */
const saved = new Map<string, Known>();

/** Whether the device could not take the newest data. */
export const useDeviceCopy = create(() => ({ isOutdated: false }));

/** Saves what the register needs to open again, or only these reads. Never throws. */
export async function snapshotPosQueryCache(client: QueryClient, only?: QueryName[]) {
  const queries = client.getQueryCache().getAll();
  const ownerOf = ownersIn(queries);
  const keyed = queries.map((query) => {
    return [recordKey(copyOf(ownerOf(query)), query.queryHash), query] as const;
  });
  const changed = keyed.filter(([key, query]) => {
    const { status, data, dataUpdatedAt } = query.state;
    const before = saved.get(key);
    return (
      status === 'success' &&
      !isOneOf(NON_PERSISTED_QUERY_KEYS, query) &&
      (!only || isOneOf(only, query)) &&
      // The age alone would not do: one changed tab makes the list no newer.
      (before?.data !== data || before?.dataUpdatedAt !== dataUpdatedAt)
    );
  });
  const known = new Set(keyed.map(([key]) => key));
  const gone = [...saved.keys()].filter(
    (key) => key.startsWith(recordKey(copyOf(), '')) && !known.has(key),
  );
  const changes = changed.map(([key, query]) => toRecords(key, query, BUSTER, saved.get(key)));
  // Noted before it is done: the next save may begin meanwhile, and removes what this one adds.
  for (const [key, { state }] of changed) saved.set(key, state);
  for (const key of gone) saved.delete(key);
  try {
    if (changes.length + gone.length > 0) {
      await writeRecords(new Map<string, unknown>(changes.flatMap(({ records }) => records)), [
        ...gone.flatMap(wholeRecord),
        ...changes.flatMap((change) => change.gone),
      ]);
    }
    if (!only) useDeviceCopy.setState({ isOutdated: false });
  } catch (error) {
    console.error('Failed to snapshot POS query cache', error);
    for (const key of [...changed.map(([name]) => name), ...gone]) saved.set(key, UNKNOWN);
    useDeviceCopy.setState({ isOutdated: true });
  }
}

/** Older than anything, so that all of it is written again. */
const UNKNOWN: Known = { data: undefined, dataUpdatedAt: -1 };

export async function restorePosQueryCache(client: QueryClient): Promise<void> {
  const copy = copyOf();
  const all = await readRecords(copy);
  const found = [...all].flatMap(([key, record]) =>
    isRecord(record) ? fromRecord(key, record, all).map((query) => ({ key, record, query })) : [],
  );
  const ownerOf = ownersIn(found.map(({ query }) => query));
  const usable = new Map<string, KeptQuery>();
  const old = new Map<string, KeptQuery>();
  const unusable = new Set(found.map(({ key }) => key));
  for (const { key, record, query } of found) {
    const isOld = Date.now() - record.timestamp > CACHE_MAX_AGE_MS;
    if (record.buster !== BUSTER || (isOld && !isOneOf(REGISTER_DATA, query))) continue;
    // Earlier versions kept what they still knew of another organization, too.
    if (copyOf(ownerOf(query)) !== copy) continue;
    unusable.delete(key);
    // The clock may have been ahead, and nothing would pass for old until it gets there.
    query.state.dataUpdatedAt = Math.min(query.state.dataUpdatedAt, Date.now());
    (isOld ? old : usable).set(query.queryHash, query);
  }
  for (const [hash, { state }] of usable) saved.set(recordKey(copy, hash), state);
  hydrate(client, { queries: [...usable.values()] });
  if (old.size > 0) showWhileOffline(client, [...old.values()]);
  if (unusable.size > 0) await writeRecords(new Map(), [...unusable].flatMap(wholeRecord));
}

/** An old catalog is better than none, and the clock may be wrong. */
function showWhileOffline(client: QueryClient, queries: KeptQuery[]) {
  const show = () => {
    if (isBackendReachable()) return;
    stop();
    hydrate(client, { queries });
  };
  const stop = subscribeReachability(show);
  show();
}
