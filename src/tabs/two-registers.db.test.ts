/*
 * Checks against a real database that orders, moves, merges and payments made at the same time, or
 * late, lose no unit and charge none twice. Small helpers wrap the services with fixed customer,
 * seller and prices, and each test then compares sums read by SQL with numbers worked out from its
 * own orders. Two registers are played by calls that start together on one client, or by calls
 * that still use ids from before another change. All tests share one restaurant, so stock, sales
 * and kitchen tickets carry over from one to the next; the tests read a starting value or clear
 * the rows where that matters.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { recordSaleService } from '../sales/record-sale-service';
import { type TabItemWriteResult, tabItemsService } from './tab-items-service';
import { tabSplitService } from './tab-split-service';
import { tabsService } from './tabs-service';
import { openRestaurant } from './testing/restaurant';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;
const ROUNDS = Array.from({ length: 20 });

/**
 * Two floor tables for the tests that seat tabs. The empty defaults only satisfy the types, as an
 * insert that returns its id fills both.
 */
const [terrace = '', bar = ''] = await Promise.all(
  [1, 2].map(async (number) => {
    const [table] = await project.sql<{ id: string }>(
      `insert into organization_tables
         (organization_id, number, position_x, position_y, width, height)
       values ($1, $2, 0, 0, 8, 8) returning id`,
      [organizationId, number],
    );
    return table?.id ?? '';
  }),
);

/**
 * The tab's id is made here and not by the database, so a test knows it without reading the tab
 * back. Without a table the tab is seated nowhere.
 */
const open = async (tableId?: string) => {
  const tabId = randomUUID();
  const userId = restaurant.waiter.id;
  await tabsService.createTab({ tabId, organizationId, customerName: 'Ana', userId, tableId });
  return tabId;
};
/**
 * Reads the list of tabs that is stored on the table's own row, which has to agree with the tabs
 * themselves.
 */
const seatedAt = async (tableId: string) => {
  const [table] = await project.sql('select tabs_ids from organization_tables where id = $1', [
    tableId,
  ]);
  return table?.tabs_ids;
};
/**
 * Each name becomes a new line of one unit with its own id, even if the tab already has that
 * product. The results come back one for each item, which is how the tests below take lines from
 * them by position.
 */
const order = (tabId: string, ...names: string[]) =>
  tabItemsService.addProductsToTabBulk({
    tabId,
    organizationId,
    createKitchenTickets: true,
    items: names.map((name) => ({
      id: randomUUID(),
      product: restaurant.product(name),
      quantity: 1,
    })),
  });
/**
 * Every call has a new write id, so two calls count as two moves and not as one that is sent
 * again. The item id and the source tab are passed as the register last knew them, and may be out
 * of date on purpose.
 */
const move = (itemId: string, quantityToMove: number, sourceTabId: string, targetTabId: string) =>
  tabSplitService.moveItemsBetweenTabsFromSnapshots({
    writeId: randomUUID(),
    organizationId,
    sourceTabId,
    targetTabId,
    items: [{ itemId, quantityToMove, isFullMove: true, unitPrice: 500, weightKg: null }],
  });
/**
 * Each call has its own sale id, so paying twice means two competing sales and not a repeat of
 * one. With a bill, only the listed lines are named as paid, in the quantities they had when they
 * were ordered; without one, `paidItems` is undefined. The amounts are fixed at 500 whatever the
 * tab holds, as these tests count units and not money.
 */
const pay = (tabId: string, bill?: (TabItemWriteResult | undefined)[]) =>
  recordSaleService.recordSaleAndCloseTab({
    saleId: randomUUID(),
    tabId,
    organizationId,
    customerName: 'Ana',
    subtotal: 500,
    discount: 0,
    total: 500,
    paymentMethodsJson: [],
    seller: { type: 'member', userId: restaurant.waiter.id },
    paidItems: bill?.map((line) => ({
      id: line?.tabItem.id ?? '',
      productId: line?.tabItem.product_id ?? '',
      quantity: line?.tabItem.quantity ?? 0,
    })),
  });
/**
 * Adds up quantities and not rows, because equal products may share a line. For tabs without any
 * line the sum is null, not 0.
 */
const units = async (...tabIds: string[]) => {
  const [row] = await project.sql<{ sum: number }>(
    'select sum(quantity)::int from tab_items where tab_id = any ($1)',
    [tabIds],
  );
  return row?.sum;
};

test('two registers that order on one tab lose no unit, in stock, on the bill or in the kitchen', async () => {
  const tabId = await open();
  // Read before the first order, so the expected stock below includes that order too.
  const [empanadas = 0, beers = 0, rice = 0] = await restaurant.stock(
    'Empanada',
    'Cerveza',
    'Arroz',
  );
  await order(tabId, 'Empanada');
  for (const _ of ROUNDS) {
    // In opposite orders, so that each has what the other wants next.
    await Promise.all([
      order(tabId, 'Empanada', 'Cerveza', 'Casado'),
      order(tabId, 'Casado', 'Cerveza', 'Empanada'),
    ]);
  }
  // The first Empanada, then 20 rounds of 2 orders with 3 units each: 1 + 20 × 2 × 3 = 121.
  expect(await units(tabId)).toBe(121);
  // Each round takes 2 of every product, so 40 beers and 40 Casados, and the first order adds one
  // more Empanada. The 40 Casados use 100 g of rice each, which makes 4000 g.
  expect(await restaurant.stock('Empanada', 'Cerveza', 'Arroz')).toEqual([
    empanadas - 41,
    beers - 40,
    rice - 4000,
  ]);
  const dishes = await restaurant.kitchen();
  // Only the category Cocina prints in the kitchen: 41 Empanadas and 40 Casados make 81. The 40
  // beers are not among them.
  expect(dishes.reduce((sum, dish) => sum + Number(dish.quantity), 0)).toBe(81);
});

test('a line that is removed or reduced keeps the units that another register adds to it', async () => {
  const tabId = await open();
  const [line] = await order(tabId, 'Empanada');
  const lineId = line?.tabItem.id ?? '';
  // Read after the first order. The second order takes one unit and the removal gives one back, so
  // the stock must end at this same number.
  const [before = 0] = await restaurant.stock('Empanada');
  // Clears the tickets of earlier orders, so that the kitchen list below starts with the second
  // Empanada.
  await project.sql('delete from kitchen_tickets');
  await order(tabId, 'Empanada');
  // The register gets no answer to its change and cannot know that it arrived. The counts below
  // hold only if the change takes effect once all the same.
  project.switches.set('POST /rest/v1/rpc/change_tab_line', 'drop answer');
  // The register knew of 1 unit and wants 0, so it takes off 1. The line holds 2 by now, which
  // leaves the one that the other order added.
  await tabItemsService.updateTabItemQuantity(lineId, 0, true, 1);

  expect(await units(tabId)).toBe(1);
  expect(await restaurant.stock('Empanada')).toEqual([before]);
  expect(await restaurant.kitchen()).toMatchObject([{ quantity: 1, cancelled: 1 }]);
  // Both took back the same two: the kitchen hears of it once.
  await expect(tabItemsService.updateTabItemQuantity(lineId, 1, true, 3)).rejects.toMatchObject({
    code: 'PT409',
  });
  // Going from 3 to 1 would take 2 units off a line that has only 1. The refusal changes nothing,
  // so the unit is still there.
  expect(await units(tabId)).toBe(1);
});

test('moves there and back, edits and new orders at once keep every unit', async () => {
  const [left, right] = [await open(), await open()];
  const [line] = await order(left, 'Agua');
  const lineId = line?.tabItem.id ?? '';
  for (const _ of ROUNDS) {
    // A line is on one tab only, so one of the two moves finds nothing; nothing else may fail.
    const [there, back, ...rest] = await Promise.allSettled([
      move(lineId, 1, left, right),
      move(lineId, 1, right, left),
      tabItemsService.updateTabItemNotes(lineId, 'fría'),
      order(left, 'Empanada'),
      order(right, 'Empanada'),
    ]);
    // Which move wins depends on where the line is and which call comes first, so the test asks
    // only that at least one succeeds.
    expect([there.status, back.status]).toContain('fulfilled');
    expect(rest.map(({ status }) => status)).toEqual(rest.map(() => 'fulfilled'));
  }
  // Counted over both tabs, as the Agua may have ended on either: 1 Agua and 20 × 2 Empanadas make
  // 41.
  expect(await units(left, right)).toBe(41);
});

test('what was ordered offline moves on, though another register has ordered the same meanwhile', async () => {
  const [shared, apart, home] = [await open(), await open(), await open()];
  await order(shared, 'Agua');
  const ordered = randomUUID();
  await tabItemsService.addProductsToTabBulk({
    tabId: shared,
    organizationId,
    createKitchenTickets: true,
    items: [{ id: ordered, product: restaurant.product('Agua'), quantity: 2 }],
  });
  // Uses the id that the register gave its own order, though the tab already had an Agua. That id
  // must still lead to these 2 units, and the other order's unit must stay behind.
  await move(ordered, 2, shared, apart);
  expect([await units(shared), await units(apart)]).toEqual([1, 2]);
  // The same id has to work again from the second tab, as a register that was offline sends its
  // moves one after the other.
  await move(ordered, 2, apart, home);
  expect(await units(home)).toBe(2);
});

test('what was split off offline leaves the bill that its tab was merged into, unless that was paid', async () => {
  const [ana, luis, apart] = [await open(), await open(), await open()];
  const [water, beer] = await order(ana, 'Agua', 'Cerveza');
  const merge = { writeId: randomUUID(), organizationId, sourceTabId: ana, targetTabId: luis };
  await tabSplitService.moveAllItemsAndCloseTab({ ...merge, items: [] });
  // Still names ana as the source, although the merge has taken everything to luis. The water must
  // be found there and leave that bill.
  await move(water?.tabItem.id ?? '', 1, ana, apart);
  expect([await units(luis), await units(apart)]).toEqual([1, 1]);

  // From here the beer belongs to a paid bill, so the same kind of late move is refused and both
  // counts stay at 1.
  await pay(luis);
  await expect(move(beer?.tabItem.id ?? '', 1, ana, apart)).rejects.toMatchObject({
    code: 'PT410',
  });
  expect([await units(luis), await units(apart)]).toEqual([1, 1]);
});

test('what was paid offline is charged to nobody else, though it was moved or merged meanwhile', async () => {
  const [ana, luis] = [await open(), await open()];
  const bill = await order(ana, 'Agua', 'Cerveza');
  // Of the two billed lines the Agua now goes to luis by a move, and the Cerveza follows by the
  // merge. The Agua that luis orders in between is his own and must not be taken for the billed
  // one.
  await move(bill[0]?.tabItem.id ?? '', 1, ana, luis);
  await order(luis, 'Agua');
  const merge = { writeId: randomUUID(), organizationId, sourceTabId: ana, targetTabId: luis };
  await tabSplitService.moveAllItemsAndCloseTab({ ...merge, items: [] });
  await pay(ana, bill);
  // Before the payment luis holds 3 units: the 2 billed ones and his own. Paying ana's bill brings
  // the 2 back to her tab and leaves him 1.
  expect([await units(ana), await units(luis)]).toEqual([2, 1]);
});

test('a tab that two registers close at once is paid once, and its table is free', async () => {
  const salesBefore = (await restaurant.count('sales')) ?? 0;
  for (const _ of ROUNDS) {
    const tabId = await open(terrace);
    await order(tabId, 'Agua');
    // Not awaited yet, so another tab sits down at the table while the payments are closing the
    // first one. Both change the table's list of tabs, and neither change may undo the other.
    const neighbour = open(terrace);
    const payments = await Promise.allSettled([pay(tabId), pay(tabId)]);
    // Sorted, since either payment may be the one that wins.
    expect(payments.map(({ status }) => status).sort()).toEqual(['fulfilled', 'rejected']);
    await tabsService.closeTab(await neighbour);
  }
  expect(await restaurant.count('sales')).toBe(salesBefore + ROUNDS.length);
  expect(await seatedAt(terrace)).toEqual([]);
});

test('a floor table lists its tabs, also when they change it while they are closed', async () => {
  // The calls are counted exactly at the end, so what earlier tests left in the switches has to go
  // first.
  project.switches.clear();
  for (const _ of ROUNDS) {
    // `map` also passes an index and the array, which `open` ignores, as it takes only the table.
    const tabIds = await Promise.all([terrace, terrace, terrace].map(open));
    const [leaves = '', stays = '', pays = ''] = tabIds;
    await Promise.all([
      tabsService.updateTab(leaves, { tableId: bar }),
      tabsService.updateTab(stays, { tableId: bar }),
      tabsService.updateTab(pays, { tableId: bar }),
      tabsService.closeTab(leaves),
      tabsService.closeTab(pays),
    ]);
    // Two of the three tabs are moved and closed at once, in whichever order the calls land. A
    // move that lands after the close must not put the tab back on the table, so only the open one
    // is listed.
    expect(await seatedAt(bar)).toEqual([stays]);
    await tabsService.closeTab(stays);
  }
  // Writes that wait for each other are ended after a second, and sent again.
  const calls = ['change_tab', 'close_tab'].map((name) => `/rest/v1/rpc/${name}`);
  // Each round makes 3 updates and 3 closes, the last of them for `stays`, so 20 rounds give 60 of
  // each. More than that would mean that a call had to be repeated.
  expect(calls.map((call) => project.switches.count(call))).toEqual([60, 60]);
});

test('what another register orders while the bill is paid stays open, and nothing else', async () => {
  const tabId = await open();
  const [beer, water] = await order(tabId, 'Cerveza', 'Agua');
  // The tab now has 2 Cerveza, 1 Agua and 1 Empanada, while the bill below still lists 1 Cerveza
  // and 1 Agua.
  await order(tabId, 'Cerveza', 'Empanada');
  const sale = await pay(tabId, [beer, water]);
  // The sale names the tab that took over what was not on the bill. With an empty id no tab would
  // be found and the next check would fail.
  const rest = await tabsService.getOpenTab(organizationId, sale.unpaid_tab_id ?? '');
  expect(rest).toMatchObject({ customerName: 'Ana', isOpen: true });
  expect(rest?.items.map(({ product, quantity }) => [product.name, quantity]).sort()).toEqual([
    ['Cerveza', 1],
    ['Empanada', 1],
  ]);
  // The paid tab keeps just the Cerveza and the Agua that were billed.
  expect(await units(tabId)).toBe(2);
});
