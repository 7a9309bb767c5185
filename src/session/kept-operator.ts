import { type IDBPDatabase, openDB } from 'idb';
import { readStoredText } from '../platform/storage';

/** Where the device remembers who works it. */
export const OPERATOR_KEY = 'auth-storage';

const STORE = 'operator';

/** What this page found, before it stores anything itself. */
const found = readStoredText(OPERATOR_KEY);
let kept: Promise<{ database: IDBPDatabase; text?: string }> | undefined;

function readKept() {
  kept ??= openDB('mokara-operator', 1, {
    upgrade: (db) => void db.createObjectStore(STORE),
  }).then(async (database) => ({ database, text: await database.get(STORE, OPERATOR_KEY) }));
  return kept;
}

/**
 * Keeps the same on the disk itself. The browser writes its storage seconds later: after a power
 * failure the manager would be at work again who had handed over to a cashier.
 */
export async function keepOperator(text: string) {
  try {
    const { database } = await readKept();
    const writing = database.transaction(STORE, 'readwrite', { durability: 'strict' });
    await Promise.all([writing.store.put(text, OPERATOR_KEY), writing.done]);
  } catch (error) {
    console.warn('Who works this device is kept only by the browser:', error);
  }
}

/** Whether the device may have forgotten its last operator. */
export async function isOperatorInDoubt() {
  try {
    const { text } = await readKept();
    return text !== undefined && text !== found;
  } catch {
    return false;
  }
}
