import { escapeLiteral } from 'pg';
import { Refusal } from '../http/answers';
import { type Builder, columnOf, identifier, list, type Rows, tableSql } from './builder';
import type { Table } from './catalogue';
import { conditionsOf, whereSql } from './conditions';
import type { Payload } from './payload';
import type { Query } from './query';
import { finish, neededColumns, numbered } from './shape';

export interface Conflict {
  resolution: 'merge' | 'ignore';
  /** None means the primary key. */
  columns?: string[];
}

/** A JSON text as rows with the columns' own types: arrays, dates and enums come out right. */
export function recordsSql(builder: Builder, json: string, columns: Rows['columns']) {
  const value = `${builder.bind(json)}::json`;
  if (columns.length === 0) return `json_array_elements(${value}) _`;
  return `json_to_recordset(${value}) as _(${typed(columns)})`;
}

const typed = (columns: Rows['columns']) =>
  columns.map(({ name, type }) => `${identifier(name)} ${type}`).join(', ');

/** The same, but what a row leaves out is its column's default. */
function filledRecordsSql(builder: Builder, json: string, columns: Rows['columns']) {
  const defaults = columns.flatMap((column) =>
    column.default ? [`${escapeLiteral(column.name)}, ${column.default}`] : [],
  );
  return `jsonb_array_elements(${builder.bind(json)}::jsonb) as given (item),
    jsonb_to_record(jsonb_build_object(${defaults.join(', ')}) || item) as _(${typed(columns)})`;
}

function payloadColumns(table: Table, { columns }: Payload) {
  return columns.map((name) => {
    const column = table.columns.find((each) => each.name === name);
    if (column) return column;
    throw new Refusal(400, {
      code: 'PGRST204',
      message: `Could not find the '${name}' column of '${table.name}' in the schema cache`,
    });
  });
}

function conflictSql(table: Table, names: string[], conflict?: Conflict) {
  const keys = conflict?.columns ?? table.primaryKey;
  if (!conflict || keys.length === 0) return '';
  const target = ` on conflict (${list(keys.map((key) => columnOf(table, key).name))}) do `;
  if (conflict.resolution === 'ignore' || names.length === 0) return `${target}nothing`;
  const changes = names.map((name) => `${identifier(name)} = excluded.${identifier(name)}`);
  return `${target}update set ${changes.join(', ')}`;
}

/** Stores rows; a row that was there already comes back only when it was changed. */
export function insertSql(
  builder: Builder,
  query: Query | undefined,
  table: Table,
  payload: Payload & { fillsDefaults: boolean },
  conflict?: Conflict,
) {
  const columns = payloadColumns(table, payload);
  const names = columns.map((column) => column.name);
  const alias = builder.alias();
  const into = names.length > 0 ? ` (${list(names)})` : '';
  const toRecords = payload.fillsDefaults && names.length > 0 ? filledRecordsSql : recordsSql;
  const records = toRecords(builder, payload.json, columns);
  const sql = `insert into ${tableSql(table)} as ${alias}${into} select ${list(names)} from ${records}`;
  return written(builder, query, table, alias, sql + conflictSql(table, names, conflict));
}

/** The rows come back as they are now, whether the filters would still find them or not. */
export function updateSql(
  builder: Builder,
  query: Query | undefined,
  filters: Query,
  table: Table,
  payload: Payload,
) {
  const columns = payloadColumns(table, payload);
  const alias = builder.alias();
  const where = filterSql(builder, filters, table, alias, 'UPDATE');
  if (columns.length === 0) {
    // An object without keys changes nothing, and SQL has no such update.
    const sql = `delete from ${tableSql(table)} as ${alias}${where} and false`;
    return written(builder, query, table, alias, sql);
  }
  const changes = columns.map(({ name }) => `${identifier(name)} = _.${identifier(name)}`);
  const source = recordsSql(builder, payload.json, columns);
  const sql = `update ${tableSql(table)} as ${alias} set ${changes.join(', ')} from ${source}${where}`;
  return written(builder, query, table, alias, sql);
}

export function deleteSql(
  builder: Builder,
  query: Query | undefined,
  filters: Query,
  table: Table,
) {
  const alias = builder.alias();
  const where = filterSql(builder, filters, table, alias, 'DELETE');
  return written(
    builder,
    query,
    table,
    alias,
    `delete from ${tableSql(table)} as ${alias}${where}`,
  );
}

function filterSql(builder: Builder, filters: Query, table: Table, alias: string, verb: string) {
  const conditions = conditionsOf(builder, filters, table, alias);
  if (conditions.length > 0) return whereSql(conditions);
  // A forgotten filter must not empty a table.
  throw new Refusal(400, { code: '21000', message: `${verb} requires a WHERE clause` });
}

/** Without a query nothing is read back, so that writing needs no right to read. */
function written(
  builder: Builder,
  query: Query | undefined,
  table: Table,
  alias: string,
  sql: string,
) {
  const changed = builder.alias();
  if (!query) {
    builder.add(changed, `${sql} returning 1`);
    return builder.finish(`''`, changed, 'count(*)::int');
  }
  const columns = neededColumns(builder, query, table);
  const returned = columns.map((name) => `${alias}.${identifier(name)}`).join(', ') || '1';
  builder.add(changed, `${sql} returning ${returned}`);
  const rows = builder.alias();
  builder.add(rows, numbered(`select * from ${changed}`), true);
  return finish(builder, query, table, rows, 'count(*)::int');
}
