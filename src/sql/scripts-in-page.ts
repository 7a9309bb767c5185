import enumScript from './app_role_enum.sql?raw';
import lockExecSql from './project/lock_exec_sql.sql?raw';
import storageBuckets from './project/storage_buckets.sql?raw';

export const ENUM_SCRIPTS: Record<string, string> = { './app_role_enum.sql': enumScript };

export const MIGRATION_SCRIPTS: Record<string, string> = import.meta.glob('./migrations/*.sql', {
  query: '?raw',
  import: 'default',
  eager: true,
});

export { lockExecSql, storageBuckets };
