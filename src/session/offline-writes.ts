import { delay } from '../platform/patience';
import { isBackendReachable } from '../platform/reachability';

/** What signing in and out needs to know of the orders and payments that wait for a connection. */
export interface OfflineWrites {
  /** How many of the current organization have not reached its backend. */
  count: () => Promise<number>;
  /** Starts them again, without waiting for the backend. */
  replay: () => Promise<void>;
  /** Forgets them, and lets go everything that waits for them. */
  discard: () => Promise<void>;
}

const SEND_PATIENCE_MS = 8_000;
const OFFLINE_PATIENCE_MS = 1_000;

let registered: OfflineWrites = {
  count: async () => 0,
  replay: async () => {},
  discard: async () => {},
};

/** The register's writes come from a higher layer; the start of the program names them here. */
export function registerOfflineWrites(writes: OfflineWrites) {
  registered = writes;
}

export const offlineWrites = (): OfflineWrites => registered;

/**
 * Tries to send what waits before somebody leaves the organization, and says how many are left. More
 * than none: ask first.
 */
export async function sendUnsentWrites(): Promise<number> {
  const start = Date.now();
  const patienceMs = () => (isBackendReachable() ? SEND_PATIENCE_MS : OFFLINE_PATIENCE_MS);
  let waiting = await registered.count();
  if (waiting > 0) await registered.replay();
  while (waiting > 0 && Date.now() - start < patienceMs()) {
    await delay(250);
    waiting = await registered.count();
  }
  return waiting;
}
