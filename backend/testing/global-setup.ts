import { chmodSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject as Vitest } from 'vitest/node';
import { startPostgres } from '../database/postgres';
import { makeTemplates } from './templates';

declare module 'vitest' {
  interface ProvidedContext {
    postgres: string;
  }
}

/** One PostgreSQL for all test files, gone when the last one is through. */
export default async function setup(vitest: Vitest) {
  const folder = mkdtempSync(join(tmpdir(), 'mokara-database-'));
  chmodSync(folder, 0o755);
  const postgres = await startPostgres(join(folder, 'postgres'), [
    'fsync=off',
    'full_page_writes=off',
  ]);
  const remove = async () => {
    await postgres.stop();
    rmSync(folder, { recursive: true, force: true });
  };
  try {
    await makeTemplates(postgres.url);
  } catch (error) {
    await remove();
    throw error;
  }
  vitest.provide('postgres', postgres.url);
  return remove;
}
