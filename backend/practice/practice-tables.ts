import type { Pool } from 'pg';
import type { Project } from '../project';
import { remembered } from '../remembered';

const KEPT = 5000;

/** Anybody may write here, and a restaurant that practises needs few: the oldest records make room. */
export const forgetOldest = (database: Pool, table: string) =>
  database.query(
    `delete from practice.${table} where created_at <=
       (select created_at from practice.${table} order by created_at desc offset ${KEPT} limit 1)`,
  );

/** Gives the database of a project once the tables are in it that a stand-in keeps its records in. */
export function withPracticeTables(tables: string) {
  const created = remembered((project: Project) => project.owner.query(tables));
  return async (project: Project): Promise<Pool> => {
    await created.of(project);
    return project.owner;
  };
}
