import { dehydrateQuery, type Query } from '@tanstack/react-query';
import type { QueryName } from './query-keys';
import { entryKey, wholeRecord } from './snapshot-store';

export type KeptQuery = ReturnType<typeof dehydrateQuery>;
export type Known = Pick<Query['state'], 'data' | 'dataUpdatedAt'>;

/** What the device keeps of one read. Earlier versions kept all of them in one record. */
export interface CopyRecord {
  timestamp: number;
  buster: string;
  clientState: { queries: KeptQuery[] };
  /** The entries of its list have records of their own. */
  isByEntry?: boolean;
}

/** Changes with every order, and copying 80 tabs holds a slow tablet up for a tenth of a second. */
const KEPT_BY_ENTRY: QueryName[] = ['tabs'];

type Entry = { id: string; createdAt: Date };

/** The key for the tax authority is a secret, and useless without a connection. */
function withoutSecrets(data: unknown): unknown {
  if (typeof data !== 'object' || data === null || !('organization' in data)) return data;
  const { organization } = data;
  if (typeof organization !== 'object' || organization === null) return data;
  const { haciendaApiKey: _, ...rest } = organization as Record<string, unknown>;
  return { ...data, organization: rest };
}

interface Change {
  records: [string, CopyRecord | Entry][];
  gone: (string | IDBKeyRange)[];
}

/** What to write, and what to remove before, so that the device has this read as it is now. */
export function toRecords(key: string, query: Query, buster: string, before?: Known): Change {
  const isByEntry = (KEPT_BY_ENTRY as unknown[]).includes(query.queryKey[0]);
  const kept = dehydrateQuery(query, isByEntry ? () => [] : withoutSecrets);
  const record: CopyRecord = {
    timestamp: Date.now(),
    buster,
    clientState: { queries: [kept] },
    isByEntry,
  };
  const change = isByEntry ? changedEntries(key, query.state, before) : { records: [], gone: [] };
  return { ...change, records: [[key, record], ...change.records] };
}

/** A list read anew replaces the one on the device. Of a changed one, another window may know the rest better. */
function changedEntries(key: string, now: Known, before?: Known): Change {
  const entries = now.data as Entry[];
  const toPairs = (list: Entry[]) =>
    list.map((entry): [string, Entry] => [entryKey(key, entry.id), entry]);
  if (!before || now.dataUpdatedAt > before.dataUpdatedAt) {
    return { records: toPairs(entries), gone: wholeRecord(key) };
  }
  const old = new Set(before.data as Entry[]);
  const ids = new Set(entries.map(({ id }) => id));
  return {
    records: toPairs(entries.filter((entry) => !old.has(entry))),
    gone: [...old].filter(({ id }) => !ids.has(id)).map(({ id }) => entryKey(key, id)),
  };
}

/** The reads of one record, with their lists put together again, newest first. */
export function fromRecord(key: string, record: CopyRecord, all: Map<string, unknown>) {
  const { queries } = record.clientState;
  if (!record.isByEntry) return queries;
  const entries = [...all].flatMap(([name, entry]) =>
    name.startsWith(entryKey(key, '')) ? [entry as Entry] : [],
  );
  const data = entries.sort((a, b) => b.createdAt.getTime() - a.createdAt.getTime());
  return queries.map((query) => ({ ...query, state: { ...query.state, data } }));
}
