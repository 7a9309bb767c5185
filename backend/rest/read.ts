/*
 * Turns a parsed query into one SQL statement: filter, order and page apply in an inner select,
 * whose numbered rows `finish` then joins with the embeds and makes into JSON.
 */
import { type Builder, list, type Rows } from './builder';
import { conditionsOf, orderSql, whereSql } from './conditions';
import type { Query } from './query';
import { finish, neededColumns, numbered } from './shape';

/** Reads from `source`, a table or a call: filtered, ordered and cut first, embedded after that. */
export function readSql(
  builder: Builder,
  query: Query,
  rows: Rows,
  source: string,
  isCounted: boolean,
) {
  const alias = builder.alias();
  const parents = builder.alias();
  const columns = neededColumns(builder, query, rows);
  const where = whereSql(conditionsOf(builder, query, rows, alias));
  const order = orderSql(builder, query.order, rows, alias);
  // A caller can lower the row limit but not raise it: with a `rowLimit` of 1000, a limit of 5000
  // reads 1000 and one of 10 reads 10.
  const limit = Math.min(query.limit ?? builder.rowLimit, builder.rowLimit);
  const offset = query.offset > 0 ? ` offset ${builder.bind(String(query.offset))}` : '';
  const sql = `select ${list(columns)} from ${source} ${alias}${where}${order} limit ${limit}${offset}`;
  builder.add(parents, numbered(sql), true);
  // Counted with the same filter but without limit and offset, so the total covers all pages.
  const total = isCounted ? `(select count(*) from ${source} ${alias}${where})::int` : 'null::int';
  return finish(builder, query, rows, parents, total);
}
