/*
 * Tests who may write or look up what about people, tabs, sales and lines, within a restaurant and
 * across two. The tests share one database and depend on their order: the labels test needs the
 * PIN user Marcela from the first test and expects no earlier tabs, and the cashier is deactivated
 * halfway. Requests through `soda.as` carry the rights of that person; `soda.sql` and the `add`
 * helpers prepare the rows.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { runScripts } from './run-scripts';
import { openSoda } from './testing/soda';

const soda = await openSoda();
afterAll(soda.close);
const manager = await soda.addMember('manager');

test('whoever makes a PIN user does so in their own name', async () => {
  // Gives the error code, or undefined when the row was stored. Without `created_by` the field
  // drops out of the JSON, and the database has to fill it in or do without.
  const add = async (who: typeof manager, username: string, created_by?: string) => {
    const user = { organization_id: soda.organizationId, username, pin: 'x', created_by };
    const { error } = await soda.as(who).from('simple_users').insert(user);
    return error?.code;
  };
  expect(await add(manager, 'Marcela')).toBeUndefined();
  // 23505 is a unique violation: the name is taken. 42501 below means insufficient rights, here
  // for naming the admin as the maker.
  expect(await add(manager, 'Marcela')).toBe('23505');
  expect(await add(manager, 'Esteban', soda.admin.id)).toBe('42501');
});

test('an invitation finds the account with that address, and no other', async () => {
  const find = (p_email: string, who = manager) =>
    soda
      .as(who)
      .rpc('resolve_member_by_email', { p_email, p_organization_id: soda.organizationId });
  // Spaces around the address and capitals in it make no difference.
  const { data } = await find(` ${soda.cashier.email.toUpperCase()} `);
  expect(data).toMatchObject({
    found: true,
    user_id: soda.cashier.id,
    membership_status: 'active',
  });
  expect((await find(soda.cashier.email, soda.cashier)).error?.message).toBe(
    'Only admins or managers can lookup members by email',
  );

  const profile = soda.as(soda.cashier).from('profiles');
  // Members may change their `full_name`, but not the `username`.
  const renamed = await profile.update({ username: 'jefa@example.com' }).eq('id', soda.cashier.id);
  expect(renamed.error?.code).toBe('42501');
  await profile.update({ full_name: 'Ana V.' }).eq('id', soda.cashier.id).throwOnError();
  // Renamed in the days when that was possible.
  await soda.sql(`update profiles set username = 'jefa@example.com' where id = $1`, [
    soda.cashier.id,
  ]);
  // The cashier's `username` now holds this address, yet the lookup must not go by it: otherwise
  // an invitation could reach whoever had taken somebody else's address as a name.
  expect((await find('jefa@example.com')).data).toMatchObject({ found: false, user_id: null });
});

// Not even their own membership is visible. The cashier stays deactivated for the tests below,
// which therefore act as the manager.
test('a deactivated member sees nothing any more', async () => {
  await soda.sql('update organization_memberships set is_active = false where user_id = $1', [
    soda.cashier.id,
  ]);
  const { data } = await soda.as(soda.cashier).from('organization_memberships').select('id');
  expect(data).toEqual([]);
});

test('labels on open tabs name somebody who works here', async () => {
  await soda.sql(`update profiles set full_name = 'Luis Mora' where id = $1`, [manager.id]);
  const labels = ['luis mora', 'Marcela', 'marcela', 'Nadie', ' '];
  // One at a time, so that `created_at` gives the order in which they are read back.
  for (const server_name of labels) await soda.addTab({ server_name, customer_name: server_name });
  await soda.addTab({ server_name: 'Nadie', customer_name: 'pagado', is_open: false });
  // Runs the scripts again over these rows, as happens when an existing database is brought up to
  // date.
  await runScripts((sql) => soda.sql('select exec_sql($1)', [sql]));
  const tabs = await soda.sql('select customer_name, server_name from tabs order by created_at');
  // 'luis mora' takes the spelling of the member's full name, and 'Marcela' matches the PIN user
  // exactly. 'marcela' and 'Nadie' match nobody and become null. The blank label stays as it was,
  // and so does 'Nadie' on the closed tab.
  expect(tabs.map((tab) => tab.server_name)).toEqual([
    'Luis Mora',
    'Marcela',
    null,
    null,
    ' ',
    'Nadie',
  ]);
});

test('a sale names a tab of its own organization', async () => {
  const others = randomUUID();
  await soda.sql(`insert into organizations (id, name, slug) values ($1, 'Soda Sol', 'sol')`, [
    others,
  ]);
  const sell = (tab_id: string) =>
    soda.as(manager).from('sales').insert({
      tab_id,
      organization_id: soda.organizationId,
      customer_name: 'Luis',
      subtotal: 1,
      total: 1,
    });
  // The sale names the manager's own organization both times, so the tab alone makes the
  // difference.
  expect((await sell(await soda.addTab({ organization_id: others }))).error?.code).toBe('42501');
  expect((await sell(await soda.addTab())).error).toBeNull();
});

test('a line belongs to whoever sees its tab, whatever organization it names', async () => {
  const others = randomUUID();
  await soda.sql(`insert into organizations (id, name, slug) values ($1, 'Soda Luz', 'luz')`, [
    others,
  ]);
  const theirTab = await soda.addTab({ organization_id: others });
  await soda.addLine(theirTab);
  // The reverse case: our tab, but a line that names the other organization. It is the one line
  // the manager gets to see.
  const ourLine = await soda.addLine(await soda.addTab(), { organization_id: others });
  const lines = () => soda.as(manager).from('tab_items');
  expect((await lines().select('id')).data).toEqual([{ id: ourLine }]);

  // A tab of another restaurant and one that doesn't exist get the same answer, so the code
  // doesn't tell which ids are in use.
  for (const tab_id of [theirTab, randomUUID()]) {
    const { error } = await lines().insert({
      tab_id,
      organization_id: soda.organizationId,
      product_name: 'Empanada',
      product_category: 'Bocas',
      unit_price: 1000,
    });
    expect(error?.code).toBe('42501');
  }
});

test('nobody writes rows about what another restaurant has', async () => {
  const others = randomUUID();
  await soda.sql(`insert into organizations (id, name, slug) values ($1, 'Soda Mar', 'mar')`, [
    others,
  ]);
  const stranger = await soda.addPerson();
  // The stranger is an admin in their own restaurant, so that a missing role can't be what refuses
  // the inserts below.
  await soda.sql(
    `insert into organization_memberships (user_id, organization_id, role) values ($1, $2, 'admin')`,
    [stranger.id, others],
  );
  const product_id = await soda.addProduct();
  const egg = { name: 'Huevo', category: 'food', unit: 'unit', stock: 10 };
  const ingredient_id = await soda.add('ingredients', egg);
  const number = { number: 99, position_x: 0, position_y: 0, width: 1, height: 1 };
  const table_id = await soda.add('organization_tables', number);
  const tab_item_id = await soda.addLine(await soda.addTab());

  // The rows name the organization that is passed in, but point to a table, a product, an
  // ingredient and a line of the first restaurant.
  const write = async (who: typeof manager, organization_id: string) => {
    const device = soda.as(who);
    const answers = await Promise.all([
      device.from('tabs').insert({ organization_id, customer_name: 'Luis', table_id }),
      device.from('product_ingredients').insert({
        organization_id,
        product_id,
        ingredient_id,
        quantity: 1,
      }),
      device.from('tab_item_modifiers').insert({ organization_id, tab_item_id, name: 'Extra' }),
    ]);
    return answers.map(({ error }) => error?.code);
  };
  expect(await write(stranger, others)).toEqual(['42501', '42501', '42501']);
  // The same three inserts pass for the manager, which shows that the rows are otherwise valid and
  // that ownership is what stops the stranger.
  expect(await write(manager, soda.organizationId)).toEqual([undefined, undefined, undefined]);
});
