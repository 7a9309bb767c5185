/*
 * Runs orders, payments and moves through the whole outbox, against a restaurant opened for these
 * tests and an IndexedDB in memory. The switches of the project make chosen routes refuse, lose an
 * answer or give a prepared one. The tests then compare three views: what the screen shows, what
 * the database stores, and what is still unsent. All tests share one restaurant and one outbox, so
 * each opens tabs with ids of its own and has to leave nothing unsent behind. The fake database is
 * imported first, so the modules after it find it in place.
 */
import 'fake-indexeddb/auto';
import { randomUUID } from 'node:crypto';
import { PostgrestError } from '@supabase/supabase-js';
import { openDB } from 'idb';
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import { promotionsQuery, readOrderDefinitions } from '../catalog/order-definitions';
import { restorePosQueryCache } from '../data/persisted-cache';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { startConnectivityMonitor } from '../platform/reachability';
import { useOrganizationStore } from '../session/organization-store';
import { tabItemsService } from '../tabs/tab-items-service';
import { tabsService } from '../tabs/tabs-service';
import { openRestaurant } from '../tabs/testing/restaurant';
import { changeTabLine } from './change-tab-line';
import { wakeWrites } from './next-try';
import { refreshOpenTab, scheduleOpenTabRefresh } from './open-tab-refresh';
import { getOpenTabs, openTabsQuery } from './open-tabs';
import { addPosOutboxEntry, useOutbox } from './outbox';
import { sendWrite } from './send-write';
import {
  discardUnsentWrite,
  followUnsentWrites,
  orderOnNewTab,
  replayPosOutbox,
  retryUnsentWrite,
} from './unsent-writes';
import { type OfflineWrite, posOutboxEntryId } from './writes';

// What it shows needs a page.
vi.mock('../ui/notify', () => ({ notify: { warning: () => {} } }));

const restaurant = await openRestaurant();
const { organizationId, project } = restaurant;
const stopMonitor = startConnectivityMonitor();
followUnsentWrites();
// The catalog is read once before the tests, so orders do not begin with an empty cache. The last
// test takes part of it away again.
await readOrderDefinitions(organizationId);
afterAll(async () => {
  stopMonitor();
  await restaurant.close();
});

// Errors are provoked on purpose here, so the console is kept quiet. The stale time of 0 forces a
// fresh read of the open tabs, and returning the promise makes each test wait for it.
beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  return queryClient.fetchQuery({ ...openTabsQuery(organizationId), staleTime: 0 });
});
// A switch set to 'every' would otherwise go on refusing in the next test.
afterEach(() => {
  project.switches.clear();
  vi.restoreAllMocks();
});

const opening = (tabId: string) => ({
  tabId,
  organizationId,
  customerName: 'Ana',
  userId: restaurant.waiter.id,
  createdAtIso: new Date().toISOString(),
});
/**
 * Each call draws a new id for its line, so two calls are two orders. A test that repeats one
 * order has to keep the object.
 */
const order = (tabId: string, name: string, quantity = 1) => ({
  tabId,
  organizationId,
  createKitchenTickets: true,
  items: [{ id: randomUUID(), product: restaurant.product(name), quantity }],
});
/**
 * The sale id can be passed in, for tests that look for the sale or its ticket afterwards.
 */
const payment = (tabId: string, saleId: string = randomUUID()) => ({
  tabId,
  organizationId,
  saleId,
  customerName: 'Ana',
  subtotal: 1000,
  discount: 0,
  tip: 0,
  total: 1000,
  paymentMethodsJson: [],
  seller: { type: 'member' as const, userId: restaurant.waiter.id },
});

const ticketOf = (saleId: string) => ({
  saleId,
  organizationId,
  currency: 'CRC' as const,
});

/**
 * Finds the line by product name on the screen, and does nothing if it is not there. The order
 * therefore has to be shown before it can be corrected.
 */
async function correct(tabId: string, quantity: number, name = 'Empanada') {
  const tab = getOpenTabs(organizationId).find(({ id }) => id === tabId);
  const line = tab?.items.find(({ product }) => product.name === name);
  if (tab && line) await changeTabLine(tab, line, { quantity });
}

/**
 * Gives undefined for a tab that is not in the open list, and an empty array for an open tab
 * without lines. Some tests rest on that difference.
 */
const shown = (tabId: string) =>
  getOpenTabs(organizationId)
    .find(({ id }) => id === tabId)
    ?.items.map(({ product, quantity }) => [product.name, quantity]);
/**
 * Object.values turns each row into a pair of name and quantity, the same form that shown gives.
 */
const stored = async (tabId: string) =>
  (
    await project.sql(
      'select product_name, quantity from tab_items where tab_id = $1 order by created_at',
      [tabId],
    )
  ).map(Object.values);
/** The page is gone, and what it had not sent lies on the device. */
async function closeWindow() {
  const device = await openDB('mokara-pos-outbox');
  const { store } = device.transaction('entries', 'readwrite');
  // The entries are marked as those of another window, and the list in memory is emptied below, so
  // a replay has to find them on the device.
  for await (const cursor of store) await cursor.update({ ...cursor.value, windowId: 'closed' });
  device.close();
  useOutbox.setState({ entries: [] });
}

const unsent = () => useOutbox.getState().entries;
/**
 * The limit is generous because writes sleep between tries: untilNextTry waits 2 seconds for one
 * failure and 4 for two.
 */
const allSent = () => vi.waitFor(() => expect(unsent()).toEqual([]), 10_000);

test('an evening without internet is on screen at once, and in the backend in its order later', async () => {
  const routes = ['open_tab', 'add_tab_lines', 'merge_tabs', 'record_sale'];
  for (const name of routes) project.switches.set(`/rest/v1/rpc/${name}`, 'refuse', 'every');
  const [first, second] = [randomUUID(), randomUUID()];
  // The writes are started without waiting for any of them, while all their routes refuse. What
  // the screen shows next can only come from the device.
  const writes: Promise<unknown>[] = [
    sendWrite('createTab', opening(first)),
    sendWrite('createTab', opening(second)),
    sendWrite('addItemsToTab', order(first, 'Empanada', 2)),
    sendWrite('addItemsToTab', order(second, 'Empanada')),
    sendWrite('addItemsToTab', order(first, 'Cerveza')),
    sendWrite('moveAllItemsAndCloseTab', {
      writeId: randomUUID(),
      organizationId,
      sourceTabId: first,
      targetTabId: second,
      items: [],
    }),
  ];
  // The move closes the first tab and puts its lines behind those of the second, although it names
  // no items itself.
  expect(shown(first)).toBeUndefined();
  expect(shown(second)).toEqual([
    ['Empanada', 1],
    ['Empanada', 2],
    ['Cerveza', 1],
  ]);
  writes.push(sendWrite('recordSaleAndCloseTab', payment(second)));
  expect(shown(second)).toBeUndefined();

  // More than two calls prove that the opening was tried again and not given up.
  await vi.waitFor(() =>
    expect(project.switches.count('/rest/v1/rpc/open_tab')).toBeGreaterThan(2),
  );
  project.switches.clear();
  // Without this the writes would sleep on until their next try, which can be up to 30 seconds
  // away.
  wakeWrites();
  await Promise.all(writes);
  expect(unsent()).toEqual([]);
  expect((await stored(second)).toSorted()).toEqual([
    ['Cerveza', 1],
    ['Empanada', 1],
    ['Empanada', 2],
  ]);
  // The count covers more than this tab, so this test has to run before the others that record a
  // payment.
  expect(await restaurant.count('sales')).toBe(1);
});

test('a renamed tab is renamed at once, and keeps its name when the backend refuses', async () => {
  const tabId = randomUUID();
  const rename = (customerName: string) =>
    sendWrite('updateTab', {
      writeId: randomUUID(),
      tabId,
      organizationId,
      changes: { customerName },
    });
  const name = () => getOpenTabs(organizationId).find(({ id }) => id === tabId)?.customerName;

  void sendWrite('createTab', opening(tabId));
  // The rename is shown while the opening of its tab may still be on its way.
  const renamed = rename('Luis');
  expect(name()).toBe('Luis');
  await renamed;
  expect(name()).toBe('Luis');

  // A name of 10,000 characters is shown at once like any other, but the backend refuses it.
  const refused = rename('L'.repeat(10_000));
  expect(name()).toHaveLength(10_000);
  await expect(refused).rejects.toThrow();
  expect(name()).toBe('Luis');
  // A refused rename is dropped, whereas a refused order stays in the outbox for somebody to
  // decide.
  expect(unsent()).toEqual([]);
});

test('what was waiting when the power went is done after the restart, once', async () => {
  const tabId = randomUUID();
  const add = order(tabId, 'Empanada', 2);
  // Done already when the power went, but the device had not heard of it.
  await sendWrite('createTab', opening(tabId));
  await sendWrite('addItemsToTab', add);
  // Taken after the first order went through. If the replay took the same Empanadas from stock
  // again, the comparison at the end would fail.
  const before = await restaurant.stock('Empanada');
  // The first two are already in the backend, and only the Agua is new. The replay sends all
  // three, and the repeated ones must change nothing.
  const kept: OfflineWrite[] = [
    { kind: 'createTab', variables: opening(tabId) },
    { kind: 'addItemsToTab', variables: add },
    { kind: 'addItemsToTab', variables: order(tabId, 'Agua') },
  ];
  for (const [index, write] of kept.entries()) {
    const id = posOutboxEntryId(write);
    // The index serves as the time, so the entries carry the order in which they were made.
    await addPosOutboxEntry({ ...write, id, slug: project.project.slug, submittedAt: index });
  }
  await closeWindow();

  await replayPosOutbox();
  await allSent();
  expect(await stored(tabId)).toEqual([
    ['Empanada', 2],
    ['Agua', 1],
  ]);
  expect(await restaurant.stock('Empanada')).toEqual(before);
  expect(shown(tabId)).toEqual(await stored(tabId));
});

test('an order that waited while the program was updated is still sent', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  // The groups now demand a choice of two units, so the order is valid only if its selection
  // survives the replay. The promotions are read again below so the device knows this too.
  const [group] = await project.sql<{ id: string }>(
    `update product_promotion_groups set mode = 'choose', required_units = 2 returning id`,
  );
  await queryClient.fetchQuery({ ...promotionsQuery(organizationId), staleTime: 0 });
  const chosen = { productId: restaurant.id('Cerveza'), quantity: 2 };
  const line = {
    itemId: randomUUID(),
    product: restaurant.product('Combo'),
    quantity: 1,
    promotionSelections: [{ groupId: group?.id, lines: [chosen] }],
  };
  // This entry names its line with itemId and promotionSelections, where order() gives an id. The
  // cast gets that form past the types.
  await addPosOutboxEntry({
    kind: 'addItemsToTab',
    variables: { tabId, organizationId, createKitchenTickets: true, items: [line] },
    id: `items:${tabId}:${line.itemId}`,
    slug: project.project.slug,
    submittedAt: 0,
  } as never);
  await closeWindow();

  await replayPosOutbox();
  await allSent();
  expect(await stored(tabId)).toEqual([['Combo', 1]]);
  // The stored line has the id from the entry, and the two chosen units hang on it.
  expect(
    await project.sql(
      `select i.id, c.quantity from tab_items i
       join tab_item_promotion_components c on c.tab_item_id = i.id where i.tab_id = $1`,
      [tabId],
    ),
  ).toEqual([{ id: line.itemId, quantity: 2 }]);
});

test('the power fails after an answer: what was done is in the tabs of the device, once', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  await sendWrite('addItemsToTab', order(tabId, 'Empanada'));
  // The tabs are saved, and the device does not get to forgetting the order.
  const { delete: remove } = IDBObjectStore.prototype;
  // Only the store of the outbox entries fails to delete; the others work as before. The order is
  // thus answered but stays on the device.
  vi.spyOn(IDBObjectStore.prototype, 'delete').mockImplementation(function (this, key) {
    if (this.name === 'entries') throw new Error('No power');
    return remove.call(this, key);
  });
  // Keeps in the query cache whatever the send would remove at its end, as if the power had failed
  // before that.
  const stays = vi.spyOn(queryClient, 'removeQueries').mockReturnValue();
  await sendWrite('addItemsToTab', order(tabId, 'Empanada'));
  stays.mockRestore();

  // With the backend out of reach, the tabs below can come only from what the device saved.
  project.switches.set('/rest/v1/', 'refuse', 'every');
  await closeWindow();
  for (const name of ['tabs', 'recordedWrite']) queryClient.removeQueries({ queryKey: [name] });
  await restorePosQueryCache(queryClient);
  // One Empanada from each order makes 2. Applying the leftover entry on top of the saved tabs
  // would show 3.
  expect(shown(tabId)).toEqual([['Empanada', 2]]);
  await replayPosOutbox();
  expect(shown(tabId)).toEqual([['Empanada', 2]]);
});

test('orders wait for a lost sign-in, and are not taken for those of a closed tab', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  // Ends the session of this client only, so the order has no sign-in to go with.
  await restaurant.client.auth.signOut({ scope: 'local' });
  const waiting = sendWrite('addItemsToTab', order(tabId, 'Empanada'));
  await vi.waitFor(() => expect(unsent()).toHaveLength(1));
  // Gives a wrong refusal time to appear. nameRefusal reads code 42501 on an order as a gone tab,
  // so a lost sign-in must not end there.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(unsent()[0]?.failure).toBeUndefined();
  expect(shown(tabId)).toEqual([['Empanada', 1]]);

  await restaurant.signIn();
  wakeWrites();
  await waiting;
  expect(await stored(tabId)).toEqual([['Empanada', 1]]);
});

test('an order that is stored on no device is marked, and still sent', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  // Keeps the order from being sent at once, so that its mark can be seen.
  project.switches.set('/rest/v1/rpc/add_tab_lines', 'refuse', 'every');
  // Each attempt to store something new on the device fails as if the disk were full. The order
  // then lives in memory alone.
  vi.spyOn(IDBObjectStore.prototype, 'add').mockImplementation(() => {
    throw new DOMException('The disk is full', 'QuotaExceededError');
  });
  const sent = sendWrite('addItemsToTab', order(tabId, 'Agua'));
  await vi.waitFor(() => expect(unsent()).toMatchObject([{ isOnlyInMemory: true }]));
  project.switches.clear();
  wakeWrites();
  await sent;
  expect(await stored(tabId)).toEqual([['Agua', 1]]);
});

test('an order for a tab that was closed elsewhere is kept, and can go to a new one', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  // Goes past the outbox, as another device would, so this one does not know that the tab is
  // closed.
  await tabsService.closeTab(tabId);
  await expect(sendWrite('addItemsToTab', order(tabId, 'Agua'))).rejects.toMatchObject({
    name: 'TAB_GONE',
    message: 'Tab is no longer open',
  });
  const [failed] = unsent();
  expect(failed).toMatchObject({
    failure: { name: 'TAB_GONE' },
    variables: { items: [{ product: { name: 'Agua' } }] },
  });

  const ana = { customerName: 'Ana otra vez', userId: restaurant.waiter.id };
  if (failed?.kind !== 'addItemsToTab') throw new Error('No order is left');
  // Two presses at the same moment must lead to one new tab with one line, which the checks below
  // confirm.
  await Promise.all([orderOnNewTab(failed, ana), orderOnNewTab(failed, ana)]);
  await allSent();
  const [tab, ...others] = getOpenTabs(organizationId).filter(
    ({ customerName }) => customerName === 'Ana otra vez',
  );
  expect(others).toEqual([]);
  expect(await stored(tab?.id ?? '')).toEqual([['Agua', 1]]);
});

test('an order that waits is corrected behind it, once, and leaves to others what is theirs', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  // By another register, while this one is offline.
  await tabItemsService.addProductsToTabBulk(order(tabId, 'Empanada', 2));
  project.switches.set('/rest/v1/rpc/add_tab_lines', 'refuse', 'every');
  void sendWrite('addItemsToTab', order(tabId, 'Empanada', 4));
  void correct(tabId, 1);
  // The screen had 4, since it does not know of the other register's 2, and the correction makes
  // that 1.
  expect(shown(tabId)).toEqual([['Empanada', 1]]);

  project.switches.clear();
  for (const name of ['add_tab_lines', 'change_tab_line']) {
    // Both writes are done but their answers get lost, so both are sent again. Neither may count
    // twice.
    project.switches.set(`/rest/v1/rpc/${name}`, 'drop answer');
  }
  wakeWrites();
  await allSent();
  // The correction from 4 to 1 takes 3 away and does not set the line to 1. The backend has 2 + 4
  // - 3 = 3, so the other register's order stays whole.
  expect(await stored(tabId)).toEqual([['Empanada', 3]]);
  expect(
    await project.sql('select removed_quantity from tab_item_deletions_history where tab_id = $1', [
      tabId,
    ]),
  ).toEqual([{ removed_quantity: 3 }]);

  project.switches.set('/rest/v1/rpc/add_tab_lines', 'refuse', 'every');
  const refused = sendWrite('addItemsToTab', order(tabId, 'Cerveza', 4));
  const correction = correct(tabId, 1, 'Cerveza');
  await tabsService.closeTab(tabId);
  project.switches.clear();
  wakeWrites();
  await expect(refused).rejects.toMatchObject({ name: 'TAB_GONE' });
  await expect(correction).rejects.toMatchObject({ name: 'DISCARDED' });
  // The correction was discarded as a write of its own, but the order that is kept already has its
  // quantity of 1.
  expect(unsent()).toMatchObject([{ variables: { items: [{ quantity: 1 }] } }]);
  // Entries left here would turn up in the unsent writes of the next test.
  await Promise.all(unsent().map(discardUnsentWrite));
});

test('an order that is tried again the moment it is refused is sent', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  const body = JSON.stringify({ code: '22023', message: 'No' });
  project.switches.set('/rest/v1/rpc/add_tab_lines', { status: 400, headers: {}, body });
  // Retries from inside the store's own notification, at the earliest moment a failure can be
  // seen.
  const stop = useOutbox.subscribe(({ entries: [order] }) => {
    if (order?.failure) void retryUnsentWrite(order);
  });
  // The first promise still rejects, even though the retry then gets the order through.
  await expect(sendWrite('addItemsToTab', order(tabId, 'Agua'))).rejects.toThrow('No');
  await allSent().finally(stop);
  expect(await stored(tabId)).toEqual([['Agua', 1]]);
});

test('of two payments of one tab the first stands, and the other is shown until it goes with its tax ticket', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  await sendWrite('recordSaleAndCloseTab', payment(tabId));
  await expect(sendWrite('recordSaleAndCloseTab', payment(tabId))).rejects.toMatchObject({
    name: 'TAB_ALREADY_PAID',
  });
  const [failed] = unsent();
  expect(failed).toMatchObject({ kind: 'recordSaleAndCloseTab', variables: { total: 1000 } });
  if (failed?.kind !== 'recordSaleAndCloseTab') throw new Error('No payment is left');
  // It failed where no tabs are shown, as in the kitchen's window. The register finds it all the same.
  useOutbox.setState({ entries: [] });
  // The list in memory was empty, so the failed payment comes back from the device, with its
  // failure.
  await replayPosOutbox();
  expect(unsent()).toMatchObject([failed]);
  // The ticket needs the sale and waits behind the failed payment. Discarding the payment takes
  // the ticket along, and its promise rejects.
  const ticket = sendWrite('createElectronicTicket', ticketOf(failed.variables.saleId));
  await Promise.all([expect(ticket).rejects.toThrow('discarded'), discardUnsentWrite(failed)]);
  expect(unsent()).toEqual([]);
});

test('a deleted dish leaves the others on the bill, and the payment waits until somebody decided', async () => {
  const [tabId, saleId] = [randomUUID(), randomUUID()];
  await sendWrite('createTab', opening(tabId));
  const [gone] = await project.sql<{ id: string }>(
    `insert into products (organization_id, name, category, price) values ($1, 'Flan', 'Postres', 900)
     returning id`,
    [organizationId],
  );
  // Borrows the data of a product that exists and gives it the id of the deleted one, as a device
  // would have it that has not heard of the deletion.
  const flan = { ...restaurant.product('Agua'), id: gone?.id ?? '', name: 'Flan' };
  await project.sql('delete from products where id = $1', [flan.id]);
  const both = order(tabId, 'Empanada', 2);
  // The deleted dish comes first, so the good line is not saved merely by standing before it.
  both.items.unshift({ id: randomUUID(), product: flan, quantity: 1 });

  const refused = sendWrite('addItemsToTab', both);
  const paid = sendWrite('recordSaleAndCloseTab', payment(tabId, saleId));
  await expect(refused).rejects.toMatchObject({ name: 'LINES_REFUSED', code: '23503' });
  expect(await stored(tabId)).toEqual([['Empanada', 2]]);
  // The entry is cut down to the refused line. The payment stays behind it, because recording it
  // now would leave that line undecided.
  expect(unsent()).toMatchObject([
    { variables: { items: [{ product: { name: 'Flan' } }] }, failure: { code: '23503' } },
    { kind: 'recordSaleAndCloseTab' },
  ]);
  expect(await project.sql('select id from sales where id = $1', [saleId])).toEqual([]);

  const [flanOrder] = unsent();
  // Trying again changes nothing while the product is gone: the failure returns, and the Empanadas
  // are not added twice.
  if (flanOrder) await retryUnsentWrite(flanOrder);
  await vi.waitFor(() => expect(unsent()[0]?.failure).toBeDefined());
  expect(await stored(tabId)).toEqual([['Empanada', 2]]);
  // Once the obstacle is discarded, the waiting payment goes through without being sent anew by
  // the user.
  if (flanOrder) await discardUnsentWrite(flanOrder);
  expect(await paid).toMatchObject({ id: saleId });
});

test('an answer that is lost on the way repeats nothing, and shows nothing twice', async () => {
  const tabId = randomUUID();
  for (const name of ['open_tab', 'add_tab_lines', 'record_sale']) {
    project.switches.set(`/rest/v1/rpc/${name}`, 'drop answer');
  }
  await sendWrite('createTab', opening(tabId));
  await sendWrite('addItemsToTab', order(tabId, 'Empanada'));
  // Three answers in a row are lost, so the order is sent several times before the device learns
  // that it was accepted.
  for (const call of [1, 2, 3]) {
    project.switches.set('/rest/v1/rpc/add_tab_lines', 'drop answer', call);
  }
  let isSettled = false;
  const more = sendWrite('addItemsToTab', order(tabId, 'Empanada', 2));
  void more.finally(() => {
    isSettled = true;
  });
  // Reads the tab again and again while the write is unsettled. The backend may have the order
  // already while the device still holds it: 1 + 2 must show as 3, not as 5.
  do {
    expect(shown(tabId)).toEqual([['Empanada', 3]]);
    // Between two tries it has what the device still sends.
    await refreshOpenTab(organizationId, tabId);
  } while (!isSettled);
  expect(shown(tabId)).toEqual([['Empanada', 3]]);
  expect(await stored(tabId)).toEqual([['Empanada', 3]]);
  const saleId = randomUUID();
  await sendWrite('recordSaleAndCloseTab', payment(tabId, saleId));
  // The answer to the payment was lost too, and the repeated one still leaves a single sale.
  expect(await project.sql('select id from sales where tab_id = $1', [tabId])).toEqual([
    { id: saleId },
  ]);
});

test("on a slow line, a late answer does not take another register's order off the screen", async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  // Keeps the real method, because the spy below replaces it and has to call it.
  const read = tabsService.getOpenTab;
  const held: (() => void)[] = [];
  vi.spyOn(tabsService, 'getOpenTab').mockImplementation(async (ofOrganization, id) => {
    const answer = await read(ofOrganization, id);
    // Holds back the first answer for this tab after it was read, so it describes the tab before
    // the other register's order. Later reads pass.
    if (id === tabId && held.length === 0) await new Promise<void>((end) => held.push(end));
    return answer;
  });
  await vi.waitFor(() => expect(held).toHaveLength(1));
  await tabItemsService.addProductsToTabBulk(order(tabId, 'Agua'));
  scheduleOpenTabRefresh(organizationId, tabId);
  await vi.waitFor(() => expect(shown(tabId)).toEqual([['Agua', 1]]));
  // The old answer arrives now, after the newer one. The pause below gives it time to do harm, and
  // the Agua must still be there.
  held[0]?.();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(shown(tabId)).toEqual([['Agua', 1]]);
});

test.each([
  ['was lost', new TypeError('Failed to fetch')],
  [
    'was that the backend is too busy',
    new PostgrestError({ message: 'Too many requests', details: '', hint: '', code: '' }),
  ],
])("another register's order is read again when its answer %s", async (_, failure) => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  const read = tabsService.getOpenTab;
  let isLost = false;
  // Lets the read reach the backend and then throws away its first answer. Reads of other tabs,
  // and later ones of this tab, are left alone.
  vi.spyOn(tabsService, 'getOpenTab').mockImplementation(async (ofOrganization, id) => {
    const answer = await read(ofOrganization, id);
    if (id !== tabId || isLost) return answer;
    isLost = true;
    throw failure;
  });
  await tabItemsService.addProductsToTabBulk(order(tabId, 'Agua'));
  await vi.waitFor(() => expect(isLost).toBe(true));
  await vi.waitFor(() => {
    // Wakes whatever sleeps until its next try on each round, so the test does not have to sit
    // through the pause.
    wakeWrites();
    expect(shown(tabId)).toEqual([['Agua', 1]]);
  }, 5_000);
});

test('a device that moved to another organization takes no tab off the list of the first', async () => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  const other = { organization: { id: 'other' }, membership: null };
  queryClient.setQueryData(queryKeys.organization('other'), other);
  // The device now stands in the other organization, where each read of a tab answers null.
  useOrganizationStore.setState({ currentOrganizationSlug: 'other' });
  // That one's backend knows no such tab.
  const read = vi.spyOn(tabsService, 'getOpenTab').mockResolvedValue(null);
  scheduleOpenTabRefresh('other', 'last');
  await vi.waitFor(() => expect(read).toHaveBeenCalledWith('other', 'last'));
  useOrganizationStore.getState().clearOrganizationState();
  // An empty array means that the tab is still listed, without lines. If the null had taken it
  // off, this would be undefined.
  expect(shown(tabId)).toEqual([]);
});

test.each([
  'rpc/add_tab_lines',
  // A device that has just signed in has yet to read the catalog.
  'ingredients',
])('an order waits while there is no database behind the gateway: %s', async (path) => {
  const tabId = randomUUID();
  await sendWrite('createTab', opening(tabId));
  // Without the cached ingredients the order has to read them first, so the second case meets the
  // gateway's error before the order itself is sent.
  queryClient.removeQueries({ queryKey: ['ingredients'] });
  // Otherwise the cache itself asks again.
  queryClient.setQueryDefaults(['ingredients'], { retry: false });
  const headers = { 'content-type': 'text/html' };
  project.switches.set(`/rest/v1/${path}`, { status: 502, headers, body: 'Bad Gateway' });
  // The promise resolves despite the 502, so the error was treated as passing and the order was
  // tried again.
  await sendWrite('addItemsToTab', order(tabId, 'Agua'));
  expect(await stored(tabId)).toEqual([['Agua', 1]]);
});
