import { randomUUID } from 'node:crypto';
import { afterAll, beforeEach, expect, test } from 'vitest';
import type { OrderLine } from './order-line';
import { tabItemsService } from './tab-items-service';
import { tabsService } from './tabs-service';
import { openRestaurant } from './testing/restaurant';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;

let tabId: string;
beforeEach(async () => {
  await project.sql('delete from kitchen_tickets');
  tabId = randomUUID();
  await tabsService.createTab({
    tabId,
    organizationId,
    customerName: 'Ana',
    userId: restaurant.waiter.id,
  });
});

const entry = (name: string, values: Partial<OrderLine> = {}): OrderLine => ({
  product: restaurant.product(name),
  quantity: 1,
  id: randomUUID(),
  ...values,
});
const add = (...items: OrderLine[]) =>
  tabItemsService.addProductsToTabBulk({
    tabId,
    organizationId,
    items,
    createKitchenTickets: true,
  });
const lines = async () => {
  const tab = await tabsService.getOpenTab(organizationId, tabId);
  return tab?.items.map((line) => [line.product.name, line.quantity, line.unitPrice]);
};

test('one order of every kind writes its lines, its stock and one kitchen ticket', async () => {
  const egg = { modifierId: restaurant.id('Con huevo'), name: 'Con huevo', price: 500 };
  const before = await restaurant.stock(
    'Empanada',
    'Queso',
    'Cerveza',
    'Agua',
    'Arroz',
    'Tomate',
    'Huevo',
  );
  await add(
    entry('Empanada', { quantity: 2, modifiers: [egg], notes: ' sin sal ' }),
    entry('Queso', { weightKg: 0.75 }),
    entry('Agua'),
    entry('Ensalada', { quantity: 2 }),
    entry('Combo', { quantity: 2 }),
  );

  expect(await lines()).toEqual([
    ['Combo', 2, 4000],
    ['Ensalada', 2, 2500],
    ['Empanada', 2, 1500],
    ['Queso', 1, 6000],
    ['Agua', 1, 500],
  ]);
  const after = await restaurant.stock(
    'Empanada',
    'Queso',
    'Cerveza',
    'Agua',
    'Arroz',
    'Tomate',
    'Huevo',
  );
  expect(after.map((stock, index) => (before[index] ?? 0) - stock)).toEqual([
    2, 0.75, 4, 0, 200, 100, 2,
  ]);
  expect(await restaurant.count('kitchen_tickets')).toBe(1);
  const dishes = await restaurant.kitchen();
  expect(dishes.map(({ name, quantity, notes }) => [name, quantity, notes])).toEqual(
    expect.arrayContaining([
      ['Combo', 2, null],
      ['Casado', 2, null],
      ['Cerveza', 4, null],
      ['Ensalada', 2, 'Tomate (g) × 50'],
      ['Empanada', 2, '● Con huevo\nsin sal'],
    ]),
  );
});

test('units join a line with the same notes, seat and modifiers, and only they go to the kitchen', async () => {
  await add(entry('Empanada', { quantity: 2 }), entry('Empanada', { notes: 'sin sal' }));
  const [joined] = await add(entry('Empanada', { quantity: 3, notes: '  ', customerPosition: 0 }));

  expect(joined).toMatchObject({ isNewItem: false, previousQuantity: 2 });
  expect(await lines()).toEqual([
    ['Empanada', 5, 1000],
    ['Empanada', 1, 1000],
  ]);
  expect((await restaurant.kitchen()).map(({ quantity }) => quantity)).toEqual([2, 1, 3]);
});

test('an order whose answer was lost is charged, cooked and taken from stock once', async () => {
  await add(entry('Empanada'));
  const [before = 0] = await restaurant.stock('Empanada');
  const again = entry('Empanada', { quantity: 2 });
  project.switches.set('POST /rest/v1/rpc/add_tab_lines', 'drop answer');
  const first = await add(again);
  const second = await add(again);

  expect(second).toEqual(first);
  expect(await lines()).toEqual([['Empanada', 3, 1000]]);
  expect(await restaurant.stock('Empanada')).toEqual([before - 2]);
  expect(await restaurant.kitchen()).toHaveLength(2);
});

test('a closed tab takes no more lines', async () => {
  await tabsService.closeTab(tabId);
  await expect(add(entry('Empanada'))).rejects.toMatchObject({ code: 'PT410' });
  expect(await restaurant.kitchen()).toEqual([]);
});

test('a changed quantity moves the difference, in stock and in the kitchen', async () => {
  const [line] = await add(entry('Empanada', { quantity: 3 }));
  const lineId = line?.tabItem.id ?? '';
  const [before = 0] = await restaurant.stock('Empanada');

  await tabItemsService.updateTabItemQuantity(lineId, 5, true);
  expect(await restaurant.stock('Empanada')).toEqual([before - 2]);
  await tabItemsService.updateTabItemQuantity(lineId, 1, true);
  expect(await restaurant.kitchen()).toMatchObject([
    { quantity: 3, cancelled: 3 },
    { quantity: 2, cancelled: 1 },
  ]);

  for (const call of [1, 2, 3]) {
    project.switches.set('POST /rest/v1/rpc/change_tab_line', 'drop answer', call);
  }
  expect(await tabItemsService.updateTabItemQuantity(lineId, 0, true)).toBeNull();
  expect(await lines()).toEqual([]);
  expect(await restaurant.stock('Empanada')).toEqual([before + 3]);
});

test.each([
  ['at once', (lineId: string) => tabItemsService.updateTabItemQuantity(lineId, 5, true, 3)],
  [
    'after the order that it corrects',
    (lineId: string) =>
      tabItemsService.changeOrderedQuantity({
        writeId: randomUUID(),
        organizationId,
        lineId,
        quantity: 5,
        seenQuantity: 3,
      }),
  ],
])('an older database takes the new quantity too, %s', async (_, change) => {
  const [line] = await add(entry('Empanada', { quantity: 3 }));
  const body = '{"code": "PGRST202", "message": "Could not find the function"}';
  project.switches.set('POST /rest/v1/rpc/change_tab_line', { status: 404, headers: {}, body });
  await change(line?.tabItem.id ?? '');
  expect(await lines()).toEqual([['Empanada', 5, 1000]]);
});

test('a weighed line changes by weight, at the catalog price', async () => {
  const [line] = await add(entry('Queso', { weightKg: 0.5 }));
  const lineId = line?.tabItem.id ?? '';
  const [before = 0] = await restaurant.stock('Queso');

  await tabItemsService.updateTabItemQuantity(lineId, 4, true);
  await tabItemsService.updateTabItemWeight(lineId, 0.5004, true);
  expect(await lines()).toEqual([['Queso', 1, 4000]]);

  await project.sql('update products set price = 9000 where id = $1', [restaurant.id('Queso')]);
  await tabItemsService.updateTabItemWeight(lineId, 0.75, true);
  expect(await lines()).toEqual([['Queso', 1, 6750]]);
  expect(await restaurant.stock('Queso')).toEqual([before - 0.25]);
});
