import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { readCurrentSlug } from '../platform/known-backends';

const DATABASE = 'mokara-query-cache';

interface SnapshotDatabase extends DBSchema {
  cache: { key: string; value: unknown };
}

let database: Promise<IDBPDatabase<SnapshotDatabase>> | undefined;

const openDatabase = () => {
  database ??= openDB<SnapshotDatabase>(DATABASE, 1, {
    upgrade: (db) => void db.createObjectStore('cache'),
    terminated: () => {
      database = undefined;
    },
  }).catch((error) => {
    database = undefined;
    throw error;
  });
  return database;
};

/** Each organization has its own, found by the slug that is stored at that moment. */
const currentKey = () => `${DATABASE}:${readCurrentSlug() ?? 'default'}`;

export async function writeSnapshot(snapshot: unknown): Promise<void> {
  const key = currentKey();
  await (await openDatabase()).put('cache', snapshot, key);
}

export async function readSnapshot(): Promise<unknown> {
  const key = currentKey();
  return (await openDatabase()).get('cache', key);
}

export async function removeSnapshot(): Promise<void> {
  const key = currentKey();
  await (await openDatabase()).delete('cache', key);
}
