import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { readCurrentSlug } from '../platform/known-backends';

const DATABASE = 'mokara-query-cache';

interface SnapshotDatabase extends DBSchema {
  cache: { key: string; value: unknown };
}

/** Kept open: a page that is closing has no time left to open it. */
let database: IDBPDatabase<SnapshotDatabase> | undefined;

async function openDatabase() {
  database ??= await openDB<SnapshotDatabase>(DATABASE, 1, {
    upgrade: (db) => void db.createObjectStore('cache'),
    terminated: () => {
      database = undefined;
    },
  });
  return database;
}

/** Each organization has its own copy, found by the slug that is stored at that moment. */
export const currentCopy = () => `${DATABASE}:${readCurrentSlug() ?? 'default'}`;

export const recordKey = (copy: string, name: string) => `${copy}:${name}`;

/** All that matters happens before the first wait, for a page that is closing. */
export async function writeRecords(records: Map<string, unknown>, goneKeys: string[]) {
  const writing = (database ?? (await openDatabase())).transaction('cache', 'readwrite');
  const written = [
    ...Array.from(records, ([key, record]) => writing.store.put(record, key)),
    ...goneKeys.map((key) => writing.store.delete(key)),
  ];
  writing.commit();
  await Promise.all([...written, writing.done]);
}

/** The records of a copy, after the single one that earlier versions kept. */
export async function readRecords(copy: string): Promise<Map<string, unknown>> {
  const { store } = (await openDatabase()).transaction('cache');
  const own = IDBKeyRange.bound(recordKey(copy, ''), recordKey(copy, '\uffff'));
  const [earlier, keys, records] = await Promise.all([
    store.get(copy),
    store.getAllKeys(own),
    store.getAll(own),
  ]);
  return new Map([[copy, earlier], ...keys.map((key, i) => [key, records[i]] as const)]);
}
