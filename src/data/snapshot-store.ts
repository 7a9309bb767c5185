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

/** Each organization has its own, found by the slug that is stored at that moment. */
const currentKey = () => `${DATABASE}:${readCurrentSlug() ?? 'default'}`;

/** All that matters happens before the first wait, for a page that is closing. */
export async function writeSnapshot(snapshot: unknown): Promise<void> {
  const key = currentKey();
  const writing = (database ?? (await openDatabase())).transaction('cache', 'readwrite');
  const written = writing.store.put(snapshot, key);
  writing.commit();
  await Promise.all([written, writing.done]);
}

export async function readSnapshot(): Promise<unknown> {
  const key = currentKey();
  return (await openDatabase()).get('cache', key);
}

export async function removeSnapshot(): Promise<void> {
  const key = currentKey();
  await (await openDatabase()).delete('cache', key);
}
