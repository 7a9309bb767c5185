export interface Script {
  name: string;
  sql: string;
}

/**
 * Ordered by name without the extension: with it, `15_product_categories_migration` could come before
 * the `15_product_categories` that it needs.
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
    .sort((a, b) => a.name.localeCompare(b.name, 'en'));

/**
 * Makes an organization's database out of an empty project, or brings an older one up to date.
 *
 * To change the schema, add `migrations/NN_what_it_does.sql` with the next number. Nothing records
 * which scripts have run: each of them runs at every sign-up, also over a restaurant's live data, and
 * has to leave that as it is. `execSql` runs a whole script in one transaction, or fails.
 */
export async function runScripts(execSql: (sql: string, name: string) => PromiseLike<unknown>) {
  // Over a hundred kilobytes, which only a sign-up needs.
  const scripts = await import('#sql-scripts');
  await execSql(scripts.lockExecSql, 'lock_exec_sql');
  for (const { sql, name } of loadMigrations(scripts.ENUM_SCRIPTS)) await execSql(sql, name);
  for (const { sql, name } of loadMigrations(scripts.MIGRATION_SCRIPTS)) await execSql(sql, name);
  await execSql(scripts.storageBuckets, 'storage_buckets');
}
