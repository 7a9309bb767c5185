import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { create } from 'zustand';
import { generateUuid } from '../platform/uuid';
import { fromEarlierVersion } from './earlier-orders';
import type { OfflineWrite } from './writes';

/** Why a write can never succeed as it is. */
export type WriteFailure = { name: string; message: string; code?: string };

export type PosOutboxEntry = OfflineWrite & {
  id: string;
  /** The organization it belongs to; it is sent to no other backend. */
  slug: string;
  submittedAt: number;
  /** Set once it has failed for good: it then waits for a person. */
  failure?: WriteFailure;
  /** A person has asked to try it again. */
  isRetried?: boolean;
  /** The tax authority may have got it already, so that it must not be sent again. */
  isHandedOver?: boolean;
  /** The number that the ticket got, until its sale has it. */
  invoiceId?: string;
};

type KeptEntry = PosOutboxEntry & { windowId: string };

interface OutboxDatabase extends DBSchema {
  entries: { key: number; value: KeptEntry; indexes: { id: string; slug: string } };
}

/**
 * What the backend has not confirmed yet, in the order in which it was done. The page works with
 * this list; the device keeps the same entries, one record each, so that two windows don't
 * overwrite each other's.
 */
export const useOutbox = create<{ entries: PosOutboxEntry[] }>(() => ({ entries: [] }));

export const findPosOutboxEntry = (id: string) =>
  useOutbox.getState().entries.find((entry) => entry.id === id);

/** Held as a lock for as long as this window is open: the others then leave its writes to it. */
const windowId = generateUuid();
const locks = globalThis.navigator?.locks as LockManager | undefined;
// Not while the program is still being read: the browser would read all of it twice, to note which
// line asked for the lock.
queueMicrotask(() => void locks?.request(windowId, () => new Promise(() => {})));
/** Those whose end is waited for. */
const watchedWindows = new Set([windowId]);

let database: Promise<IDBPDatabase<OutboxDatabase>> | undefined;

const openOutbox = () => {
  database ??= openDB<OutboxDatabase>('mokara-pos-outbox', 1, {
    upgrade: (db) => {
      const entries = db.createObjectStore('entries', { autoIncrement: true });
      entries.createIndex('id', 'id', { unique: true });
      entries.createIndex('slug', 'slug');
    },
    terminated: () => {
      database = undefined;
    },
  });
  return database;
};

/** A device that can't keep a write still sends it. */
async function onDevice(
  action: (entries: IDBPDatabase<OutboxDatabase>) => Promise<unknown>,
  complaint: string,
) {
  try {
    if (typeof indexedDB !== 'undefined') await action(await openOutbox());
  } catch (error) {
    database = undefined;
    console.error(complaint, error);
  }
}

const setEntries = (change: (entries: PosOutboxEntry[]) => PosOutboxEntry[]) =>
  useOutbox.setState(({ entries }) => ({ entries: change(entries) }));

/**
 * Takes up what closed windows have left of an organization, also from before a restart. They come
 * first, in the order in which they were kept: the clock may have been set since. What another
 * window still sends can be taken up when `onWindowClosed` is called.
 */
export const loadPosOutbox = (slug: string, onWindowClosed: () => void) =>
  onDevice(async (db) => {
    const { held = [] } = (await locks?.query()) ?? {};
    const openWindows = held.map(({ name }) => name);
    const left: PosOutboxEntry[] = [];
    const { store } = db.transaction('entries', 'readwrite');
    for await (const cursor of store.index('slug').iterate(slug)) {
      const owner = cursor.value.windowId;
      if (openWindows.includes(owner)) {
        if (!watchedWindows.has(owner)) void locks?.request(owner, () => {}).then(onWindowClosed);
        watchedWindows.add(owner);
        continue;
      }
      const entry = fromEarlierVersion(cursor.value);
      left.push(entry);
      await cursor.update({ ...entry, windowId });
    }
    const isNew = ({ id }: PosOutboxEntry) => !findPosOutboxEntry(id);
    setEntries((entries) => [...left.filter(isNew), ...entries]);
  }, 'Failed to read POS outbox');

/** Ends when the device has it. An entry that is there already stays as it is. */
export async function addPosOutboxEntry(entry: PosOutboxEntry) {
  if (findPosOutboxEntry(entry.id)) return;
  setEntries((entries) => [...entries, entry]);
  await onDevice((db) => db.add('entries', { ...entry, windowId }), 'Failed to persist POS write');
}

export async function changePosOutboxEntry(
  id: string,
  change: Partial<Omit<PosOutboxEntry, 'id' | 'slug'>>,
) {
  const apply = (old: PosOutboxEntry) => ({ ...old, ...change }) as PosOutboxEntry;
  setEntries((entries) => entries.map((old) => (old.id === id ? apply(old) : old)));
  await onDevice(async (db) => {
    const store = db.transaction('entries', 'readwrite').store;
    const cursor = await store.index('id').openCursor(id);
    await cursor?.update({ ...cursor.value, ...change } as KeptEntry);
  }, 'Failed to write POS outbox');
}

export async function removePosOutboxEntry(id: string) {
  setEntries((entries) => entries.filter((entry) => entry.id !== id));
  await onDevice(async (db) => {
    const key = await db.getKeyFromIndex('entries', 'id', id);
    if (key !== undefined) await db.delete('entries', key);
  }, 'Failed to clear persisted POS write');
}
