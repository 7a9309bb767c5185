import { createHash } from 'node:crypto';
import { escapeLiteral } from 'pg';
import { loadScripts, type Script } from '../src/sql/run-scripts';
import type { Project } from './project';

/**
 * All scripts as one, so that they succeed together or change nothing. The mark that they leave says
 * which ones a database has seen; it travels with every copy and backup of it.
 */
export function joinScripts(scripts: Script[]) {
  const mark = createHash('sha256').update(JSON.stringify(scripts)).digest('hex');
  const marking = `comment on function public.exec_sql(text) is ${escapeLiteral(mark)};`;
  return { mark, sql: [...scripts.map(({ sql }) => `${sql}\n;`), marking].join('\n') };
}

/** Gives the database of an organization the scripts that are newer than it. */
export async function bringUpToDate({ slug, owner }: Project) {
  const { rows } = await owner.query<{ seen: string | null; is_organization: boolean }>(
    `select obj_description(to_regprocedure('public.exec_sql(text)'), 'pg_proc') as seen,
       to_regclass('public.organizations') is not null as is_organization`,
  );
  const { mark, sql } = joinScripts(await loadScripts());
  if (!rows[0]?.is_organization || rows[0].seen === mark) return;
  await owner.query('select public.exec_sql($1)', [sql]).catch((error) => {
    throw new Error(
      `The database of "${slug}" could not be brought up to date, and is as it was: ${error.message}`,
      { cause: error },
    );
  });
}
