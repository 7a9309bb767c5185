import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { openTestProject } from '../../testing/project';

/** Two bars with tabs of their own, and a waiter who works at the first. */
export async function openBar(settings?: { rowLimit: number }) {
  const project = await openTestProject('empty', settings);
  await project.sql(readFileSync(join(import.meta.dirname, 'bar.sql'), 'utf8'));
  const waiter = await project.addPerson();
  await project.sql('insert into staff values ($1, 1)', [waiter.id]);
  return { ...project, waiter, client: project.as(waiter) };
}
