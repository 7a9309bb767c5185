import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { readCurrentSlug } from '../platform/known-backends';

const DATABASE = 'mokara-query-cache';

interface SnapshotDatabase extends DBSchema {
  cache: { key: string; value: unknown };
}

let database: Promise<IDBPDatabase<SnapshotDatabase>> | undefined;

/** Null where the browser offers no database; the snapshots then last as long as the page. */
function openDatabase() {
  if (typeof indexedDB === 'undefined') return null;
  database ??= openDB<SnapshotDatabase>(DATABASE, 1, {
    upgrade: (db) => void db.createObjectStore('cache'),
  }).catch((error) => {
    database = undefined;
    throw error;
  });
  return database;
}

/** Each organization has its own, found by the slug that is stored at that moment. */
const currentKey = () => `${DATABASE}:${readCurrentSlug() ?? 'default'}`;

const mirror = new Map<string, unknown>();
let latestWrite: Promise<void> = Promise.resolve();

export function writeSnapshot(snapshot: unknown): Promise<void> {
  const key = currentKey();
  mirror.set(key, snapshot);
  latestWrite = (async () => {
    try {
      await (await openDatabase())?.put('cache', snapshot, key);
    } catch (error) {
      console.error('Failed to persist POS query cache', error);
    }
  })();
  return latestWrite;
}

export async function readSnapshot(): Promise<unknown> {
  const key = currentKey();
  await latestWrite;
  if (!mirror.has(key)) {
    try {
      mirror.set(key, await (await openDatabase())?.get('cache', key));
    } catch (error) {
      console.error('Failed to restore POS query cache', error);
      return undefined;
    }
  }
  return mirror.get(key);
}

export async function removeSnapshot(): Promise<void> {
  const key = currentKey();
  mirror.delete(key);
  await (await openDatabase())?.delete('cache', key);
}
