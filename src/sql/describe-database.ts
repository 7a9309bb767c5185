/**
 * Reads the Postgres catalogs of the `public` schema and prints the source text of a TypeScript
 * `Database` type. Three queries fetch columns, foreign keys and callable functions;
 * `describeDatabase` groups the first two by table name for `describeTable` and hands the
 * functions to `describeRoutine`. The aliases in the SQL have to match the fields of `Column`,
 * `Reference` and `Routine`, because the rows are taken as those types unchecked. The text comes
 * out unformatted.
 */
type Query = <Row>(sql: string) => Promise<Row[]>;

interface Column {
  table: string;
  name: string;
  type: string;
  /** The words that a check lets the column hold. */
  words: string[] | null;
  nullable: boolean;
  optional: boolean;
  generated: boolean;
}

interface Reference {
  table: string;
  name: string;
  columns: string[];
  referenced: string;
  referencedColumns: string[];
  unique: boolean;
}

/**
 * `types` holds the input arguments, while `names` can also hold those of output columns. The two
 * are paired by index, which works as long as the inputs are declared first.
 */
interface Routine {
  name: string;
  names: string[];
  types: string[];
  defaults: number;
  result: string;
  isSet: boolean;
  isRow: boolean;
}

/**
 * `words` comes from a check on this one column that Postgres prints as `= ANY (ARRAY[...])`. A
 * check such as `role IN ('a', 'b')` gives {a,b}; with other checks, or none, the subquery finds
 * no rows and gives null, and the column keeps its plain type. A generated column counts as having
 * a default, so it is optional too and stays out of the required ones.
 */
const columnsQuery = `
  SELECT
    c.relname AS table,
    a.attname AS name,
    format_type(a.atttypid, NULL) AS type,
    (
      SELECT array_agg(word[1])
      FROM pg_constraint k, regexp_matches(pg_get_constraintdef(k.oid), '''([^'']*)''::', 'g') word
      WHERE k.conrelid = c.oid AND k.contype = 'c' AND k.conkey = ARRAY[a.attnum]
        AND pg_get_constraintdef(k.oid) ~ '^CHECK \\(\\(\\(?\\w+\\)?(::text)? = ANY \\('
    ) AS words,
    NOT a.attnotnull AS nullable,
    NOT a.attnotnull OR a.atthasdef OR a.attidentity <> '' AS optional,
    a.attgenerated <> '' AS generated
  FROM pg_class c
  JOIN pg_attribute a ON a.attrelid = c.oid AND a.attnum > 0 AND NOT a.attisdropped
  WHERE c.relnamespace = 'public'::regnamespace AND c.relkind = 'r'
  ORDER BY c.relname, a.attname`;

/**
 * The place in the key decides the order, not the place in the table, so that the first of
 * `columns` belongs to the first of `referencedColumns`, and so on.
 */
const columnNames = (table: string, numbers: string) => `ARRAY(
  SELECT a.attname::text
  FROM unnest(${numbers}) WITH ORDINALITY AS key (number, place)
  JOIN pg_attribute a ON a.attrelid = ${table} AND a.attnum = key.number
  ORDER BY key.place
)`;

/**
 * A reference is `unique` when a primary key or unique constraint lies wholly within its columns:
 * with a unique `a`, a foreign key on (a, b) can occur once at most for each `a`. `regclass::text`
 * leaves out the schema only while `public` is on the search path, and `describeDatabase` matches
 * these names with bare table names.
 */
const referencesQuery = `
  SELECT
    k.conrelid::regclass::text AS table,
    k.conname AS name,
    ${columnNames('k.conrelid', 'k.conkey')} AS columns,
    k.confrelid::regclass::text AS referenced,
    ${columnNames('k.confrelid', 'k.confkey')} AS "referencedColumns",
    EXISTS (
      SELECT 1 FROM pg_constraint u
      WHERE u.conrelid = k.conrelid AND u.contype IN ('p', 'u') AND u.conkey <@ k.conkey
    ) AS unique
  FROM pg_constraint k
  JOIN pg_class target ON target.oid = k.confrelid
  WHERE k.contype = 'f'
    AND k.connamespace = 'public'::regnamespace
    AND target.relnamespace = 'public'::regnamespace
  ORDER BY 1, 2`;

// Triggers and functions that no caller may run are of no use to a client.
const routinesQuery = `
  SELECT
    p.proname AS name,
    coalesce(p.proargnames, '{}') AS names,
    ARRAY(SELECT format_type(type, NULL) FROM unnest(p.proargtypes) AS type) AS types,
    p.pronargdefaults AS defaults,
    format_type(p.prorettype, NULL) AS result,
    p.proretset AS "isSet",
    t.typtype = 'c' AS "isRow"
  FROM pg_proc p
  JOIN pg_type t ON t.oid = p.prorettype
  WHERE p.pronamespace = 'public'::regnamespace
    AND p.prorettype <> 'trigger'::regtype
    AND (
      has_function_privilege('anon', p.oid, 'execute')
      OR has_function_privilege('authenticated', p.oid, 'execute')
      OR has_function_privilege('service_role', p.oid, 'execute')
    )
  ORDER BY p.proname`;

/**
 * The keys are spelled as `format_type` prints them, `integer` and not `int4`. A type that is not
 * listed becomes `string`.
 */
const simpleTypes: Record<string, string> = {
  boolean: 'boolean',
  smallint: 'number',
  integer: 'number',
  bigint: 'number',
  numeric: 'number',
  json: 'Json',
  jsonb: 'Json',
  void: 'undefined',
};

/** Dates, ids and times travel as text. */
const typeOf = (type: string): string =>
  type.endsWith('[]') ? `${typeOf(type.slice(0, -2))}[]` : (simpleTypes[type] ?? 'string');

const literal = (words: string[]) => words.map((word) => `'${word}'`).join(' | ');

const columnType = ({ type, words, nullable }: Column) =>
  (words ? literal(words) : typeOf(type)) + (nullable ? ' | null' : '');

const list = (names: string[]) => `[${names.map((name) => `'${name}'`).join(', ')}]`;
/**
 * An empty list joins to an empty string, which is falsy and turns into `never`.
 */
const union = (columns: Column[]) => literal(columns.map(({ name }) => name)) || 'never';

/**
 * The four arguments follow the order of the parameters of `Table` in the text below: row,
 * required columns, computed columns, relationships.
 */
const describeTable = (name: string, columns: Column[], references: Reference[]) => `
  ${name}: Table<
    { ${columns.map((column) => `${column.name}: ${columnType(column)};`).join('\n')} },
    ${union(columns.filter(({ optional }) => !optional))},
    ${union(columns.filter(({ generated }) => generated))},
    [${references
      .map(
        (reference) => `{
          foreignKeyName: '${reference.name}';
          columns: ${list(reference.columns)};
          isOneToOne: ${reference.unique};
          referencedRelation: '${reference.referenced}';
          referencedColumns: ${list(reference.referencedColumns)};
        }`,
      )
      .join(',\n')}]
  >;`;

const describeRoutine = ({ name, names, types, defaults, result, isSet, isRow }: Routine) => {
  // Postgres allows defaults on the last arguments only, so a count is enough: of four arguments
  // with one default, the first three are required.
  const required = types.length - defaults;
  const args = types.map((type, at) =>
    at < required ? `${names[at]}: ${typeOf(type)};` : `${names[at]}?: ${typeOf(type)} | null;`,
  );
  // A row type is looked up under `Tables`, so a function that returns a composite type needs a
  // table of that name.
  const one = isRow ? `Database['public']['Tables']['${result}']['Row']` : typeOf(result);
  return `${name}: {
    Args: ${args.length > 0 ? `{ ${args.join('\n')} }` : 'Record<string, never>'};
    Returns: ${one}${isSet ? '[]' : ''};
  };`;
};

/** The type that tells `supabase-js` which tables, columns and functions there are. */
export async function describeDatabase(query: Query) {
  const columns = await query<Column>(columnsQuery);
  const references = await query<Reference>(referencesQuery);
  const routines = await query<Routine>(routinesQuery);
  // The tables are taken from the columns, already sorted by name.
  const tables = [...new Set(columns.map((column) => column.table))];
  const of = <Part extends { table: string }>(parts: Part[], table: string) =>
    parts.filter((part) => part.table === table);

  return `// Written by \`npm run types\` from the scripts in src/sql. Change those instead.

export type Json = string | number | boolean | null | { [key: string]: Json | undefined } | Json[];

/** A new row needs the columns in \`Required\`; those in \`Computed\` can't be written. */
type NewRow<Row, Required extends keyof Row, Computed extends keyof Row> = Pick<Row, Required> &
  Partial<Omit<Row, Required | Computed>> & { [Column in Computed]?: never };

type Table<Row, Required extends keyof Row, Computed extends keyof Row, Relationships> = {
  Row: Row;
  Insert: NewRow<Row, Required, Computed>;
  Update: Partial<NewRow<Row, Required, Computed>>;
  Relationships: Relationships;
};

export type Database = {
  public: {
    Tables: {${tables
      .map((table) => describeTable(table, of(columns, table), of(references, table)))
      .join('')}
    };
    Views: Record<never, never>;
    Functions: {${routines.map(describeRoutine).join('\n')}};
    Enums: Record<never, never>;
    CompositeTypes: Record<never, never>;
  };
};
`;
}
