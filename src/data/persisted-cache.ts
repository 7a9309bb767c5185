import {
  type DehydratedState,
  dehydrate,
  hydrate,
  type Query,
  type QueryClient,
} from '@tanstack/react-query';
import { CACHE_MAX_AGE_MS } from './query-client';
import { currentCopy, readRecords, recordKey, writeRecords } from './snapshot-store';

interface Snapshot {
  timestamp: number;
  buster: string;
  clientState: DehydratedState;
}

/** Raised when stored data no longer fits the program; older snapshots are then thrown away. */
const BUSTER = 'v3';

/** Money, messages and logs: better missing than old, and a month of them would slow every start. */
export const NON_PERSISTED_QUERY_KEYS = [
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

const isWorthKeeping = (query: Query) =>
  query.state.status === 'success' && !NON_PERSISTED_QUERY_KEYS.includes(String(query.queryKey[0]));

/** The key for the tax authority is a secret, and useless without a connection. */
function withoutSecrets(data: unknown): unknown {
  if (typeof data !== 'object' || data === null || !('organization' in data)) return data;
  const { organization } = data;
  if (typeof organization !== 'object' || organization === null) return data;
  const { haciendaApiKey: _, ...rest } = organization as Record<string, unknown>;
  return { ...data, organization: rest };
}

const isSnapshot = (value: unknown): value is Snapshot =>
  typeof value === 'object' && value !== null && 'clientState' in value && 'timestamp' in value;

/**
 * When the data was read that the device has from this window, or gave it. A window writes only what
 * it has read itself: another one, which shows something else, may know the rest better.
 */
const savedTimes = new Map<string, number>();

/** Saves what the register needs to open again. Never throws. */
export async function snapshotPosQueryCache(client: QueryClient): Promise<void> {
  const copy = currentCopy();
  const keyOf = ({ queryHash }: { queryHash: string }) => recordKey(copy, queryHash);
  try {
    const { queries } = dehydrate(client, {
      shouldDehydrateQuery: (query) =>
        isWorthKeeping(query) && savedTimes.get(keyOf(query)) !== query.state.dataUpdatedAt,
      // Orders and payments wait in a list of their own; anything else may hold a PIN.
      shouldDehydrateMutation: () => false,
      serializeData: withoutSecrets,
    });
    const known = new Set(client.getQueryCache().getAll().map(keyOf));
    const gone = [...savedTimes.keys()].filter(
      (key) => key.startsWith(recordKey(copy, '')) && !known.has(key),
    );
    if (queries.length + gone.length === 0) return;

    const toRecord = (query: (typeof queries)[number]): Snapshot => ({
      timestamp: Date.now(),
      buster: BUSTER,
      clientState: { mutations: [], queries: [query] },
    });
    await writeRecords(new Map(queries.map((query) => [keyOf(query), toRecord(query)])), gone);
    for (const query of queries) savedTimes.set(keyOf(query), query.state.dataUpdatedAt);
    for (const key of gone) savedTimes.delete(key);
  } catch (error) {
    console.error('Failed to snapshot POS query cache', error);
  }
}

export async function restorePosQueryCache(client: QueryClient): Promise<void> {
  const copy = currentCopy();
  const queries = new Map<string, DehydratedState['queries'][number]>();
  const unusable: string[] = [];
  for (const [key, record] of await readRecords(copy)) {
    if (!isSnapshot(record)) continue;
    const isTooOld = Date.now() - record.timestamp > CACHE_MAX_AGE_MS;
    if (isTooOld || record.buster !== BUSTER) unusable.push(key);
    else for (const query of record.clientState.queries) queries.set(query.queryHash, query);
  }
  for (const [hash, { state }] of queries)
    savedTimes.set(recordKey(copy, hash), state.dataUpdatedAt);
  hydrate(client, { mutations: [], queries: [...queries.values()] });
  if (unusable.length > 0) await writeRecords(new Map(), unusable);
}
