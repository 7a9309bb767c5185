/*
 * Measures the reading of one tab with its lines and products through the HTTP client, first as
 * calls per second from 16 callers at once, then against one SQL statement that builds the same
 * nested JSON. The setup seeds 60 products and 200 tabs of 12 lines, and picks one tab that both
 * ways read. The direct connection has to take on the waiter's claims and role before the tests
 * start.
 */
import { Client } from 'pg';
import { afterAll, beforeAll, test } from 'vitest';
import { openTestProject } from '../backend/testing/project';
import { compare, throughput } from './measure';

const project = await openTestProject('organization');
const waiter = await project.addPerson();
const client = project.as(waiter);
const direct = new Client({ connectionString: project.project.owner.options.connectionString });
let tab = '';

beforeAll(async () => {
  await project.sql(`insert into organizations (name, slug) values ('Soda Tica', 'soda')`);
  await project.sql(
    `insert into organization_memberships (user_id, organization_id, role)
     select $1, id, 'cashier' from organizations`,
    [waiter.id],
  );
  await project.sql(
    `insert into products (name, category, price, organization_id)
     select 'Casado ' || n, 'food', 3500, id from organizations, generate_series(1, 60) n`,
  );
  await project.sql(
    `insert into tabs (customer_name, organization_id)
     select 'Mesa ' || n, id from organizations, generate_series(1, 200) n`,
  );
  // The condition on t.id ties the subquery to its tab, so that it runs again for each one;
  // without it, a single random dozen could serve all 200 tabs.
  await project.sql(
    `insert into tab_items (tab_id, product_id, product_name, product_category, quantity, unit_price)
     select t.id, p.id, p.name, 'food', 1, p.price from tabs t,
       lateral (select * from products where t.id is not null order by random() limit 12) p`,
  );
  // Gives the planner statistics on the rows just inserted, so that its plans don't depend on when
  // autovacuum comes by.
  await project.sql('analyze');
  const [first] = await project.sql<{ id: string }>('select id from tabs limit 1');
  tab = first?.id ?? '';
  await direct.connect();
  // The same person asks, so that row security costs both the same.
  const claims = JSON.stringify({ sub: waiter.id, role: 'authenticated' });
  // The false keeps the claims for the whole session; with true they would end with this
  // statement's own transaction.
  await direct.query(`select set_config('request.jwt.claims', $1, false)`, [claims]);
  await direct.query('set role authenticated; set jit = off');
});

afterAll(async () => {
  await direct.end();
  await project.close();
});

const readTab = async () => {
  const { error } = await client
    .from('tabs')
    .select('*, tab_items(*, products(id, name))')
    .eq('id', tab)
    .single()
    .throwOnError();
  if (error) throw error;
};

/**
 * The name makes it a prepared statement, parsed once on this connection and reused in later
 * turns.
 */
const readTabDirectly = () =>
  direct.query({
    name: 'tab',
    text: `select t.*, (
        select json_agg(line) from (
          select i.*, (select json_build_object('id', p.id, 'name', p.name)
            from products p where p.id = i.product_id) as products
          from tab_items i where i.tab_id = t.id
        ) line
      ) as tab_items from tabs t where t.id = $1`,
    values: [tab],
  });

test('reading a tab', async () => {
  // First, since a program that has just started is slower than one that runs all evening.
  await throughput('One tab with its 12 lines, 16 callers', 16, readTab);
  await compare('One tab with its 12 lines, over HTTP to plain SQL', readTab, readTabDirectly);
});
