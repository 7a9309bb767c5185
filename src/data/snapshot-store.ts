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

/** Each organization has its own copy; by default the one this window works for at that moment. */
export const copyOf = (slug = readCurrentSlug() ?? 'default') => `${DATABASE}:${slug}`;

export const recordKey = (copy: string, name: string) => `${copy}:${name}`;

/** A long list is kept entry by entry, so that one of them can change without copying the others. */
export const entryKey = (listKey: string, id: string) => `${listKey}/${id}`;

/** A record with its entries. */
export const wholeRecord = (key: string) => [
  key,
  IDBKeyRange.bound(entryKey(key, ''), entryKey(key, '\uffff')),
];

/**
 * Removes first, then writes, all or nothing, and on the disk itself before it ends. All that matters
 * happens before the first wait, for a page that is closing.
 */
export async function writeRecords(records: Map<string, unknown>, gone: (string | IDBKeyRange)[]) {
  const writing = (database ?? (await openDatabase())).transaction('cache', 'readwrite', {
    durability: 'strict',
  });
  const written = [
    ...gone.map((key) => writing.store.delete(key)),
    ...Array.from(records, ([key, record]) => writing.store.put(record, key)),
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
