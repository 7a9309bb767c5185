/*
 * Turns the log's texts into JSON rows and finds out which rows a caller may hear about. The
 * answers are places in the given list, so the order and length of that list must stay as they are
 * from question to answer. `readable` looks for living rows by their primary key; `ownedByMembers`
 * takes the same arguments but judges deleted rows by their organization.
 */
import { escapeIdentifier } from 'pg';
import type { Pgoutput } from 'pg-logical-replication';
import { queryAs } from '../database/query-as';
import type { Caller } from '../http/call';
import type { Project } from '../project';
import type { Texts } from './log';

/**
 * `type` is the SQL name of the column's type, which `readable` puts into its statement as a cast.
 */
export interface Key {
  name: string;
  type: string;
}

const nameOf = ({ schema, name }: Pgoutput.MessageRelation) =>
  `${escapeIdentifier(schema)}.${escapeIdentifier(name)}`;

/** The columns of the primary key, which every listener may see, even of a row that is gone. */
export async function readKeys(project: Project, table: Pgoutput.MessageRelation) {
  // Columns come in the order of the table, not of the key. A table without a primary key gives an
  // empty list.
  const { rows } = await project.owner.query<Key>(
    `select attname as name, format_type(atttypid, atttypmod) as type
     from pg_index join pg_attribute on attrelid = indrelid and attnum = any (indkey)
     where indrelid = $1 and indisprimary order by attnum`,
    [table.relationOid],
  );
  return rows;
}

export const keyOf = (keys: Key[], row: Texts): Texts =>
  Object.fromEntries(keys.map(({ name }) => [name, row[name]]));

const JSON_TYPES = [114, 3802];

/** The texts of the log as the JSON that reading the same rows gives. */
export async function toJson(project: Project, table: Pgoutput.MessageRelation, rows: Texts[]) {
  const documents = table.columns.filter(({ typeOid }) => JSON_TYPES.includes(typeOid));
  // A document's text is parsed first; otherwise it would arrive as a JSON string that merely
  // contains the document.
  const given = rows.map((row) => {
    const values: Record<string, unknown> = { ...row };
    for (const { name } of documents) {
      const text = row[name];
      if (typeof text === 'string') values[name] = JSON.parse(text);
    }
    return values;
  });
  const { rows: converted } = await project.owner.query<{ row: Record<string, unknown> }>(
    `select to_jsonb(jsonb_populate_record(null::${nameOf(table)}, given)) as row
     from jsonb_array_elements($1::jsonb) with ordinality as list (given, place) order by place`,
    [JSON.stringify(given)],
  );
  // The database fills absent columns with null. They are dropped again, so a deleted row known as
  // `{id: '7'}` gives just its id, while a null that the log wrote stays.
  return converted.map(({ row }, index) => {
    const known = rows[index] ?? {};
    return Object.fromEntries(Object.entries(row).filter(([name]) => known[name] !== undefined));
  });
}

/** Which of the rows the caller may read, by their place in the list. */
export async function readable(
  project: Project,
  caller: Caller,
  table: Pgoutput.MessageRelation,
  keys: Key[],
  rows: Texts[],
): Promise<number[]> {
  // Without a key no row can be found again, so nobody may read it.
  if (keys.length === 0) return [];
  const isSameRow = keys
    .map(
      ({ name, type }, index) =>
        `row.${escapeIdentifier(name)} = (asked.key ->> ${index})::${type}`,
    )
    .join(' and ');
  // A missing value becomes null in the JSON, and a comparison with null finds no row.
  const asked = rows.map((row) => keys.map(({ name }) => row[name]));
  const result = await queryAs<{ place: string }>(project, caller, {
    text: `select place - 1 as place
      from jsonb_array_elements($1::jsonb) with ordinality as asked (key, place)
      where exists (select from ${nameOf(table)} row where ${isSameRow})`,
    values: [JSON.stringify(asked)],
  });
  // Places are counted from 1 in SQL and from 0 here: the third row comes back as the text "2".
  return result.rows.map(({ place }) => Number(place));
}

/**
 * Decides who hears of a deletion, and may be filtered by even when it isn't part of the key.
 */
export const ORGANIZATION = 'organization_id';

/** Which of the rows belong to an organization that the caller is a member of. */
export async function ownedByMembers(
  project: Project,
  caller: Caller,
  _table: Pgoutput.MessageRelation,
  _keys: Key[],
  rows: Texts[],
): Promise<number[]> {
  // Answers with every place, without asking the database.
  if (caller.role === 'service_role') return [...rows.keys()];
  const result = await queryAs<{ id: string }>(project, caller, {
    text: 'select id from public.my_organization_ids() id',
    values: [],
  });
  const own = new Set(result.rows.map(({ id }) => id));
  return rows.flatMap((row, place) => (own.has(row[ORGANIZATION] ?? '') ? [place] : []));
}
