import 'fake-indexeddb/auto';
import { randomUUID } from 'node:crypto';
import { afterAll, expect, test, vi } from 'vitest';
import { queryClient } from '../data/query-client';
import { openRestaurant } from '../tabs/testing/restaurant';
import { changeTabLine, type LineChange } from './change-tab-line';
import { getOpenTabs, openTabsQuery } from './open-tabs';
import { sendWrite } from './send-write';

const restaurant = await openRestaurant();
const { organizationId, project } = restaurant;
afterAll(restaurant.close);
vi.spyOn(console, 'error').mockReturnValue();

/** A line that is on screen, while the backend has not heard of it. */
async function orderSlowly(name: string, values: object) {
  await queryClient.fetchQuery({ ...openTabsQuery(organizationId), staleTime: 0 });
  const [tabId, id] = [randomUUID(), randomUUID()];
  const ana = { customerName: 'Ana', userId: restaurant.waiter.id };
  void sendWrite('createTab', { tabId, organizationId, ...ana });
  const product = restaurant.product(name);
  const items = [{ id, product, quantity: 1, ...values }];
  void sendWrite('addItemsToTab', { tabId, organizationId, createKitchenTickets: true, items });
  const line = () => getOpenTabs(organizationId).find((tab) => tab.id === tabId)?.items[0];
  const change = async (changes: LineChange) => {
    const tab = getOpenTabs(organizationId).find((open) => open.id === tabId);
    const shown = tab?.items[0];
    if (tab && shown) await changeTabLine(tab, shown, changes);
  };
  return { line, change };
}

const loss = (quantity: number, note?: string) => ({
  loss: { writeId: randomUUID(), quantity, note },
});

test('a loss on a line that was only just ordered comes off it once, also when the answer is lost', async () => {
  const beer = await orderSlowly('Cerveza', { quantity: 3 });
  project.switches.set('POST /rest/v1/rpc/report_tab_item_loss', 'drop answer');
  await beer.change(loss(1, 'se cayó'));
  expect(beer.line()).toMatchObject({ quantity: 2 });
  expect(await project.sql('select quantity::int, note from inventory_losses')).toEqual([
    { quantity: 1, note: 'se cayó' },
  ]);
  await beer.change(loss(2));
  expect(beer.line()).toBeUndefined();
});

test('what is left of a weighed line costs less, and a lost read is repeated', async () => {
  const cheese = await orderSlowly('Queso', { weightKg: 1 });
  await cheese.change(loss(0.25));
  expect(cheese.line()).toMatchObject({ weightKg: 0.75, unitPrice: 6000 });
  project.switches.set('GET /rest/v1/tab_items', 'drop answer');
  await cheese.change({ weightKg: 0.5 });
  expect(cheese.line()).toMatchObject({ weightKg: 0.5, unitPrice: 4000 });
});
