import {
  type DehydratedState,
  dehydrate,
  hydrate,
  type Query,
  type QueryClient,
} from '@tanstack/react-query';
import { CACHE_MAX_AGE_MS } from './query-client';
import { readSnapshot, removeSnapshot, writeSnapshot } from './snapshot-store';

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

/** Saves what the register needs to open again. Never throws. */
export async function snapshotPosQueryCache(client: QueryClient): Promise<void> {
  try {
    await writeSnapshot({
      timestamp: Date.now(),
      buster: BUSTER,
      clientState: dehydrate(client, {
        shouldDehydrateQuery: isWorthKeeping,
        // Orders and payments wait in a list of their own; anything else may hold a PIN.
        shouldDehydrateMutation: () => false,
        serializeData: withoutSecrets,
      }),
    } satisfies Snapshot);
  } catch (error) {
    console.error('Failed to snapshot POS query cache', error);
  }
}

export async function restorePosQueryCache(client: QueryClient): Promise<void> {
  const snapshot = await readSnapshot();
  if (!isSnapshot(snapshot)) return;
  const isTooOld = Date.now() - snapshot.timestamp > CACHE_MAX_AGE_MS;
  if (isTooOld || snapshot.buster !== BUSTER) await removeSnapshot();
  else hydrate(client, snapshot.clientState);
}
