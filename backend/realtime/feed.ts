/*
 * Reads a project's change log from the first join on and tells changes to the listeners who wish
 * for them and may read the row. Commits gather in `waiting`, and the promise chain in `work`
 * takes them up one run at a time, which keeps their order. A run waits until the commits are
 * visible to other connections, splits them by table and asks the database what the callers may
 * hear.
 */
import { DatabaseError } from 'pg';
import type { Pgoutput } from 'pg-logical-replication';
import type { Caller } from '../http/call';
import type { Project } from '../project';
import { remembered } from '../remembered';
import { fulfilled, type Listener } from './listener';
import { type Change, followLog } from './log';
import { type Key, keyOf, ownedByMembers, readable, readKeys, toJson } from './rows';
import { whenVisible } from './visibility';

/** The changes of a project's tables, told to everybody who listens and may read the row. */
export interface Feed {
  /** Resolves when every later commit will be told. */
  join: (listener: Listener) => Promise<void>;
  leave: (listener: Listener) => void;
  stop: () => Promise<void>;
}

/**
 * An error that the database itself sent costs one question or one run; another error during a run
 * ends the whole feed.
 */
const isAnswer = (error: unknown) => error instanceof DatabaseError;

export function openFeed(project: Project, onLost: () => void): Feed {
  const listeners = new Set<Listener>();
  const keys = remembered((table: Pgoutput.MessageRelation) => readKeys(project, table));
  let log: Promise<() => Promise<void>> | undefined;
  let waiting: Change[] = [];
  let work = Promise.resolve();

  /** Tells changes of one table, in their order. */
  async function tell(table: Pgoutput.MessageRelation, changes: Change[]) {
    if (listeners.size === 0) return;
    const key = await keys.of(table);
    // Wishes are compared first, so a change that nobody wants costs no query beyond the one for
    // the key.
    const hearers = [...listeners]
      .map((listener) => ({
        listener,
        wishes: changes.map((change) => fulfilled(listener, change, key)),
      }))
      .filter(({ wishes }) => wishes.some((numbers) => numbers.length > 0));
    if (hearers.length === 0) return;

    // Two rows per change: change 3 has its new row at 6 and its old one at 7, as `records` is
    // read below. A deletion's old row is cut to its key even where the log gave it whole.
    const rows = changes.flatMap(({ type, row, old }) => {
      const before = type === 'DELETE' ? keyOf(key, old ?? {}) : (old ?? keyOf(key, row ?? {}));
      return [row ?? {}, type === 'INSERT' ? {} : before];
    });
    // Keyed by the caller object, so listeners that share one ask once.
    const callers = new Map(hearers.map(({ listener }) => [listener.caller, new Set<number>()]));
    const [records] = await Promise.all([
      toJson(project, table, rows),
      ...[...callers.keys()].map(async (caller) => {
        callers.set(caller, await mayHear(caller, table, key, changes));
      }),
    ]);

    changes.forEach(({ type, committedAt }, index) => {
      const event = JSON.stringify({
        schema: table.schema,
        table: table.name,
        commit_timestamp: committedAt,
        type,
        // Described columns would have the client convert values that are right already.
        columns: [],
        record: records[index * 2],
        old_record: records[index * 2 + 1],
        errors: null,
      });
      for (const { listener, wishes } of hearers) {
        const numbers = wishes[index] ?? [];
        if (numbers.length > 0 && callers.get(listener.caller)?.has(index))
          listener.tell(numbers, event);
      }
    });
  }

  /** A deleted row can't be read any more: its organization's members learn that its key is gone. */
  async function mayHear(
    caller: Caller,
    table: Pgoutput.MessageRelation,
    key: Key[],
    changes: Change[],
  ) {
    const isDeletion = changes.map(({ type }) => type === 'DELETE');
    const ask = async (isAbout: boolean, question: typeof readable) => {
      if (!isDeletion.includes(isAbout)) return [];
      // Rows of the other sort become empty instead of being left out, so that a place in the
      // answer is still the index of its change.
      const rows = changes.map(({ row, old }, index) =>
        isDeletion[index] === isAbout ? (row ?? old ?? {}) : {},
      );
      return question(project, caller, table, key, rows).catch((error) => {
        // Without the right to read the table, or when the table is gone.
        if (isAnswer(error)) return [];
        throw error;
      });
    };
    const answers = await Promise.all([ask(false, readable), ask(true, ownedByMembers)]);
    return new Set(answers.flat());
  }

  async function tellWaiting() {
    // Taken before the first await: commits that arrive meanwhile gather in the new array for the
    // next run.
    const changes = waiting;
    waiting = [];
    if (listeners.size === 0) return;
    await whenVisible(project, new Set(changes.map(({ xid }) => xid)));
    // Neighbours of one table go together: closing a bill changes a dozen lines at once.
    let start = 0;
    while (start < changes.length) {
      const table = changes[start]?.table;
      let end = start;
      // Tables are compared as objects. Changes of A, A, B, A make three groups, since joining the
      // last A to the first two would break the order.
      while (end < changes.length && changes[end]?.table === table) end++;
      if (table) await tell(table, changes.slice(start, end));
      start = end;
    }
  }

  const lose = (error: unknown) => {
    // Without a log the feed was stopped or is lost already, so `onLost` isn't called again.
    if (!log) return;
    console.error(`The change feed of ${project.slug} broke off:`, String(error));
    log = undefined;
    listeners.clear();
    onLost();
  };

  const start = () =>
    followLog(
      project,
      (changes) => {
        waiting.push(...changes);
        work = work.then(tellWaiting).catch((error) => {
          if (isAnswer(error)) console.error(`A change in ${project.slug} was not told:`, error);
          else lose(error);
        });
      },
      lose,
    );

  return {
    join: async (listener) => {
      // Joins at the same time share one start. The listener is added after the log has begun, and
      // a failed start rejects the join.
      log ??= start();
      await log;
      listeners.add(listener);
    },
    leave: (listener) => {
      listeners.delete(listener);
    },
    stop: async () => {
      // `log` is emptied before the connection closes, so that an error on closing doesn't count
      // as a loss. Then the run under way may finish.
      const stopping = log;
      log = undefined;
      listeners.clear();
      await (await stopping?.catch(() => undefined))?.();
      await work;
    },
  };
}
