import { afterAll, expect, test } from 'vitest';
import { openSoda } from './testing/soda';

const soda = await openSoda();
afterAll(soda.close);
const device = soda.as(soda.cashier);

/** The codes of the answers, in order; `null` where it went well. */
const codes = async (calls: PromiseLike<{ error: { code: string } | null }>[]) =>
  (await Promise.all(calls)).map(({ error }) => error?.code ?? null).sort();

test('tables and tabs agree on who sits where, however they are moved at once', async () => {
  const seats = Array.from({ length: 4 }, (_, at) => at + 1);
  const tables = await Promise.all(
    seats.map((number) =>
      soda.add('organization_tables', {
        number,
        position_x: 0,
        position_y: 0,
        width: 100,
        height: 70,
      }),
    ),
  );
  const tabs = await Promise.all(seats.map(() => soda.addTab()));
  const moves = Array.from({ length: 24 }, (_, at) =>
    device.rpc('assign_tabs_to_table_atomic', {
      p_table_id: tables[at % 4] ?? '',
      p_tab_ids: tabs.filter((_tab, place) => (place + at) % 3 === 0),
    }),
  );
  expect(new Set(await codes(moves))).toEqual(new Set([null]));

  const disagreeing = await soda.sql(`
    select t.number from organization_tables t
    where t.tabs_ids <> array(
      select tabs.id from tabs where tabs.table_id = t.id order by tabs.created_at, tabs.id
    )
    or t.assigned_tab_id is distinct from
      case when cardinality(t.tabs_ids) = 1 then t.tabs_ids[1] end`);
  expect(disagreeing).toEqual([]);
});

test('a ticket is printed by one station only', async () => {
  const job = await soda.add('print_jobs', { printer_id: 'bar', duty: 'bar', template: {} });
  const claims = await Promise.all(
    Array.from({ length: 8 }, (_, at) =>
      device.rpc('claim_print_job', { p_job_id: job, p_device_id: `station ${at}` }),
    ),
  );
  expect(claims.flatMap(({ data }) => data).length).toBe(1);
});

test('the last seats of an hour are booked once', async () => {
  await soda.sql(`select vault.create_secret('secreto', 'reservations_rpc_secret')`);
  await soda.sql('update organizations set reservation_max_pax_per_hour = 10');
  const bookings = Array.from({ length: 5 }, () =>
    soda.asAnyone().rpc('create_public_reservation', {
      p_secret: 'secreto',
      p_organization_slug: 'soda-tapia',
      p_customer_name: 'Luis',
      p_pax: 4,
      p_starts_at: new Date(Date.now() + 86_400_000).toISOString(),
    }),
  );
  expect(await codes(bookings)).toEqual(['22023', '22023', '22023', null, null]);
});

test('a SKU goes to a product or to an ingredient', async () => {
  const organization_id = soda.organizationId;
  const product = { name: 'Ron', category: 'Licores', price: 1, sku: 'AB-1 ', organization_id };
  const ingredient = { name: 'Ron', sku: 'ab-1', unit: 'oz', category: 'drink' } as const;
  const saves = [
    device.from('products').insert(product),
    device.from('ingredients').insert({ ...ingredient, organization_id }),
  ];
  expect(await codes(saves)).toEqual(['23505', null]);
});

test('losses add up, and take no more than there is', async () => {
  const product = await soda.addProduct({ stock: 10 });
  const p_item_type = 'product';
  await Promise.all(
    Array.from({ length: 6 }, () =>
      device
        .rpc('report_catalog_loss', { p_item_type, p_item_id: product, p_quantity: 1 })
        .throwOnError(),
    ),
  );
  expect(await soda.sql('select stock from products where id = $1', [product])).toEqual([
    { stock: '4.000' },
  ]);

  const line = await soda.addLine(await soda.addTab(), { quantity: 3 });
  const drops = [1, 2].map(() =>
    device.rpc('report_tab_item_loss', { p_tab_item_id: line, p_quantity: 2 }),
  );
  expect(await codes(drops)).toEqual(['P0001', null]);
});

test('a day is opened once, also the first of all', async () => {
  const open = () =>
    device.from('cash_day_openings').insert({ organization_id: soda.organizationId });
  expect(await codes([open(), open(), open()])).toEqual(['23505', '23505', null]);
});
