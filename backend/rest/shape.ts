import { type Builder, identifier, list, type Rows, tableSql } from './builder';
import { conditionsOf, orderSql, pathSql, whereSql } from './conditions';
import type { Embed, Query } from './query';
import { findRelationship, type Relationship } from './relationship';

/** Where a row stood before it was joined with others. Quoted, since no table has such a column. */
const PLACE = '"#"';
/** The record that becomes JSON. */
const ITEM = '"#item"';

/** The columns of `rows` that answer a query, and those that link its embeds and its parent. */
export function neededColumns(builder: Builder, query: Query, rows: Rows, links: string[] = []) {
  const needed = new Set(links);
  for (const { path } of query.fields) needed.add(path.column);
  for (const embed of query.embeds) {
    for (const column of findRelationship(builder.catalogue, rows.name, embed).from) {
      needed.add(column);
    }
  }
  return rows.columns
    .map((column) => column.name)
    .filter((name) => query.hasAllColumns || needed.has(name));
}

/** Numbers the rows of `sql`, so that their order survives the joins that follow. */
export const numbered = (sql: string) =>
  `select *, row_number() over () as ${PLACE} from (${sql}) _`;

/**
 * A join of `rows` with one record per row, called ITEM, that looks as the caller wants it. The
 * embedded rows of all parents are read at once, never one parent at a time.
 */
function shaped(builder: Builder, query: Query, rows: Rows, from: string) {
  const joins: string[] = [];
  const fields: string[] = [];
  if (query.hasAllColumns)
    fields.push(...rows.columns.map(({ name }) => `${from}.${identifier(name)}`));
  for (const { path, alias } of query.fields) {
    const name = alias ?? path.keys.at(-1) ?? path.column;
    fields.push(`${pathSql(builder, rows, from, path)} as ${identifier(name)}`);
  }
  for (const embed of query.embeds) {
    const { join, value } = embedded(builder, embed, rows, from);
    joins.push(join);
    fields.push(`${value} as ${identifier(embed.alias ?? embed.target)}`);
  }
  const lateral = `cross join lateral (select ${fields.join(', ')}) ${ITEM}`;
  return [from, ...joins, lateral].join(' ');
}

function embedded(builder: Builder, embed: Embed, parent: Rows, parentAlias: string) {
  const relationship = findRelationship(builder.catalogue, parent.name, embed);
  const { from, to, cardinality } = relationship;
  const children = addChildren(builder, embed.query, relationship, parentAlias);
  const rows = builder.table(relationship.table);
  const keys = to.map((column) => `${children}.${identifier(column)}`);
  const source = shaped(builder, embed.query, rows, children);
  const answer = builder.alias();
  const isMany = cardinality === 'one-to-many';
  const json = isMany
    ? `array_to_json((array_agg(row_to_json(${ITEM}) order by ${children}.${PLACE}))${slice(builder, embed.query)})`
    : `row_to_json(${ITEM})`;
  const named = keys.map((key, index) => `${key} as k${index}`);
  builder.add(
    answer,
    `select ${named.join(', ')}, ${json} as json from ${source}${isMany ? ` group by ${keys.join(', ')}` : ''}`,
  );
  const link = from.map(
    (column, index) => `${answer}.k${index} = ${parentAlias}.${identifier(column)}`,
  );
  return {
    // A left join in effect, since every key comes from a parent. But a full one is never done by
    // comparing each row with each, which PostgreSQL does when it expects few rows and finds many.
    join: `full join ${answer} on ${link.join(' and ')}`,
    value: isMany ? `coalesce(${answer}.json, '[]')` : `${answer}.json`,
  };
}

/** All rows that belong to any of the parents. */
function addChildren(
  builder: Builder,
  query: Query,
  { table, from, to }: Relationship,
  parentAlias: string,
) {
  const rows = builder.table(table);
  const source = builder.alias();
  const children = builder.alias();
  const columns = neededColumns(builder, query, rows, to);
  const keys = to.map((column) => `${source}.${identifier(column)}`).join(', ');
  const parents = `select distinct ${list(from)} from ${parentAlias}`;
  // An array leads to the index of the key, however many rows are expected.
  const link = to.length > 1 ? `(${keys}) in (${parents})` : `${keys} = any(array(${parents}))`;
  const where = whereSql([link, ...conditionsOf(builder, query, rows, source)]);
  const order = orderSql(builder, query.order, rows, source);
  const sql = `select ${list(columns)} from ${tableSql(rows)} ${source}${where}${order}`;
  builder.add(children, numbered(sql), query.embeds.length > 0);
  return children;
}

/** The limit holds for each parent's list, not for all of them together. */
function slice(builder: Builder, { limit, offset }: Query) {
  const size = Math.min(limit ?? builder.rowLimit, builder.rowLimit);
  return `[${offset + 1}:${offset + size}]`;
}

/** The whole statement: the JSON of all rows in `from`, how many they are, and `total`. */
export function finish(builder: Builder, query: Query, rows: Rows, from: string, total: string) {
  const source = shaped(builder, query, rows, from);
  const body = `coalesce(json_agg(${ITEM} order by ${from}.${PLACE}), '[]')::text`;
  return builder.finish(body, source, total);
}
