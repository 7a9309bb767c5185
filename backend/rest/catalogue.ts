/*
 * Describes the public schema of a project's database: its tables, foreign keys and callable
 * functions. One query over the Postgres system catalogs builds the whole description as a single
 * JSON value, which `read` reshapes into a `Catalogue` with its tables keyed by name. `remembered`
 * wraps that reader and supplies the two exports, one to get a catalogue and one to drop it. Code
 * that changes the schema has to call the second, or later requests may work from the old
 * description.
 */
import type { Project } from '../project';
import { remembered } from '../remembered';

/**
 * `default` is missing, not null, for a column without one, because the query strips nulls.
 * Generated columns get none either, as their expression is not a default.
 */
export interface Column {
  name: string;
  /** As SQL writes it. */
  type: string;
  /** What a new row gets, as SQL. */
  default?: string;
}

/**
 * Views, materialized views, foreign tables and partitioned tables are listed here as well.
 * `primaryKey` is empty where there is none, and a primary key that exists appears among
 * `uniqueKeys` too.
 */
export interface Table {
  name: string;
  columns: Column[];
  primaryKey: string[];
  /** The column lists that identify a row. */
  uniqueKeys: string[][];
}

/**
 * The two column lists run in parallel: `columns[0]` points to `referencedColumns[0]`, and so on.
 * Keys with an end outside the public schema are not listed.
 */
export interface ForeignKey {
  name: string;
  table: string;
  columns: string[];
  references: string;
  referencedColumns: string[];
}

/**
 * Only what a caller can pass in is listed: in, inout and variadic arguments. An argument without
 * a name in the database has the empty string here.
 */
export interface Argument {
  name: string;
  type: string;
  isOptional: boolean;
}

/**
 * Overloads are separate entries with the same name, so a name alone does not identify one.
 * Procedures, aggregates, window functions and trigger functions are left out.
 */
export interface StoredFunction {
  name: string;
  arguments: Argument[];
  returnsSet: boolean;
  returnsNothing: boolean;
  /** What a returned row is made of; none for a single value. */
  columns: Column[];
  /** The table whose rows it returns, which can then be embedded like the table's own. */
  table: string | null;
}

export interface Catalogue {
  tables: Map<string, Table>;
  foreignKeys: ForeignKey[];
  functions: StoredFunction[];
}

/**
 * Key columns are sorted by their ordinality within the constraint, not by their place in the
 * table, which keeps both ends of a foreign key paired. Defaults belong to the last input
 * arguments, so inputs are renumbered after the pure outputs are dropped: with 3 inputs and 1
 * default, only position 3 is greater than 3 - 1 and is optional. The columns of a result come
 * from its row type if it has one, else from the output arguments, else the list is empty. Each
 * `coalesce` to `'[]'` is there because `json_agg` over no rows gives null.
 */
const READ = `
with tables as (
  select oid, relname, relkind from pg_class
  where relnamespace = 'public'::regnamespace and relkind in ('r', 'v', 'm', 'f', 'p')
), columns as not materialized (
  select attrelid, attname, attnum, format_type(atttypid, -1) as type,
    (select pg_get_expr(adbin, adrelid) from pg_attrdef
      where adrelid = attrelid and adnum = attnum and attgenerated = '') as "default"
  from pg_attribute where attnum > 0 and not attisdropped
), keys as not materialized (
  select conrelid, confrelid, conname, contype,
    (select json_agg(attname order by n) from unnest(conkey) with ordinality as k (attnum, n)
      join pg_attribute using (attnum) where attrelid = conrelid) as columns,
    (select json_agg(attname order by n) from unnest(confkey) with ordinality as k (attnum, n)
      join pg_attribute using (attnum) where attrelid = confrelid) as referenced
  from pg_constraint where contype in ('p', 'u', 'f')
)
select json_build_object(
  'tables', (select coalesce(json_agg(json_build_object(
    'name', relname,
    'columns', (select coalesce(json_agg(json_strip_nulls(json_build_object(
      'name', attname, 'type', type, 'default', "default")) order by attnum), '[]')
      from columns where attrelid = tables.oid),
    'primaryKey', coalesce((select columns from keys where conrelid = tables.oid and contype = 'p'), '[]'),
    'uniqueKeys', (select coalesce(json_agg(columns), '[]') from keys
      where conrelid = tables.oid and contype in ('p', 'u'))
  )), '[]') from tables),
  'foreignKeys', (select coalesce(json_agg(json_build_object(
    'name', conname, 'table', source.relname, 'columns', columns,
    'references', target.relname, 'referencedColumns', referenced
  ) order by conname), '[]') from keys
    join tables source on source.oid = conrelid join tables target on target.oid = confrelid
    where contype = 'f'),
  'functions', (select coalesce(json_agg(json_build_object(
    'name', proname,
    'arguments', (select coalesce(json_agg(json_build_object(
        'name', coalesce(name, ''),
        'type', format_type(type, -1),
        'isOptional', position > pronargs - pronargdefaults) order by position), '[]')
      from (select name, type, row_number() over (order by n) as position
        from unnest(coalesce(proallargtypes, proargtypes::oid[]), proargmodes, proargnames)
          with ordinality as a (type, mode, name, n)
        where coalesce(mode, 'i') in ('i', 'b', 'v')) as inputs),
    'returnsSet', proretset,
    'returnsNothing', prorettype = 'void'::regtype,
    'columns', coalesce(
      (select json_agg(json_build_object('name', attname, 'type', type) order by attnum)
        from columns where attrelid = returned.typrelid),
      (select json_agg(json_build_object('name', proargnames[n], 'type', format_type(type, -1)) order by n)
        from unnest(proallargtypes, proargmodes) with ordinality as a (type, mode, n)
        where mode in ('o', 'b', 't')),
      '[]'),
    'table', (select relname from tables where tables.oid = returned.typrelid)
  )), '[]') from pg_proc join pg_type returned on returned.oid = prorettype
    where pronamespace = 'public'::regnamespace and prokind = 'f'
      and prorettype not in ('trigger'::regtype, 'event_trigger'::regtype))
) as catalogue`;

/**
 * JSON has no maps, so the tables arrive as a list and the rest already has its final form.
 */
interface Described extends Omit<Catalogue, 'tables'> {
  tables: Table[];
}

async function read(project: Project): Promise<Catalogue> {
  const { rows } = await project.owner.query<{ catalogue: Described }>(READ);
  const described = rows[0]?.catalogue;
  if (!described) throw new Error('The database does not describe itself.');
  return {
    ...described,
    tables: new Map(described.tables.map((table) => [table.name, table])),
  };
}

const catalogues = remembered(read);

export const catalogueOf = catalogues.of;

/** After the tables changed. Whoever asks next reads them afresh. */
export const forgetCatalogue = catalogues.forget;
