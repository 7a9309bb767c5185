/*
 * Sends inserts, upserts, updates and deletes through the client to a real database, and checks
 * the status, the rows that come back and what is stored. The tests share one bar and run in
 * order, so what one of them stores is there for those after it. `client` acts as the waiter, who
 * works at bar 1 only, while `bar.sql` looks at the tables directly.
 */
import { afterAll, expect, test } from 'vitest';
import { openBar } from './testing/bar';

const bar = await openBar();
afterAll(bar.close);
const { client, waiter } = bar;

test('a new row gets its defaults, and the caller behind them', async () => {
  const tab = { bar_id: 1, name: 'Eva', mood: 'loud' };
  const { data, status } = await client.from('tabs').insert(tab).select('name, mood, opened_by');
  expect(status).toBe(201);
  expect(data).toEqual([{ name: 'Eva', mood: 'loud', opened_by: waiter.id }]);
  // Without `select` nothing is read back, so a success carries no data.
  expect(await client.from('tabs').insert(tab)).toMatchObject({ status: 201, data: null });
});

test('many rows at once may lack keys, and lists travel as lists', async () => {
  const { data } = await client
    .from('products')
    .insert([
      { id: 10, bar_id: 1, name: 'Agua', price: 1000, weekdays: [1, 2] },
      { id: 11, bar_id: 1, name: 'Café', price: 800.25, weekdays: [], is_enabled: true },
    ])
    .select('weekdays, is_enabled, price');
  // The client names the columns of all rows together, so the key that the first row lacks is
  // stored as null.
  expect(data).toEqual([
    { weekdays: [1, 2], is_enabled: null, price: 1000 },
    { weekdays: [], is_enabled: true, price: 800.25 },
  ]);
  const tabs = [
    { bar_id: 1, name: 'Eva' },
    { bar_id: 1, name: 'Luis', mood: 'loud' },
  ];
  // With `defaultToNull: false` the row without a mood takes the column's default, `calm`, instead
  // of null.
  const added = await client.from('tabs').insert(tabs, { defaultToNull: false }).select('mood');
  expect(added.data).toEqual([{ mood: 'calm' }, { mood: 'loud' }]);
});

test('no rows and no changes are no errors', async () => {
  expect(await client.from('tabs').insert([]).select()).toMatchObject({ status: 201, data: [] });
  // An update still needs its filter here. Without columns to set, it becomes a delete with `and
  // false`, which touches no row.
  expect(await client.from('tabs').update({}).eq('id', 1)).toMatchObject({ status: 204 });
});

test('an order sent twice is stored once, and only what is new comes back', async () => {
  const lines = [
    { id: 20, tab_id: 1, quantity: 1 },
    { id: 21, tab_id: 1, quantity: 1 },
  ];
  const send = (rows: typeof lines) =>
    client.from('lines').upsert(rows, { ignoreDuplicates: true }).select('id');
  expect((await send(lines.slice(0, 1))).data).toEqual([{ id: 20 }]);
  expect((await send(lines)).data).toEqual([{ id: 21 }]);
  const merged = await client.from('lines').upsert({ id: 20, tab_id: 1, quantity: 7 }).select();
  expect(merged.data).toMatchObject([{ id: 20, quantity: 7 }]);
  const sale = { id: 9, tab_id: 2 };
  // The clash is looked for in `tab_id` instead of the primary key, so a sale with another id
  // still counts as a duplicate.
  const again = client.from('sales').upsert(sale, { onConflict: 'tab_id', ignoreDuplicates: true });
  expect(await again.select()).toMatchObject({ data: [], error: null });
});

test('an update changes the keys it names, returns what no longer fits its filter, and runs triggers as the caller', async () => {
  const close = () =>
    client.from('tabs').update({ closed_on: '2026-01-07' }).eq('id', 1).is('closed_on', null);
  // The update itself makes `closed_on` no longer null, yet the row comes back, because it is
  // taken from the statement's `returning` and not searched for again.
  expect((await close().select('name, closed_on')).data).toEqual([
    { name: 'Ana', closed_on: '2026-01-07' },
  ]);
  expect(await close().select()).toMatchObject({ status: 200, data: [] });
  // One entry for two calls: the second found no open tab, and the empty update of tab 1 in an
  // earlier test left none either.
  expect(await bar.sql('select * from changes')).toEqual([{ tab_id: 1, changed_by: waiter.id }]);
});

test('a change that must meet one row and meets several is undone', async () => {
  const rename = client.from('tabs').update({ name: 'X' }).in('id', [2, 3]).select().single();
  // Two rows match where `single` wants one. The count is checked before the transaction ends, so
  // the refusal also takes back the new names.
  expect(await rename).toMatchObject({ status: 406, error: { code: 'PGRST116' } });
  expect(await bar.sql(`select 1 from tabs where name = 'X'`)).toEqual([]);
});

test('rows of another bar can be neither changed nor added', async () => {
  // A delete simply finds no row that the waiter may not reach, while an insert of such a row is
  // an error.
  expect((await client.from('tabs').delete().eq('id', 4).select()).data).toEqual([]);
  expect(await client.from('tabs').insert({ bar_id: 2, name: 'Spy' })).toMatchObject({
    status: 403,
    error: { code: '42501' },
  });
  // The same database code gives 401 to a caller who has not signed in, and 403 to one who has.
  expect(await bar.asAnyone().from('tabs').insert({ bar_id: 1, name: 'Spy' })).toMatchObject({
    status: 401,
    error: { code: '42501' },
  });
});

// The unknown column is refused while the statement is being built; the other codes come from
// PostgreSQL itself.
test.each<[string, Record<string, unknown>, number, string]>([
  ['a taken key', { id: 1, bar_id: 1, name: 'A', price: 1 }, 409, '23505'],
  ['a missing parent', { id: 99, bar_id: 77, name: 'A', price: 1 }, 409, '23503'],
  ['a broken rule', { id: 99, bar_id: 1, name: 'A', price: -1 }, 400, '23514'],
  ['a number too large', { id: 99, bar_id: 1, name: 'A', price: 1e12 }, 400, '22003'],
  ['a wrong type', { id: 'x', bar_id: 1, name: 'A', price: 1 }, 400, '22P02'],
  ['an unknown column', { id: 99, colour: 'red' }, 400, 'PGRST204'],
])('%s is refused with its code', async (_, row, status, code) => {
  const refused = await bar.asService().from('products').insert(row);
  expect(refused).toMatchObject({ status, error: { code } });
});

test('an answer too long for the backend to hold is refused', async () => {
  await bar.sql(`insert into bars values (3, repeat('x', 600000))`);
  // Each of these 200 products embeds the same name of 600,000 characters, which makes about 120
  // million characters of JSON.
  await bar.sql(`insert into products select id, 3, id, 1 from generate_series(1001, 1200) id`);
  const products = bar.asService().from('products');
  expect(await products.select('bars(name)').eq('bar_id', 3)).toMatchObject({
    status: 500,
    error: { code: '54000' },
  });
});

test('what would be passed over is refused, and nothing is changed', async () => {
  const tabs = () => bar.asService().from('tabs');
  // The whole table is compared afterwards, since `id > 0` would let a write that dropped its
  // other condition reach every tab.
  const before = await bar.sql('select * from tabs order by id');
  const refused = await Promise.all([
    tabs()
      .update({ name: 'X' })
      .gt('id', 0)
      .eq('bars.name', 'La Esquina')
      .select('bars!inner(name)'),
    tabs().delete().gt('id', 0).select('bars!inner(name)'),
    tabs().update({ name: 'X' }).gt('id', 0).setHeader('Prefer', 'max-affected=1'),
    tabs().select().csv(),
    tabs().select().stripNulls(),
  ]);
  expect(refused.map(({ status }) => status)).toEqual([400, 400, 400, 406, 406]);
  expect(await bar.sql('select * from tabs order by id')).toEqual(before);
});

test('a forgotten filter empties no table', async () => {
  const { error } = await bar.asService().from('lines').delete();
  // The refusal comes before any SQL is run, so even the service role, used here, cannot empty a
  // table this way.
  expect(error).toMatchObject({ code: '21000', message: 'DELETE requires a WHERE clause' });
});
