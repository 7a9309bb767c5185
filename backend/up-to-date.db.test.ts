import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { loadScripts } from '../src/sql/run-scripts';
import { openTestProject } from './testing/project';
import { bringUpToDate } from './up-to-date';

const old = await openTestProject('empty');
afterAll(old.close);

const organization_id = randomUUID();
const product = {
  id: randomUUID(),
  organization_id,
  name: 'Empanada',
  category: 'Bocas',
  price: 900,
};
const isCallable = async () => {
  const [row] = await old.sql<{ found: boolean }>(
    `select to_regproc('public.add_tab_lines') is not null as found`,
  );
  return row?.found;
};
const names = () => old.sql(`select name from products`);

test('an old restaurant gets the new functions and keeps its rows, or stays as it was', async () => {
  const scripts = await loadScripts();
  const newer = scripts.findIndex(({ name }) => name.startsWith('53_'));
  for (const { sql } of scripts.slice(0, newer)) await old.sql('select exec_sql($1)', [sql]);
  await old.sql(`insert into organizations (id, name, slug) values ($1, 'Soda Ana', 'ana')`, [
    organization_id,
  ]);
  await old.asService().from('products').insert(product).throwOnError();

  // In the way of the last script.
  await old.sql(`create function set_kitchen_ticket_status(p_ticket_id uuid, p_status text)
    returns money language sql as 'select 1::money'`);
  await expect(bringUpToDate(old.project)).rejects.toThrow(/could not be brought up to date/);
  expect(await isCallable()).toBe(false);

  await old.sql('drop function set_kitchen_ticket_status');
  await bringUpToDate(old.project);
  expect(await isCallable()).toBe(true);
  expect(await names()).toEqual([{ name: 'Empanada' }]);
});

test('nothing runs again until there is a new script', async () => {
  await old.sql('drop function add_tab_lines');
  await bringUpToDate(old.project);
  expect(await isCallable()).toBe(false);
});
