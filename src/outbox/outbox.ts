import { type DBSchema, type IDBPDatabase, openDB } from 'idb';
import { create } from 'zustand';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { saveGuests } from '../data/save-changes';
import { commitNow } from '../platform/commit-now';
import { holdWindow, isWindowOpen, windowId } from '../platform/open-windows';
import { fromEarlierVersion } from './earlier-orders';
import type { OfflineWrite } from './writes';

/** Why a write can never succeed as it is. */
export type WriteFailure = { name: string; message: string; code?: string };

export type PosOutboxEntry = OfflineWrite & {
  id: string;
  /** The organization it belongs to; it is sent to no other backend. */
  slug: string;
  submittedAt: number;
  /** The PIN user who did it; null for the member. Entries of earlier versions don't say. */
  operatorId?: string | null;
  /** Set once it has failed for good: it then waits for a person. */
  failure?: WriteFailure;
  /** A person has asked to try it again. */
  isRetried?: boolean;
  /** The device had no room for it: it ends with this window. */
  isOnlyInMemory?: boolean;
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

/** Whether the device did it. One that can't keep a write still sends it. */
async function onDevice(
  action: (entries: IDBPDatabase<OutboxDatabase>) => Promise<unknown>,
  complaint: string,
) {
  try {
    await holdWindow();
    await action(await openOutbox());
    return true;
  } catch (error) {
    database = undefined;
    console.error(complaint, error);
    return false;
  }
}

const setEntries = (change: (entries: PosOutboxEntry[]) => PosOutboxEntry[]) =>
  useOutbox.setState(({ entries }) => ({ entries: change(entries) }));

/** The windows that have left something of an organization on this device, also from before a restart. */
export async function closedWindows(slug: string) {
  const closed: string[] = [];
  await onDevice(async (db) => {
    const owners = new Set((await db.getAllFromIndex('entries', 'slug', slug)).map(ownerOf));
    // What this window has stored it knows already; on the device it may be on its way out.
    owners.delete(windowId);
    for (const owner of owners) if (!(await isWindowOpen(owner))) closed.push(owner);
  }, 'Failed to read POS outbox');
  return closed;
}

/**
 * Takes up what closed windows have left, or only some of it. It comes first, in the order in which it was
 * kept: the clock may have been set since.
 */
export async function loadPosOutbox(
  slug: string,
  closed: string[],
  isWanted: (entry: PosOutboxEntry) => boolean = () => true,
) {
  if (closed.length === 0) return;
  await onDevice(async (db) => {
    const left: PosOutboxEntry[] = [];
    const { store } = db.transaction('entries', 'readwrite');
    for await (const cursor of store.index('slug').iterate(slug)) {
      if (!closed.includes(ownerOf(cursor.value)) || !isWanted(cursor.value)) continue;
      if (queryClient.getQueryData(recordedKey(cursor.value))) {
        await cursor.delete();
        continue;
      }
      const entry = fromEarlierVersion(cursor.value);
      left.push(entry);
      await cursor.update({ ...entry, windowId });
    }
    const isNew = ({ id }: PosOutboxEntry) => !findPosOutboxEntry(id);
    setEntries((entries) => [...left.filter(isNew), ...entries]);
  }, 'Failed to read POS outbox');
}

/** What has failed waits for a person, who finds it beside the open tabs. */
export const isShowingTabs = () =>
  queryClient.getQueryCache().findAll({ queryKey: ['tabs'], type: 'active' }).length > 0;

/** Counts as a closed window, so that one with the open tabs takes up what was left to it. */
const NOBODY = '';

const ownerOf = (entry: KeptEntry) => entry.windowId;

/** Ends when the device has it. An entry that is there already stays as it is. */
export async function addPosOutboxEntry(entry: PosOutboxEntry) {
  if (findPosOutboxEntry(entry.id)) return;
  setEntries((entries) => [...entries, entry]);
  const isKept = await onDevice(async (db) => {
    // On the disk itself, and not only on its way there, before it counts as kept. No tap waits.
    const transaction = db.transaction('entries', 'readwrite', { durability: 'strict' });
    await commitNow(transaction, transaction.store.add({ ...entry, windowId }));
  }, 'Failed to persist POS write');
  if (!isKept) markEntry(entry.id, { isOnlyInMemory: true });
}

const markEntry = (id: string, change: Partial<PosOutboxEntry>) =>
  setEntries((entries) =>
    entries.map((old) => (old.id === id ? ({ ...old, ...change } as PosOutboxEntry) : old)),
  );

export async function changePosOutboxEntry(id: string, change: Partial<PosOutboxEntry>) {
  markEntry(id, change);
  await saveGuests(queryClient);
  await onDevice(async (db) => {
    const store = db.transaction('entries', 'readwrite').store;
    const cursor = await store.index('id').openCursor(id);
    const owner = change.failure && !isShowingTabs() ? NOBODY : windowId;
    await cursor?.update({ ...cursor.value, ...change, windowId: owner } as KeptEntry);
  }, 'Failed to write POS outbox');
}

/** The tabs are saved first: the power may fail, and what was done must not be in neither. */
export async function removePosOutboxEntry(id: string) {
  setEntries((entries) => entries.filter((entry) => entry.id !== id));
  await saveGuests(queryClient);
  await onDevice(async (db) => {
    const key = await db.getKeyFromIndex('entries', 'id', id);
    if (key !== undefined) await db.delete('entries', key);
  }, 'Failed to clear persisted POS write');
}

const recordedKey = ({ variables, id }: PosOutboxEntry) =>
  queryKeys.recordedWrite(variables.organizationId, id);

/**
 * Forgets a write that the cached tabs have now. Between saving them and forgetting it the power may
 * fail, too: a note that is saved with the tabs keeps it from being added to them twice.
 */
export async function forgetRecordedWrite(entry: PosOutboxEntry) {
  const queryKey = recordedKey(entry);
  queryClient.setQueryData(queryKey, true);
  await removePosOutboxEntry(entry.id);
  queryClient.removeQueries({ queryKey });
}
