/*
 * Builds the whole demo on an empty test project, adds rows by SQL until every table has some, and
 * then checks who can reach them. The project, the demo and the evening are set up once at the top
 * level, before the first test, and the tests share that one database. Checks made as a certain
 * role go through `actAs`, which rolls back, so they can delete without taking rows from the next
 * test. The last test runs the SQL scripts once more and compares rows and schema before and
 * after.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { runScripts } from '../../src/sql/run-scripts';
import { connectAt } from '../local-network';
import { openTestProject } from '../testing/project';
import { createDemo } from './create-demo';

const project = await openTestProject('empty');
afterAll(project.close);

// One organization and one PIN user, and the SQL below counts on it: it reads `select id from
// organizations` and `select id from simple_users` as single values, and a second row would make
// those fail. The registry is a stub that knows no slug and accepts each registration.
await createDemo(
  {
    email: 'ana@example.com',
    password: 'gallo pinto',
    confirmPassword: 'gallo pinto',
    fullName: 'Ana Vargas',
    organizationName: 'Soda La Amistad',
    organizationSlug: 'demo',
    supabaseUrl: project.url,
    supabaseAnonKey: project.publicKey,
    supabaseServiceKey: project.serviceKey,
  },
  [{ name: 'Marcela', role: 'manager', pin: '1234' }],
  {
    registry: { getOrganizationBySlug: async () => null, registerOrganization: async () => true },
    connect: connectAt(),
    origin: 'http://localhost',
  },
);
/**
 * No condition is needed, as the demo is the only organization in this project.
 */
const organizationId = (await project.sql<{ id: string }>('select id from organizations'))[0]?.id;

/** One evening: something in every table that the menu leaves empty. */
await project.sql(`
  do $$
  declare
    soda uuid := (select id from organizations);
    ana uuid := (select id from profiles);
    marcela uuid := (select id from simple_users);
    dish products := (select p from products p where name = 'Casado con pollo');
    floor_table uuid := (select id from organization_tables where number = 1);
    tab uuid := gen_random_uuid();
    line uuid := gen_random_uuid();
    ticket uuid := gen_random_uuid();
  begin
    insert into tabs (id, organization_id, customer_name, table_id, created_by, server_name, discount)
      values (tab, soda, 'Luis', floor_table, ana, 'Marcela', 5);
    update organization_tables set tabs_ids = array[tab], assigned_tab_id = tab where id = floor_table;
    insert into tab_items (id, tab_id, organization_id, product_id, product_name, product_category,
        quantity, unit_price, category_id)
      values (line, tab, soda, dish.id, dish.name, dish.category, 3, dish.price, dish.category_id);
    insert into tab_item_modifiers (tab_item_id, organization_id, name) values (line, soda, 'Sin sal');
    insert into tab_item_promotion_components (tab_item_id, component_product_id, quantity, product_name)
      values (line, dish.id, 1, dish.name);
    insert into tab_item_configuration_components (tab_item_id, ingredient_id, quantity, ingredient_name)
      select line, id, 1, name from ingredients limit 1;
    update tab_items set quantity = 2 where id = line;
    insert into kitchen_tickets (id, organization_id, tab_id) values (ticket, soda, tab);
    insert into kitchen_ticket_items (kitchen_ticket_id, organization_id, tab_item_id, product_name, quantity)
      values (ticket, soda, line, dish.name, 2);
    insert into dispatch_reprints (organization_id, tab_id, print_data) values (soda, tab, '{}');
    insert into sales (organization_id, tab_id, customer_name, subtotal, total, sold_by, sold_by_name)
      values (soda, tab, 'Luis', 7000, 8610, ana, 'Ana Vargas');
    insert into clients (organization_id, name, identification) values (soda, 'Luis', '1-0234-0567');
    insert into tabs (organization_id, customer_name) values (soda, 'Error');
    delete from tabs where customer_name = 'Error';
    insert into inventory_losses (organization_id, item_type, item_name, unit, quantity, source)
      values (soda, 'product', dish.name, 'unit', 1, 'catalog');
    insert into cash_balances (organization_id, date, balanced_by, balanced_by_name)
      values (soda, '2026-01-05', ana, 'Ana Vargas');
    insert into cash_day_openings (organization_id) values (soda);
    insert into cash_withdrawals (organization_id, amount, justification, date)
      values (soda, 5000, 'Hielo', '2026-01-05'), (soda, 50000, 'Error', '2026-01-05');
    delete from cash_withdrawals where justification = 'Error';
    insert into shift_closures (organization_id, date, start_time, end_time)
      values (soda, '2026-01-05', now(), now());
    insert into organization_messages (organization_id, message_text, expires_at) values (soda, 'Hola', now());
    insert into reservations (organization_id, customer_name, pax, starts_at) values (soda, 'Luis', 4, now());
    insert into attendance_logs (organization_id, simple_user_id, event_type, verification_method)
      values (soda, marcela, 'clock_in', 'pin');
    insert into biometric_faces (organization_id, simple_user_id, face_id, created_by)
      values (soda, marcela, 'face', ana);
    insert into biometric_terms_consents
        (organization_id, simple_user_id, accepted_by, terms_version, signature)
      values (soda, marcela, ana, '1', 'Marcela');
    insert into accepted_orders_history (organization_id, order_id, provider_name, total_items)
      values (soda, '1', 'La Sabana', 0);
    insert into provider_orders (id, organization_id, invoice_clave, xml)
      values (gen_random_uuid(), soda, '506', '<x/>');
    insert into print_stations (organization_id, device_id) values (soda, 'caja');
    insert into print_jobs (organization_id, printer_id, duty, template) values (soda, 'bar', 'bar', '{}');
    insert into register_writes (organization_id, kind, id) values (soda, 'open tab', tab);
    insert into missing_line_stock (tab_item_id, article_id, amount) values (line, dish.id, 1);
    insert into storage.objects (bucket_id, name) values ('sinpe-photos', soda || '/photo.jpg');
  end
  $$`);

/**
 * Read from the database and not written out, so a new table joins the tests by itself. The first
 * test then fails until the demo or the evening puts a row in it.
 */
const tables = (
  await project.sql<{ name: string }>(
    `select tablename as name from pg_tables where schemaname = 'public' order by tablename`,
  )
).map(({ name }) => name);

/** Runs SQL as somebody with these claims, and takes everything back. */
async function actAs<Result>(
  role: string,
  userId: string | null,
  work: (
    query: (sql: string) => Promise<{ rows: { count: number }[]; rowCount: number | null }>,
  ) => Promise<Result>,
) {
  // One connection is held for the whole of `work`, because the claims, the role and the rollback
  // belong to a single transaction.
  const client = await project.project.owner.connect();
  try {
    await client.query('begin');
    // The last argument, `true`, limits the claims to this transaction, so the connection goes
    // back to the pool without them.
    await client.query(`select set_config('request.jwt.claims', $1, true)`, [
      JSON.stringify({ role, sub: userId }),
    ]);
    // Without the change of role the queries would run with the rights of the owner's connection.
    // `set` takes no parameters, so the role is written into the text. `local` ends it with the
    // transaction.
    await client.query(`set local role ${role}`);
    // The `await` matters: without it `finally` would start the rollback and release the
    // connection while `work` is still under way.
    return await work((sql) => client.query(sql));
  } finally {
    // Runs after success and failure alike, so deleted rows come back and uploaded ones vanish.
    await client.query('rollback');
    client.release();
  }
}

/** How many rows of each table somebody sees or deletes. */
const rowsReached = (role: string, userId: string | null) =>
  actAs(role, userId, async (query) => {
    const reached: Record<string, number> = {};
    for (const table of Object.keys(nothing)) {
      // Rows hidden by a policy are simply not counted. A role with no right at all to select from
      // the table gets an error instead, which fails the test.
      const seen = await query(`select count(*)::int as count from ${table}`);
      // Asked first, because a delete without the privilege is an error, and after an error
      // PostgreSQL refuses every further query of the transaction.
      const may = await query(`select has_table_privilege('${table}', 'delete')::int as count`);
      const deleted = may.rows[0]?.count ? await query(`delete from ${table}`) : undefined;
      // Seen and deleted are added up, so a row that can be both seen and deleted counts as 2, and
      // one that can only be seen as 1.
      reached[table] = (seen.rows[0]?.count ?? 0) + (deleted?.rowCount ?? 0);
    }
    return reached;
  });

/**
 * Each table with 0, in the shape that `rowsReached` returns. It also tells `rowsReached` which
 * tables to visit; that function reads it only when called, so it may stand above this line. The
 * stored files are added by hand, since they lie outside the public schema.
 */
const nothing = Object.fromEntries(
  [...tables.map((name) => `public.${name}`), 'storage.objects'].map((name) => [name, 0]),
);

test('the evening left something in every table', async () => {
  // `select from` without columns still returns one empty object per row, so the length tells
  // whether there is any. A filled table gives an empty list and an empty one its name; after
  // `flat` only the names of empty tables are left, and a failure shows them.
  const counts = await Promise.all(
    tables.map(async (name) =>
      (await project.sql(`select from ${name} limit 1`)).length ? [] : name,
    ),
  );
  expect(counts.flat()).toEqual([]);
});

test('without a sign-in there is nothing to see or to delete', async () => {
  expect(await rowsReached('anon', null)).toEqual(nothing);
});

test('neither is there for a stranger who signed up', async () => {
  const stranger = await project.addPerson();
  // The stranger sees their own profile but cannot delete it: 1 seen and 0 deleted make 1. If the
  // delete worked, this would be 2.
  const ownProfile = { 'public.profiles': 1 };
  expect(await rowsReached('authenticated', stranger.id)).toEqual({ ...nothing, ...ownProfile });

  const foreign = { organization_id: organizationId ?? '', name: 'Robo' };
  const { error } = await project.as(stranger).from('providers').insert(foreign);
  // The code PostgreSQL gives for a lack of privilege, which includes a new row that a row-level
  // security policy turns down.
  expect(error?.code).toBe('42501');
});

test('anybody may call the two booking functions, which ask for a secret, and no other', async () => {
  // PostgreSQL lets everybody execute a new function unless that right is revoked, so a function
  // added without a revoke appears in this list. Trigger functions are left out, as they cannot be
  // called directly.
  const open = await project.sql(`
    select proname as name from pg_proc
    where pronamespace = 'public'::regnamespace and prorettype <> 'trigger'::regtype
      and has_function_privilege('anon', oid, 'execute') order by 1`);
  expect(open).toEqual([
    { name: 'create_public_reservation' },
    { name: 'get_public_reservation_availability' },
  ]);
});

test('files go to the folder of one’s own organization', async () => {
  const [ana] = await project.sql<{ id: string }>('select id from profiles');
  // Writes only the row of the file, inside the transaction of `actAs`, so no upload stays behind.
  const upload = (folder: string) =>
    actAs('authenticated', ana?.id ?? '', (query) =>
      query(
        `insert into storage.objects (bucket_id, name) values ('sinpe-photos', '${folder}/1.jpg')`,
      ),
    );
  await upload(organizationId ?? '');
  // A random id is the folder of no organization. The expected text is part of PostgreSQL's own
  // message, so an insert that fails for another reason does not pass.
  await expect(upload(randomUUID())).rejects.toThrow('row-level security');
});

test('the scripts run again over a working restaurant and change nothing', async () => {
  const describe = async () => {
    // One digest for each table. The rows are sorted by their text first, because PostgreSQL
    // promises no order and a mere reshuffling should not count as a change.
    const rows = await Promise.all(
      tables.map(async (name) => [
        name,
        await project.sql(`select md5(string_agg(t::text, '' order by t::text)) from ${name} t`),
      ]),
    );
    // The schema is compared by names and definitions, not by internal ids, so a script may drop a
    // policy or a trigger and create it again the same. A table that the scripts add shows up
    // through its columns, although `tables` was read earlier.
    const schema = await project.sql(`
      select 'column' as kind, c.table_name || '.' || c.column_name as name,
        concat_ws(' ', c.data_type, c.numeric_scale, c.column_default, c.is_nullable) as shape
      from information_schema.columns c where table_schema = 'public'
      union all
      select 'policy', tablename || '.' || policyname, concat_ws(' ', cmd, roles, qual, with_check)
      from pg_policies
      union all
      select 'index', indexname, indexdef from pg_indexes where schemaname = 'public'
      union all
      select 'constraint', conrelid::regclass || '.' || conname, pg_get_constraintdef(oid)
      from pg_constraint where connamespace = 'public'::regnamespace
      union all
      select 'function', oid::regprocedure::text, md5(pg_get_functiondef(oid)) || proacl::text
      from pg_proc where pronamespace = 'public'::regnamespace
      union all
      select 'trigger', tgrelid::regclass || '.' || tgname, pg_get_triggerdef(oid)
      from pg_trigger where not tgisinternal
      union all
      select 'feed', tablename, '' from pg_publication_tables
      order by 1, 2`);
    return { rows, schema };
  };
  const before = await describe();
  // An error in any statement is thrown here, so a script that cannot run twice fails the test
  // even before the comparison.
  await runScripts((sql) => project.asService().rpc('exec_sql', { sql }).throwOnError());
  expect(await describe()).toEqual(before);
});
