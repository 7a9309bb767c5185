/*
 * Finds the foreign key through which one table embeds another, looking at keys that leave the
 * embedding table and keys that point to it. A table's relationships are worked out once per
 * catalogue and kept. An embed's target and hint then narrow that list, and unless exactly one is
 * left, the caller gets a refusal that says what was searched for or which choices there are.
 */
import { Refusal } from '../http/answers';
import type { Catalogue, ForeignKey } from './catalogue';
import type { Embed } from './query';

/** How the rows of an embedded table belong to those that embed it. */
export interface Relationship {
  foreignKey: string;
  table: string;
  /** Columns of the embedding table, and those of the embedded one that equal them. */
  from: string[];
  to: string[];
  cardinality: 'many-to-one' | 'one-to-one' | 'one-to-many';
}

const forwards = (key: ForeignKey): Relationship => ({
  foreignKey: key.name,
  table: key.references,
  from: key.columns,
  to: key.referencedColumns,
  cardinality: 'many-to-one',
});

function backwards(catalogue: Catalogue, key: ForeignKey): Relationship {
  // One-to-one needs a unique key that lies wholly within the foreign key's columns. For a foreign
  // key (tab_id), a unique key (tab_id) allows one row per parent, but a unique (tab_id, day)
  // still allows many.
  const isUnique = catalogue.tables
    .get(key.table)
    ?.uniqueKeys.some((columns) => columns.every((column) => key.columns.includes(column)));
  return {
    foreignKey: key.name,
    table: key.table,
    from: key.referencedColumns,
    to: key.columns,
    cardinality: isUnique ? 'one-to-one' : 'one-to-many',
  };
}

const isOnly = (columns: string[], name: string) => columns.length === 1 && columns[0] === name;

function isNamed(relationship: Relationship, name: string) {
  // The columns that hold the foreign key, whichever side they are on, so one column name means
  // the same key in both directions. A key of several columns can only be named by its own name.
  const ownColumns =
    relationship.cardinality === 'many-to-one' ? relationship.from : relationship.to;
  return relationship.foreignKey === name || isOnly(ownColumns, name);
}

/**
 * Held weakly, so the lists go when their catalogue does. They are not worked out again, so a
 * catalogue must not change in place once it has been used.
 */
const known = new WeakMap<Catalogue, Map<string, Relationship[]>>();

function relationshipsOf(catalogue: Catalogue, origin: string) {
  const all = known.get(catalogue) ?? new Map<string, Relationship[]>();
  known.set(catalogue, all);
  const found =
    all.get(origin) ??
    catalogue.foreignKeys.flatMap((key) => [
      ...(key.table === origin ? [forwards(key)] : []),
      ...(key.references === origin ? [backwards(catalogue, key)] : []),
    ]);
  all.set(origin, found);
  return found;
}

/** The one foreign key between two tables that an embed means. */
export function findRelationship(catalogue: Catalogue, origin: string, embed: Embed) {
  const { target, hint } = embed;
  const all = relationshipsOf(catalogue, origin);
  const byTable = all.filter(({ table }) => table === target);
  // The target counts as the name of a key or column only when no relationship leads to a table of
  // that name. The hint narrows whichever list was taken and never brings back the other.
  const found = (byTable.length > 0 ? byTable : all.filter((each) => isNamed(each, target))).filter(
    (each) => !hint || isNamed(each, hint),
  );
  const [relationship] = found;
  if (!relationship) throw notFound(origin, embed);
  if (found.length > 1) throw ambiguous(origin, target, found);
  return relationship;
}

function notFound(origin: string, { target, hint }: Embed) {
  const hinted = hint ? ` using the hint '${hint}'` : '';
  return new Refusal(400, {
    code: 'PGRST200',
    message: `Could not find a relationship between '${origin}' and '${target}' in the schema cache`,
    details: `Searched for a foreign key relationship between '${origin}' and '${target}'${hinted} in the schema 'public', but no matches were found.`,
  });
}

function ambiguous(origin: string, target: string, found: Relationship[]) {
  const choices = found.map(({ foreignKey }) => `'${target}!${foreignKey}'`).join(', ');
  return new Refusal(300, {
    code: 'PGRST201',
    message: `Could not embed because more than one relationship was found for '${origin}' and '${target}'`,
    details: found.map(({ cardinality, foreignKey, table, from, to }) => ({
      cardinality,
      embedding: `${origin} with ${table}`,
      relationship: `${foreignKey} using ${origin}(${from.join(', ')}) and ${table}(${to.join(', ')})`,
    })),
    hint: `Try changing '${target}' to one of the following: ${choices}. Find the desired relationship in the 'details' key.`,
  });
}
