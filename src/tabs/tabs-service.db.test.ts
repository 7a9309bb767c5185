import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { isOutOfStock } from '../catalog/articles/article';
import { recordSaleService } from '../sales/record-sale-service';
import { dispatchReprintsService } from './dispatch/dispatch-reprints-service';
import { tabItemsService } from './tab-items-service';
import { tabSplitService } from './tab-split-service';
import { type NewTab, tabsService } from './tabs-service';
import { openRestaurant } from './testing/restaurant';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;

const open = async (values: Partial<NewTab> = {}) => {
  const tab = { tabId: randomUUID(), customerName: 'Ana', userId: restaurant.waiter.id, ...values };
  await tabsService.createTab({ organizationId, ...tab });
  return tab.tabId;
};

const order = async (tabId: string, name: string, quantity = 1, weightKg?: number) => {
  const [line] = await tabItemsService.addProductsToTabBulk({
    tabId,
    organizationId,
    createKitchenTickets: true,
    items: [{ id: randomUUID(), product: restaurant.product(name), quantity, weightKg }],
  });
  return line?.tabItem.id ?? '';
};

const lines = async (tabId: string) => {
  const tab = await tabsService.getOpenTab(organizationId, tabId);
  return tab?.items.map((line) => [line.product.name, line.quantity, line.unitPrice]);
};

const addTable = async () => {
  const [table] = await project.sql<{ id: string }>(
    `insert into organization_tables
       (organization_id, number, position_x, position_y, width, height)
     select $1, count(*) + 1, 0, 0, 8, 8 from organization_tables returning id`,
    [organizationId],
  );
  return table?.id ?? '';
};
const seated = async (tableId: string) => {
  const [table] = await project.sql<{ tabs_ids: string[]; assigned_tab_id: string }>(
    'select tabs_ids, assigned_tab_id from organization_tables where id = $1',
    [tableId],
  );
  return [table?.tabs_ids, table?.assigned_tab_id];
};

test('an opening repeated after a lost answer makes one tab, and none once it was deleted', async () => {
  project.switches.set('POST /rest/v1/rpc/open_tab', 'drop answer');
  const tabId = await open({ customerName: ' Ana ', serverName: ' ' });
  expect(await tabsService.getOpenTab(organizationId, tabId)).toMatchObject({
    customerName: 'Ana',
    serverName: undefined,
    items: [],
  });

  await tabsService.deleteTab(tabId);
  await open({ tabId });
  expect(await tabsService.getOpenTab(organizationId, tabId)).toBeNull();
});

test('a floor table lists the open tabs that sit at it', async () => {
  const [terrace, bar] = [await addTable(), await addTable()];
  const first = await open({ tableId: terrace });
  const second = await open({ tableId: terrace });
  expect(await seated(terrace)).toEqual([[first, second], null]);

  await tabsService.updateTab(second, { tableId: bar, partySize: 4 });
  expect(await seated(terrace)).toEqual([[first], first]);
  expect(await seated(bar)).toEqual([[second], second]);

  await tabsService.updateTab(second, { isCredit: true, tableId: terrace });
  await tabsService.closeTab(first);
  expect([await seated(terrace), await seated(bar)]).toEqual([
    [[], null],
    [[], null],
  ]);
  expect(await tabsService.getOpenTab(organizationId, second)).toMatchObject({
    isCredit: true,
    partySize: 4,
    tableId: null,
  });
});

test('a tab whose table was deleted while the register was offline is opened without one', async () => {
  const tabId = await open({ tableId: randomUUID() });
  expect(await tabsService.getOpenTab(organizationId, tabId)).toMatchObject({ tableId: null });
});

test.each([
  ['was never counted', null, false],
  ['is gone', 0, true],
])('a dish on a tab that %s', async (_, stock, isGone) => {
  await project.sql(`update products set stock = $1 where name = 'Ensalada'`, [stock]);
  const tabId = await open();
  await order(tabId, 'Ensalada');
  const tab = await tabsService.getOpenTab(organizationId, tabId);
  expect(tab?.items.map(({ product }) => isOutOfStock(product))).toEqual([isGone]);
});

test('a deleted tab gives its stock back once; a paid one keeps both', async () => {
  const before = await restaurant.stock('Empanada', 'Arroz');
  const tabId = await open();
  await order(tabId, 'Empanada', 2);
  await order(tabId, 'Casado');
  project.switches.set('POST /rest/v1/rpc/delete_tab', 'drop answer');
  await tabsService.deleteTab(tabId);
  expect(await restaurant.stock('Empanada', 'Arroz')).toEqual(before);

  const paid = await open();
  await order(paid, 'Empanada');
  await recordSaleService.createSale({
    saleId: randomUUID(),
    tabId: paid,
    organizationId,
    customerName: 'Ana',
    subtotal: 1000,
    discount: 0,
    total: 1000,
    paymentMethodsJson: [],
    seller: { type: 'member', userId: restaurant.waiter.id },
  });
  await expect(tabsService.deleteTab(paid)).rejects.toMatchObject({ code: '23503' });
  expect(await restaurant.stock('Empanada')).toEqual([(before[0] ?? 0) - 1]);
});

test('part of a line moves with all that belongs to it, once', async () => {
  const [source, target] = [await open(), await open()];
  const line = await order(source, 'Combo', 5);
  const cheese = await order(source, 'Queso', 1, 1);
  const whole = await order(source, 'Agua');
  const snapshot = {
    unitPrice: 0,
    weightKg: null,
    quantityToMove: 1,
    isFullMove: false,
  };
  project.switches.set('POST /rest/v1/rpc/move_tab_lines', 'drop answer');
  await tabSplitService.moveItemsBetweenTabsFromSnapshots({
    writeId: randomUUID(),
    organizationId,
    sourceTabId: source,
    targetTabId: target,
    items: [
      { ...snapshot, itemId: line, quantityToMove: 2, newItemId: randomUUID() },
      {
        ...snapshot,
        itemId: cheese,
        newItemId: randomUUID(),
        weightKg: 0.4,
        unitPrice: 3200,
        remainingWeightKg: 0.6,
        remainingUnitPrice: 4800,
      },
      { ...snapshot, itemId: whole, isFullMove: true },
    ],
  });

  expect(await lines(source)).toEqual([
    ['Combo', 3, 4000],
    ['Queso', 1, 4800],
  ]);
  expect(await project.sql('select * from tab_item_deletions_history')).toEqual([]);
  expect(await lines(target)).toEqual(
    expect.arrayContaining([
      ['Combo', 2, 4000],
      ['Queso', 1, 3200],
      ['Agua', 1, 500],
    ]),
  );
  const moved = await tabsService.getOpenTab(organizationId, target);
  const combo = moved?.items.find(({ product }) => product.name === 'Combo');
  expect(combo?.promotionComponents).toMatchObject([
    { productName: 'Casado', quantity: 1 },
    { productName: 'Cerveza', quantity: 2 },
  ]);
});

test('stock that was never there does not come back, however the line is cut', async () => {
  await project.sql(`update products set stock = 3 where name = 'Empanada'`);
  await project.sql(`update ingredients set stock = 150 where name = 'Arroz'`);
  const [tabId, guests] = [await open(), await open()];
  const line = await order(tabId, 'Empanada', 6);
  await order(tabId, 'Casado', 2);
  expect(await restaurant.stock('Empanada', 'Arroz')).toEqual([0, 0]);
  await tabItemsService.updateTabItemQuantity(line, 5, true);
  expect(await restaurant.stock('Empanada')).toEqual([0]);

  await tabSplitService.moveItemsBetweenTabsFromSnapshots({
    writeId: randomUUID(),
    organizationId,
    sourceTabId: tabId,
    targetTabId: guests,
    items: [
      {
        itemId: line,
        newItemId: randomUUID(),
        quantityToMove: 4,
        unitPrice: 1000,
        weightKg: null,
        isFullMove: false,
      },
    ],
  });
  await tabsService.deleteTab(tabId);
  expect(await restaurant.stock('Empanada', 'Arroz')).toEqual([0, 150]);
  await tabsService.deleteTab(guests);
  expect(await restaurant.stock('Empanada')).toEqual([3]);
});

test('dishes that moved to another tab are still cooked when their first tab is deleted', async () => {
  const [source, target] = [await open(), await open()];
  const [first] = await tabItemsService.addProductsToTabBulk({
    tabId: source,
    organizationId,
    createKitchenTickets: true,
    items: ['Casado', 'Ensalada'].map((name) => ({
      id: randomUUID(),
      product: restaurant.product(name),
      quantity: 1,
    })),
  });
  const line = { quantityToMove: 1, isFullMove: true, unitPrice: 0, weightKg: null };
  const move = () =>
    tabSplitService.moveItemsBetweenTabsFromSnapshots({
      writeId: randomUUID(),
      organizationId,
      sourceTabId: source,
      targetTabId: target,
      items: [{ ...line, itemId: first?.tabItem.id ?? '' }],
    });
  await move();
  // Pressed on another register, too.
  await move();
  await tabsService.deleteTab(source);
  const dishes = await project.sql(
    `select i.product_name, i.cancelled_quantity
     from kitchen_ticket_items i join kitchen_tickets t on t.id = i.kitchen_ticket_id
     where t.tab_id = $1 order by i.created_at`,
    [target],
  );
  expect(dishes).toEqual([
    { product_name: 'Ensalada', cancelled_quantity: 0 },
    { product_name: 'Casado', cancelled_quantity: 1 },
  ]);
});

test('the kitchen forgets units that were split off and removed, and cooks those that are wanted', async () => {
  const [source, target] = [await open(), await open()];
  const line = await order(source, 'Casado', 5);
  const part = randomUUID();
  await tabSplitService.moveItemsBetweenTabsFromSnapshots({
    writeId: randomUUID(),
    organizationId,
    sourceTabId: source,
    targetTabId: target,
    items: [
      {
        itemId: line,
        newItemId: part,
        quantityToMove: 2,
        isFullMove: false,
        unitPrice: 3000,
        weightKg: null,
      },
    ],
  });
  const dishes = () =>
    project.sql(
      `select t.tab_id = $1 as is_moved, i.quantity, i.cancelled_quantity as cancelled
       from kitchen_ticket_items i join kitchen_tickets t on t.id = i.kitchen_ticket_id
       where t.tab_id = any ($2) order by i.created_at`,
      [target, [source, target]],
    );
  await tabItemsService.updateTabItemQuantity(part, 1, true);
  expect(await dishes()).toEqual([{ is_moved: false, quantity: 5, cancelled: 1 }]);
  await tabsService.deleteTab(source);
  expect(await dishes()).toEqual([{ is_moved: true, quantity: 5, cancelled: 4 }]);
  await tabItemsService.updateTabItemQuantity(part, 0, true);
  expect(await dishes()).toEqual([{ is_moved: true, quantity: 5, cancelled: 5 }]);
});

test('moving everything takes along what another register has just added, and its kitchen orders', async () => {
  const [source, target] = [await open(), await open()];
  await tabItemsService.addProductsToTabBulk({
    tabId: source,
    organizationId,
    createKitchenTickets: true,
    items: [{ id: randomUUID(), product: restaurant.product('Empanada'), quantity: 1 }],
    dispatchReprint: { id: source, customerName: 'Ana', createdAt: new Date(), items: [] },
  });
  const move = { organizationId, sourceTabId: source, items: [] };
  await expect(
    tabSplitService.moveAllItemsAndCloseTab({ ...move, writeId: randomUUID(), targetTabId: null }),
  ).rejects.toThrow('Target tab is required to move items');

  await tabSplitService.moveAllItemsAndCloseTab({
    ...move,
    writeId: randomUUID(),
    targetTabId: target,
  });
  expect(await lines(target)).toEqual([['Empanada', 1, 1000]]);
  const orders = await dispatchReprintsService.getForTab(organizationId, target);
  expect(orders.map(({ printData }) => printData.customerName)).toEqual(['Ana']);
  expect(await tabsService.getOpenTab(organizationId, source)).toBeNull();
});

test('a stranger, and somebody whose sign-in is lost, can change nothing', async () => {
  const tabId = await open();
  const stranger = project.as(await project.addPerson());
  for (const client of [stranger, project.asAnyone()]) {
    const { error } = await client.rpc('close_tab', { p_tab_id: tabId });
    expect(error?.code).toBe('42501');
  }
  expect(await tabsService.getOpenTab(organizationId, tabId)).toMatchObject({ isOpen: true });
});
