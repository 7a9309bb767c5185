/*
 * Calls database functions through the client library and checks the answers, the refusals and the
 * effects on tables. The tests share one bar, opened before the first and closed after the last,
 * so what one changes the later ones find.
 */
import { afterAll, expect, test } from 'vitest';
import { openBar } from './testing/bar';

const bar = await openBar();
afterAll(bar.close);
const { client, waiter } = bar;

test('a function answers in the shape that it returns', async () => {
  const call = async (name: string, given?: object) => (await client.rpc(name, given)).data;
  // In turn: one object, one plain value, a list of values, and nothing at all, which has a status
  // of its own.
  expect(await call('who_am_i')).toEqual({ id: waiter.id, role: 'authenticated' });
  expect(await call('count_tabs', { p_bar: 1 })).toBe(3);
  expect(await call('addresses')).toEqual(['a@bar.cr', 'b@bar.cr']);
  expect(await client.rpc('do_nothing')).toMatchObject({ status: 204, data: null });
});

test('returned rows can be ordered, cut and embedded like a table', async () => {
  // The function is given products 1 and 2. Descending order puts 2 first, and the limit leaves
  // product 1 out of the answer.
  const { data } = await client
    .rpc('raise_prices', { p_bar: 1, p_by: 100, p_only: [1, 2] })
    .select('id, price, bars(name)')
    .order('id', { ascending: false })
    .limit(1);
  expect(data).toEqual([{ id: 2, price: 3600, bars: { name: 'La Esquina' } }]);
  // Cutting the answer does not cut the work.
  expect(await bar.sql('select price::float from products where id = 1')).toEqual([
    { price: 1600.5 },
  ]);
});

test('a refusal carries the function’s own words', async () => {
  expect(await client.rpc('refuse', { p_reason: 'Closed' })).toMatchObject({
    status: 400,
    error: { code: 'P0001', message: 'Closed' },
  });
  // With an argument missing no function fits, so the answer is 404 and not an error from inside
  // the function.
  expect(await client.rpc('raise_prices', { p_bar: 1 })).toMatchObject({
    status: 404,
    error: {
      code: 'PGRST202',
      message: expect.stringMatching(/^Could not find the function public.raise_prices/),
    },
  });
});

test('the owner’s door opens for the service key alone, and its tables are there at once', async () => {
  const sql = 'create table fresh (id int); insert into fresh values (1)';
  // Neither a signed-in waiter nor an anonymous caller gets in.
  for (const caller of [client, bar.asAnyone()]) {
    expect((await caller.rpc('exec_sql', { sql })).error?.code).toBe('42501');
  }
  const service = bar.asService();
  expect(await service.rpc('exec_sql', { sql })).toMatchObject({ status: 204, error: null });
  expect((await service.from('fresh').select()).data).toEqual([{ id: 1 }]);
  // The insert right after this names the new column, so it fails if the backend still goes by the
  // columns it knew before.
  await service.rpc('exec_sql', { sql: 'alter table fresh add name text' });
  expect((await service.from('fresh').insert({ id: 2, name: 'A' })).error).toBeNull();
  // An error in the given SQL keeps the code that the database gave it.
  expect((await service.rpc('exec_sql', { sql: 'create tabel x ()' })).error?.code).toBe('42601');
});
