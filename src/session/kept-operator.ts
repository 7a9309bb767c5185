import { type IDBPDatabase, openDB } from 'idb';
import { readStoredText, writeStoredText } from '../platform/storage';

/** Where the device remembers who works it. */
export const OPERATOR_KEY = 'auth-storage';

/** Written right after it, so that both reach the disk together. */
const CHANGED_KEY = 'operatorChangedAt';
const STORE = 'operator';
const BROWSER_STORAGE = 'browserStorage';

/** What this page found, before it stores anything itself. */
const found = Number(readStoredText(CHANGED_KEY)) || 0;
let kept: Promise<Kept> | undefined;

type Kept = {
  database: IDBPDatabase;
  changedAt: number;
  /** What the browser's storage held then, the sign-in among it. */
  storage?: Record<string, string | null>;
};

function readKept() {
  kept ??= openDB('mokara-operator', 1, {
    upgrade: (db) => void db.createObjectStore(STORE),
  }).then(async (database) => ({
    database,
    changedAt: Number(await database.get(STORE, CHANGED_KEY)) || 0,
    storage: await database.get(STORE, BROWSER_STORAGE),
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
    const storage = Object.keys(localStorage).map((key) => [key, readStoredText(key)]);
    const written = [
      writing.store.put(changedAt, CHANGED_KEY),
      writing.store.put(Object.fromEntries(storage), BROWSER_STORAGE),
    ];
    // Whoever leaves is on the way to the sign-in page, and this one has no time left.
    writing.commit();
    await Promise.all([...written, writing.done]);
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

/**
 * Gives the browser back the sign-in that it forgot with the last operator. Without a connection nobody
 * could sign in again. Whether there was one. Only for a device whose operator is in doubt.
 */
export async function recallSignIn() {
  const { storage = {} } = await readKept();
  if (!Object.keys(storage).some((key) => key.endsWith('-auth-token'))) return false;
  for (const [key, text] of Object.entries(storage)) if (text) writeStoredText(key, text);
  await keepOperatorChange();
  return true;
}
