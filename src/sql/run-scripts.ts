export interface Script {
  name: string;
  sql: string;
}

/**
 * Ordered by their numbers, so that 100 comes after 99, and then by name. Without the extension: with it,
 * `15_product_categories_migration` could come before the `15_product_categories` that it needs.
 */
export const loadMigrations = (scripts: Record<string, string>): Script[] =>
  Object.entries(scripts)
    .map(([path, sql]) => ({
      name:
        path
          .split('/')
          .at(-1)
          ?.replace(/\.sql$/, '') || 'unknown',
      sql,
    }))
    .sort((a, b) => a.name.localeCompare(b.name, 'en', { numeric: true }));

/** All that makes an organization's database, in order. */
export async function loadScripts(): Promise<Script[]> {
  // Over a hundred kilobytes, which only a sign-up needs.
  const scripts = await import('#sql-scripts');
  return [
    { name: 'lock_exec_sql', sql: scripts.lockExecSql },
    ...loadMigrations(scripts.ENUM_SCRIPTS),
    ...loadMigrations(scripts.MIGRATION_SCRIPTS),
    { name: 'storage_buckets', sql: scripts.storageBuckets },
  ];
}

/**
 * Makes an organization's database out of an empty project, or brings an older one up to date.
 *
 * To change the schema, add `migrations/NN_what_it_does.sql` with the next number. Nothing records
 * which scripts have run: whenever one is new, all of them run again, in the order of their names and
 * over a restaurant's live data, and have to leave that as it is. `execSql` runs a whole script in one
 * transaction, or fails.
 */
export async function runScripts(execSql: (sql: string, name: string) => PromiseLike<unknown>) {
  for (const { sql, name } of await loadScripts()) await execSql(sql, name);
}
