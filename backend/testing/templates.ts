import { runScripts } from '../../src/sql/run-scripts';
import { connectServer } from '../database/server';

/**
 * - `empty`: a new project, as the hosted service hands it out.
 * - `organization`: with all scripts of `src/sql` applied, and no data.
 */
export type Template = 'empty' | 'organization';

export async function makeTemplates(url: string) {
  const server = await connectServer(url);
  await server.createProjectDatabase('empty');
  await server.copyDatabase('empty', 'organization');
  const { pool, owner } = server.connect('organization');
  await runScripts((sql) => owner.query('select exec_sql($1)', [sql]));
  await Promise.all([pool.end(), owner.end()]);
  await server.stop();
}
