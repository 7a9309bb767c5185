/*
 * Answers REST calls by turning them into one SQL statement each. A call passes the check of its
 * schema, gets a builder over the project's catalogue, and goes by its path to a function or by
 * its method to a table. Reads keep their finished statements for the next equal request, while
 * writes build theirs anew. Updates and deletes share `change`, which parses the filters and runs
 * the statement.
 */
import type { Statement } from '../database/query-as';
import { Refusal } from '../http/answers';
import type { Area, Call } from '../http/call';
import { Builder, tableSql } from './builder';
import { callFunction } from './call-function';
import { type Catalogue, catalogueOf } from './catalogue';
import { parseNames, parseQuery } from './parse-query';
import { parsePayload } from './payload';
import { readPreferences } from './preferences';
import type { Query } from './query';
import { readSql } from './read';
import { answerPage, answerWith, run } from './run';
import { deleteSql, insertSql, updateSql } from './write';

export interface RestSettings {
  /** No answer holds more rows, and no list inside of it either. */
  rowLimit: number;
}

/** The dialect that the client library speaks to tables and functions. */
export const restArea =
  ({ rowLimit }: RestSettings): Area =>
  async (call) => {
    refuseOtherSchemas(call);
    const builder = new Builder(await catalogueOf(call.project), rowLimit);
    const [first = '', name, ...rest] = call.path.split('/');
    // `rpc/name` calls a function, but `rpc` alone is looked up as a table. `tabs/` is refused,
    // since its second part is empty rather than absent.
    if (first === 'rpc' && name && rest.length === 0) return callFunction(call, builder, name);
    if (!first || name !== undefined) {
      throw new Refusal(404, {
        code: 'PGRST125',
        message: 'Invalid path specified in request URL',
      });
    }
    const verb = verbs[call.method];
    if (verb) return verb(call, builder, first);
    throw new Refusal(405, {
      code: 'PGRST117',
      message: `Unsupported HTTP method: ${call.method}`,
    });
  };

function refuseOtherSchemas({ headers }: Call) {
  // The header for reading goes before the one for writing; without either the schema is public.
  const schema = headers['accept-profile'] ?? headers['content-profile'] ?? 'public';
  if (schema !== 'public') {
    throw new Refusal(406, {
      code: 'PGRST106',
      message: 'The schema must be one of the following: public',
    });
  }
}

type Verb = (call: Call, builder: Builder, name: string) => ReturnType<Area>;

const verbs: Record<string, Verb> = {
  GET: read,
  HEAD: read,
  POST: insert,
  PATCH: update,
  DELETE: remove,
};

async function read(call: Call, builder: Builder, name: string) {
  const preferences = readPreferences(call.headers);
  const { offset, statement } = tableRead(call, builder, name, preferences.isCounted);
  return answerPage(await run(call, statement, preferences), preferences, offset);
}

/**
 * Counted for each catalogue by itself.
 */
const REMEMBERED = 1000;

interface TableRead {
  offset: number;
  statement: Statement;
}
/**
 * Statements hang on the catalogue object they were built from: a new catalogue starts with none,
 * and the old ones can be collected along with theirs.
 */
const reads = new WeakMap<Catalogue, Map<string, TableRead>>();

/** Devices ask the same all evening, and working out the SQL is a good part of a small read. */
function tableRead({ query, headers }: Call, builder: Builder, name: string, isCounted: boolean) {
  const table = builder.table(name);
  const known = reads.get(builder.catalogue) ?? new Map<string, TableRead>();
  // Whatever shapes the statement must be part of this text, or one request would get the SQL of
  // another. The values in the query belong to it too, as they are bound in the remembered
  // statement.
  const request = [name, query, headers.range, isCounted].join(' ');
  const before = known.get(request);
  if (before) return before;
  const parsed = parseQuery(query, headers.range);
  const statement = readSql(builder, parsed, table, tableSql(table), isCounted);
  const read = { offset: parsed.offset, statement };
  // The 1001st different request empties the whole map, which is then filled anew.
  if (known.size >= REMEMBERED) known.clear();
  reads.set(builder.catalogue, known.set(request, read));
  return read;
}

async function insert(call: Call, builder: Builder, name: string) {
  const preferences = readPreferences(call.headers);
  // An unknown table is refused before the body is read.
  const table = builder.table(name);
  const payload = parsePayload(await call.readBody(), parseNames(call.query, 'columns'));
  const { fillsDefaults } = preferences;
  // Stays undefined unless the preferences name a resolution; then `on_conflict` has no effect.
  const conflict = preferences.resolution && {
    resolution: preferences.resolution,
    columns: parseNames(call.query, 'on_conflict'),
  };
  // Without rows to return, the query isn't parsed beyond its `columns` and `on_conflict`.
  const returned = preferences.isReturned ? parseQuery(call.query) : undefined;
  const statement = insertSql(builder, returned, table, { ...payload, fillsDefaults }, conflict);
  return answerWith(201, await run(call, statement, preferences), preferences);
}

async function update(call: Call, builder: Builder, name: string) {
  const table = builder.table(name);
  // The body is awaited here because `change` builds its statement without waiting.
  const payload = parsePayload(await call.readBody(), parseNames(call.query, 'columns'));
  return change(call, (filters, returned) => updateSql(builder, returned, filters, table, payload));
}

async function remove(call: Call, builder: Builder, name: string) {
  const table = builder.table(name);
  return change(call, (filters, returned) => deleteSql(builder, returned, filters, table));
}

async function change(call: Call, statementFor: (filters: Query, returned?: Query) => Statement) {
  const preferences = readPreferences(call.headers);
  // One parsed query serves twice: its filters choose the rows, and it shapes the answer if rows
  // are to be returned.
  const query = parseQuery(call.query);
  // The hosted service narrows the answer by it and changes every row that the other filters leave.
  if (query.embeds.some(({ isInner }) => isInner)) {
    const message = 'An embedded table narrows no update and no delete: filter by a column';
    throw new Refusal(400, { code: '0A000', message });
  }
  const statement = statementFor(query, preferences.isReturned ? query : undefined);
  const found = await run(call, statement, preferences);
  // The status follows the preference, not the number of rows: an update that finds nothing still
  // gives 200 or 204.
  return answerWith(preferences.isReturned ? 200 : 204, found, preferences);
}
