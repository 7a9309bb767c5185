/*
 * Measures the register's data layer without a browser: committing orders, receiving deliveries,
 * working on open tabs, and keeping a month of sales. Service calls that write are compared with
 * the same SQL function called on a direct connection; the rest are timed alone. The tests share
 * one restaurant and one query client and run in order, so what one leaves behind is there for the
 * next. The fake IndexedDB is imported first, so that modules loaded after it find the globals it
 * sets.
 */
import 'fake-indexeddb/auto';
import { randomUUID } from 'node:crypto';
import { Client } from 'pg';
import { afterAll, expect, test } from 'vitest';
import { readOrderDefinitions } from '../src/catalog/order-definitions';
import {
  deliveriesService,
  type ReceivedOrder,
} from '../src/catalog/suppliers/receiving/deliveries-service';
import { restorePosQueryCache, snapshotPosQueryCache } from '../src/data/persisted-cache';
import { createQueryClient, queryClient } from '../src/data/query-client';
import { queryKeys } from '../src/data/query-keys';
import { getOpenTabs, openTabsQuery, withUnsentWrites } from '../src/outbox/open-tabs';
import type { PosOutboxEntry } from '../src/outbox/outbox';
import { changeCachedTabs, upsertTabByCreatedAt } from '../src/outbox/tab-cache';
import { salesService } from '../src/sales/sales-service';
import { toOrderLineRows } from '../src/tabs/order-line-rows';
import { tabItemsService } from '../src/tabs/tab-items-service';
import { calculateTabTotals } from '../src/tabs/tab-totals';
import { tabsService } from '../src/tabs/tabs-service';
import { openRestaurant } from '../src/tabs/testing/restaurant';
import { compare, delay } from './measure';

const restaurant = await openRestaurant();
const { organizationId, project, waiter } = restaurant;
/**
 * Read once up front, so that the direct SQL isn't charged for it in each turn.
 */
const definitions = await readOrderDefinitions(organizationId);
const direct = new Client({ connectionString: project.project.owner.options.connectionString });
await direct.connect();
const claims = JSON.stringify({ sub: waiter.id, role: 'authenticated' });
// The false makes the claims hold for the whole session, so the later queries on this connection
// still carry them.
await direct.query(`select set_config('request.jwt.claims', $1, false)`, [claims]);
afterAll(async () => {
  await direct.end();
  await restaurant.close();
});

/**
 * Each tab is a minute older than the one before: Mesa 1 was opened a minute ago, Mesa 80 eighty
 * minutes ago. No two from one call share a time, so sorting by it is unambiguous.
 */
const addTabs = (count: number) =>
  project.sql<{ id: string }>(
    `insert into tabs (organization_id, customer_name, created_by, created_at)
     select $1, 'Mesa ' || n, $2, now() - n * interval '1 minute' from generate_series(1, $3) n
     returning id`,
    [organizationId, waiter.id, count],
  );

/** Twelve lines, with a bundle, a configured salad, a weighed cheese, recipes and modifiers. */
function order() {
  const egg = { modifierId: restaurant.id('Con huevo'), name: 'Con huevo', price: 500 };
  // A new id for each line on each call, so no order repeats the lines of another. The values come
  // last and can override the defaults.
  const line = (name: string, values = {}) => ({
    product: restaurant.product(name),
    quantity: 1,
    id: randomUUID(),
    ...values,
  });
  return [
    line('Combo'),
    line('Ensalada'),
    line('Queso', { weightKg: 0.25 }),
    line('Empanada', { modifiers: [egg] }),
    line('Casado', { modifiers: [egg] }),
    ...['a', 'b', 'c'].map((notes) => line('Casado', { notes })),
    ...['a', 'b', 'c', 'd'].map((notes) => line('Cerveza', { notes })),
  ];
}

test('committing an order', async () => {
  const turns = 300;
  // compare adds a fifth for warming up: 300 turns run 360 times and take one tab for either side,
  // which makes 720; the one more is for the checked order below.
  const tabs = await addTabs(2 * 1.2 * turns + 1);
  // Each order takes a tab off the list, so that no tab grows longer as the turns go on.
  const nextTab = () => tabs.pop()?.id ?? '';
  const commit = () =>
    tabItemsService.addProductsToTabBulk({
      tabId: nextTab(),
      organizationId,
      createKitchenTickets: true,
      items: order(),
    });
  // The count starts from zero here, so that the 1 expected below covers this order alone: its 12
  // lines have to go out in one request.
  project.switches.clear();
  expect(await commit()).toHaveLength(12);
  expect(project.switches.count('/rest/v1/rpc/add_tab_lines')).toBe(1);

  const sqlAlone = () =>
    direct.query({
      name: 'order',
      text: 'select add_tab_lines($1, $2, $3, $4)',
      values: [
        organizationId,
        randomUUID(),
        nextTab(),
        JSON.stringify(toOrderLineRows(order(), definitions)),
      ],
    });
  await compare('An order of 12 lines, one request to its SQL alone', commit, sqlAlone, turns);
  // The tests below add their own tabs; left standing, these 721 would join the eighty.
  await project.sql('delete from tabs');
});

test('receiving a delivery', async () => {
  const items = await project.sql<{ id: string; name: string }>(
    `insert into ingredients (organization_id, name, category, unit, stock)
     select $1, 'Insumo ' || n, 'food', 'g', 100 from generate_series(1, 50) n returning id, name`,
    [organizationId],
  );
  // New ids for the write and the order each time, so that no turn looks like a repeat of an
  // earlier delivery.
  const delivery = (): ReceivedOrder => ({
    writeId: randomUUID(),
    catalog: 'ingredients',
    order: { orderId: randomUUID(), providerName: 'La Sabana' },
    lines: items.map(({ id, name }) => ({ itemId: id, name, cost: 12.5, stock: 3 })),
  });
  const sqlAlone = () => {
    const { writeId, order: invoice, lines } = delivery();
    return direct.query({
      name: 'delivery',
      text: 'select receive_supplier_order($1, $2, $3, $4, $5)',
      values: [
        organizationId,
        writeId,
        'ingredients',
        JSON.stringify(lines.map(({ itemId, stock }) => ({ item_id: itemId, quantity: stock }))),
        JSON.stringify({ id: invoice?.orderId, provider_name: 'La Sabana', items: lines }),
      ],
    });
  };
  await compare(
    'A delivery of 50 lines, one request to its SQL alone',
    () => deliveriesService.receive(delivery(), organizationId),
    sqlAlone,
    300,
  );
});

test('eighty open tabs of twenty lines', async () => {
  await addTabs(80);
  await project.sql(
    `insert into tab_items (tab_id, organization_id, product_id, product_name, product_category,
       category_id, quantity, unit_price)
     select t.id, t.organization_id, p.id, p.name, p.category, p.category_id, 2, p.price
     from tabs t, generate_series(1, 20), lateral (select * from products where name = 'Agua') p`,
  );
  await delay('80 tabs of 20 lines: read', () => tabsService.getTabs(organizationId), 50);
  // fetchQuery leaves the tabs in the query client's cache as well as returning them, so the last
  // timing of this test works on a full list.
  const tabs = await queryClient.fetchQuery(openTabsQuery(organizationId));
  // One unsent order of 12 lines for each of the first 20 tabs: 240 lines on top of the 1,600
  // saved ones.
  const waiting = tabs.slice(0, 20).map(
    (tab, index): PosOutboxEntry => ({
      id: tab.id,
      slug: '',
      submittedAt: index,
      kind: 'addItemsToTab',
      variables: {
        tabId: tab.id,
        organizationId,
        createKitchenTickets: true,
        items: order(),
      },
    }),
  );
  await delay('80 tabs: 20 unsent orders laid over, and all totals', async () => {
    withUnsentWrites(organizationId, tabs, waiting).map((tab) => calculateTabTotals(tab));
  });
  const [busy] = tabs;
  await delay('80 tabs: what one change on another register costs', async () => {
    // Only the changed tab is asked for again; it is then put into the cached list, and the list
    // is read back as part of the cost.
    const tab = busy && (await tabsService.getOpenTab(organizationId, busy.id));
    changeCachedTabs(organizationId, (list) => upsertTabByCreatedAt(list, busy?.id ?? '', tab));
    getOpenTabs(organizationId);
  });
});

test('a month of nine thousand sales', async () => {
  // One statement fills three tables, as the ids returned for the tabs feed both the lines and the
  // sales. That makes 9,000 sales and 90,000 lines, with the sales dated at random over the 30
  // days from 1 May.
  await project.sql(
    `with paid as (
       insert into tabs (organization_id, customer_name, is_open)
       select $1, 'Ana', false from generate_series(1, 9000) returning id
     ), lines as (
       insert into tab_items (tab_id, organization_id, product_id, product_name, product_category,
         quantity, unit_price)
       select paid.id, $1, p.id, p.name, p.category, 1, p.price
       from paid, generate_series(1, 10), lateral (select * from products where name = 'Agua') p
     )
     insert into sales (organization_id, tab_id, customer_name, subtotal, total, sold_by, sale_date)
     select $1, id, 'Ana', 5000, 5000, $2, '2024-05-01'::timestamptz + random() * interval '30 days'
     from paid`,
    [organizationId, waiter.id],
  );
  await project.sql('analyze');
  const [from, to] = [new Date('2024-05-01T00:00:00Z'), new Date('2024-06-01T00:00:00Z')];
  await delay(
    '9,000 sales of 10 lines: read whole',
    () => salesService.getSales(organizationId, from, to),
    3,
  );

  const sales = await salesService.getSales(organizationId, from, to);
  // Puts the month into the cache under the key of its range, so that the saving below has it to
  // deal with.
  queryClient.setQueryData(
    queryKeys.sales(organizationId, from.toISOString(), to.toISOString()),
    sales,
  );
  await delay(
    'The same month on screen: saving the register',
    () => snapshotPosQueryCache(queryClient),
    5,
  );
  // A new client each turn, so that no restore finds the data already in its cache. It comes after
  // the saving, whose result it reads.
  await delay(
    'The same month on screen: restoring it',
    () => restorePosQueryCache(createQueryClient()),
    5,
  );
});
