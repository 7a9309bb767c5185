import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const read = (path: string) => readFileSync(join(import.meta.dirname, path), 'utf8');

export const ENUM_SCRIPTS: Record<string, string> = {
  './app_role_enum.sql': read('app_role_enum.sql'),
};

export const MIGRATION_SCRIPTS: Record<string, string> = Object.fromEntries(
  readdirSync(join(import.meta.dirname, 'migrations')).map((file) => [
    `./migrations/${file}`,
    read(join('migrations', file)),
  ]),
);

export const lockExecSql = read('project/lock_exec_sql.sql');
export const storageBuckets = read('project/storage_buckets.sql');
