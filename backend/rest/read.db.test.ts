/*
 * Tests reading through the REST interface from end to end, with a client talking to a sample
 * bar's database. They cover the form of values, filters, embeds, row security, paging, single
 * rows and the row limit. The tests only read, so they can share one opened bar and rely on fixed
 * ids; the last one opens its own because it needs another limit.
 */
import { afterAll, describe, expect, test } from 'vitest';
import { openBar } from './testing/bar';

/**
 * Opened before the tests are declared, since the table of filters below already builds its
 * queries with `client` while the file is loading.
 */
const bar = await openBar();
afterAll(bar.close);
const { client } = bar;

test('values arrive as JSON has them, not as texts', async () => {
  const { data } = await client.from('products').select('price, weekdays, supplier').eq('id', 1);
  expect(data).toEqual([
    {
      price: 1500.5,
      weekdays: [5, 6],
      supplier: { phone: { number: '2222-1111' }, tags: ['beer'] },
    },
  ]);
  const tab = await client.from('tabs').select('opened_at, closed_on').eq('id', 2).single();
  expect(tab.data).toEqual({ opened_at: '2026-01-06T03:00:00+00:00', closed_on: '2026-01-06' });
});

describe('filters', () => {
  // A fresh query for each case, since the cases add different filters. The order by id makes the
  // expected lists exact.
  const products = () => client.from('products').select('id').order('id');

  // The cases for `is_enabled` tell three states apart: product 1 is true, 2 is null and 3 is
  // false. `neq` drops the null because comparing with it gives null, while `is` always gives true
  // or false, so its negation keeps product 2.
  test.each([
    ['eq', products().eq('name', 'Casado, grande'), [2]],
    ['neq leaves out null', products().neq('is_enabled', false), [1]],
    ['not.is keeps null in', products().not('is_enabled', 'is', false), [1, 2]],
    ['gt and lte on one column', products().gt('price', 1500.5).lte('price', 4000), [2, 3]],
    [
      'in, with a comma inside a value',
      products().in('name', ['Imperial', 'Casado, grande']),
      [1, 2],
    ],
    ['in of nothing', products().in('id', []), []],
    ['not.in', products().not('id', 'in', '(1,2)'), [3]],
    ['like with the dialect’s own wildcard', products().like('name', 'Imp*'), [1]],
    ['ilike', products().ilike('name', '%CASADO%'), [2]],
    ['a list that contains', products().contains('weekdays', [6]), [1]],
    ['JSON that contains', products().contains('supplier', { tags: ['beer'] }), [1]],
    ['a way into JSON', products().eq('supplier->phone->>number', '8888-0000'), [3]],
    ['is null', products().is('supplier', null), [2]],
    [
      'or, with quotes and JSON',
      products().or('name.ilike."%loco%",supplier->phone->>number.ilike."%2222%"'),
      [1, 3],
    ],
    [
      'and inside or, and its opposite',
      products().or('id.eq.2,and(id.gte.1,not.or(id.eq.1,id.eq.2))'),
      [2, 3],
    ],
    ['SQL is only a value', products().eq('name', `' or 1=1; drop table products; --`), []],
  ])('%s', async (_, query, ids) => {
    const { data, error } = await query;
    expect(error).toBeNull();
    expect(data?.map((row) => row.id)).toEqual(ids);
  });
});

describe('embedded rows', () => {
  test('one, many, none and nested, each under its own filter and order', async () => {
    const { data } = await client
      .from('tabs')
      .select('name, place:bars(name), lines(id, products(name, bars(name))), sales(id)')
      .order('name', { ascending: false })
      .order('id', { referencedTable: 'lines', ascending: false })
      .neq('lines.id', 4);
    const bars = { name: 'La Esquina' };
    expect(data).toEqual([
      { name: 'Caro', place: bars, lines: [], sales: null },
      {
        name: 'Beto',
        place: bars,
        lines: [{ id: 3, products: { name: 'Imperial', bars } }],
        sales: { id: 1 },
      },
      {
        name: 'Ana',
        place: bars,
        lines: [
          { id: 2, products: { name: 'Casado, grande', bars } },
          { id: 1, products: { name: 'Imperial', bars } },
        ],
        sales: null,
      },
    ]);
  });

  test('an inner embed chooses the parents before they are cut', async () => {
    const { data } = await client
      .from('lines')
      .select('id, tabs!inner(name)')
      .is('tabs.closed_on', null)
      .order('id', { ascending: false })
      .limit(2);
    expect(data).toEqual([
      { id: 4, tabs: { name: 'Caro' } },
      { id: 2, tabs: { name: 'Ana' } },
    ]);
  });

  // `tabs` points to `seats` and `seats` points back to `tabs`. The hint also decides the shape:
  // through the tab's own `table_id` there is at most one seat, so none is null, while through the
  // seat's key there may be many, so none is an empty list.
  test('two ways between two tables need a hint', async () => {
    const { error, status } = await client.from('tabs').select('seats(id)');
    expect({ status, code: error?.code }).toEqual({ status: 300, code: 'PGRST201' });
    expect(error?.hint).toContain("'seats!tabs_table_id_fkey'");
    const byColumn = await client.from('tabs').select('seats!table_id(id)').eq('id', 1).single();
    expect(byColumn.data).toEqual({ seats: null });
    const byKey = await client.from('tabs').select('seats!seats_tab_id_fkey(id)').eq('id', 1);
    expect(byKey.data).toEqual([{ seats: [] }]);
  });
});

// The same table gives 3 tabs to the signed-in client, 4 to the service and an empty list with
// status 200 to anyone else.
test('row security decides what a caller sees, and hides without an error', async () => {
  const names = async (as: typeof client) => (await as.from('tabs').select('name')).data?.length;
  expect(await names(client)).toBe(3);
  expect(await names(bar.asService())).toBe(4);
  expect(await bar.asAnyone().from('tabs').select()).toMatchObject({ status: 200, data: [] });
});

// Of 3 visible tabs, range 1 to 1 is only a part and gives 206, while a start at 9 lies beyond the
// end and gives 416. The head request asks for no rows but still gets the count of the filtered
// ones, 2.
test('a page tells its place and how many there are', async () => {
  const tabs = () => client.from('tabs').select('id', { count: 'exact' }).order('id');
  expect(await tabs().range(1, 1)).toMatchObject({ status: 206, count: 3, data: [{ id: 2 }] });
  expect(await tabs().range(9, 9)).toMatchObject({ status: 416, error: { code: 'PGRST103' } });
  const head = client.from('tabs').select('*', { count: 'exact', head: true });
  expect(await head.gt('id', 1)).toMatchObject({ status: 200, count: 2, data: null });
});

// `single` fails for no rows as well as for the 3 that are visible, whereas `maybeSingle` turns no
// rows into null without an error.
test('one row is asked for: none and several are errors', async () => {
  const tabs = client.from('tabs').select('id');
  expect(await tabs.eq('id', 99).single()).toMatchObject({
    status: 406,
    error: { code: 'PGRST116', details: 'The result contains 0 rows' },
  });
  expect(await client.from('tabs').select('id').single()).toMatchObject({ status: 406 });
  expect(await client.from('tabs').select('id').eq('id', 99).maybeSingle()).toMatchObject({
    data: null,
    error: null,
  });
});

// With a limit of 2 the embedded tabs are cut like the outer list, and asking for 3 does not raise
// it. The service role is used so that row security is not what shortens the lists.
test('no list is longer than the limit, embedded ones neither', async () => {
  const small = await openBar({ rowLimit: 2 });
  const rows = await small.asService().from('bars').select('id, tabs(id)').order('id');
  expect(rows.data).toHaveLength(2);
  expect(rows.data?.[0]?.tabs).toHaveLength(2);
  expect((await small.asService().from('tabs').select('id').limit(3)).data).toHaveLength(2);
  await small.close();
});
