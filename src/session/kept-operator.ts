import { type IDBPDatabase, openDB } from 'idb';
import { readStoredText, writeStoredText } from '../platform/storage';

/** Where the device remembers who works it. */
export const OPERATOR_KEY = 'auth-storage';

/** Written right after it, so that both reach the disk together. */
const CHANGED_KEY = 'operatorChangedAt';
const STORE = 'operator';

/** What this page found, before it stores anything itself. */
const found = Number(readStoredText(CHANGED_KEY)) || 0;
let kept: Promise<{ database: IDBPDatabase; changedAt: number }> | undefined;

function readKept() {
  kept ??= openDB('mokara-operator', 1, {
    upgrade: (db) => void db.createObjectStore(STORE),
  }).then(async (database) => ({
    database,
    changedAt: Number(await database.get(STORE, CHANGED_KEY)) || 0,
  }));
  return kept;
}

/**
 * Notes on the disk itself that somebody else works the device. The browser writes its storage seconds
 * later: after a power failure the manager would be at work again who had handed over to a cashier.
 */
export async function keepOperatorChange() {
  // Later than the last change, also after somebody has set the clock back.
  const changedAt = Math.max(Date.now(), Number(readStoredText(CHANGED_KEY)) + 1);
  writeStoredText(CHANGED_KEY, String(changedAt));
  try {
    const { database } = await readKept();
    const writing = database.transaction(STORE, 'readwrite', { durability: 'strict' });
    await Promise.all([writing.store.put(changedAt, CHANGED_KEY), writing.done]);
  } catch (error) {
    console.warn('Who works this device is kept only by the browser:', error);
  }
}

/**
 * Whether the device has forgotten its last operator. The other way round, a page that was reloaded at
 * once had no time for its note, and the browser's storage is right.
 */
export async function isOperatorInDoubt() {
  try {
    return (await readKept()).changedAt > found;
  } catch {
    return false;
  }
}
