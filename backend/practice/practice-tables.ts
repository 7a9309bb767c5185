import type { Pool } from 'pg';
import type { Project } from '../project';

/** Gives the database of a project once the tables are in it that a stand-in keeps its records in. */
export function withPracticeTables(tables: string) {
  const opened = new WeakMap<Project, Promise<unknown>>();
  return async (project: Project): Promise<Pool> => {
    const isReady = opened.get(project) ?? project.owner.query(tables);
    opened.set(project, isReady);
    await isReady;
    return project.owner;
  };
}
