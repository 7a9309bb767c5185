import type { Pool } from 'pg';
import type { Project } from '../project';
import { remembered } from '../remembered';

/** Gives the database of a project once the tables are in it that a stand-in keeps its records in. */
export function withPracticeTables(tables: string) {
  const created = remembered((project: Project) => project.owner.query(tables));
  return async (project: Project): Promise<Pool> => {
    await created.of(project);
    return project.owner;
  };
}
