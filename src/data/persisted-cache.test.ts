/*
 * Follows the query cache through restarts of the program: what a snapshot writes to the device's
 * database, and what a later start reads back. Typically a test fills a client, awaits the
 * snapshot and starts again under the same slug. The database lives in memory and outlasts both
 * module resets and single tests, so every test needs slugs of its own.
 */
import 'fake-indexeddb/auto';
import { dehydrate, type QueryClient } from '@tanstack/react-query';
import { openDB } from 'idb';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { writeCurrentSlug } from '../platform/known-backends';

const DAY = 24 * 60 * 60 * 1000;

let stored: Record<string, string>;
beforeEach(() => {
  stored = {};
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored[key] ?? null,
    setItem: (key: string, value: string) => {
      stored[key] = value;
    },
  });
});
afterEach(() => {
  vi.useRealTimers();
});

/** The program after a start: nothing in memory, and the device's database as it was left. */
async function start(slug: string) {
  // Fresh modules make a new program, or a second window: what module variables held is gone for
  // the new client, while earlier clients keep the instances they came with.
  vi.resetModules();
  writeCurrentSlug(slug);
  const cache = await import('./persisted-cache');
  const { createQueryClient } = await import('./query-client');
  const client = createQueryClient();
  await cache.restorePosQueryCache(client);
  return { client, ...cache };
}

// The date must come back as a Date, since toEqual would refuse a string. The sales do not come
// back at all, and the organization returns without its key.
test('a start brings back the register, its dates too, and no secrets', async () => {
  const first = await start('soda');
  const createdAt = new Date(2026, 0, 2);
  first.client.setQueryData(['tabs', 'o'], [{ id: 't', createdAt }]);
  first.client.setQueryData(['sales', 'o', 'from', 'to'], [{ total: 1 }]);
  first.client.setQueryData(['organization', 'soda'], {
    organization: { name: 'Soda', haciendaApiKey: 'secret' },
    membership: null,
  });
  await first.snapshotPosQueryCache(first.client);

  const second = await start('soda');
  expect(second.client.getQueryData(['tabs', 'o'])).toEqual([{ id: 't', createdAt }]);
  expect(second.client.getQueryData(['sales', 'o', 'from', 'to'])).toBeUndefined();
  expect(second.client.getQueryData(['organization', 'soda'])).toEqual({
    organization: { name: 'Soda' },
    membership: null,
  });
  expect((await start('other')).client.getQueryData(['tabs', 'o'])).toBeUndefined();
});

test('tabs stay for two weeks while nobody looks, a month of sales does not', async () => {
  const first = await start('weeks');
  // React Query drops an unobserved query by a timer that starts with the query. So setTimeout is
  // faked along with Date, and before the two queries are made.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] });
  first.client.setQueryData(['tabs', 'o'], []);
  first.client.setQueryData(['sales', 'o', 'from', 'to'], []);
  vi.advanceTimersByTime(13 * DAY);
  expect(first.client.getQueryData(['tabs', 'o'])).toEqual([]);
  expect(first.client.getQueryData(['sales', 'o', 'from', 'to'])).toBeUndefined();
});

test('after two weeks a copy shows only while there is no connection', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const first = await start('old');
  first.client.setQueryData(['productsForSales', 'o'], ['Casado']);
  await first.snapshotPosQueryCache(first.client);
  vi.setSystemTime(Date.now() + 15 * DAY);
  const { client } = await start('old');
  expect(client.getQueryData(['productsForSales', 'o'])).toBeUndefined();

  // Imported after the last start, so that it is the instance the restored cache works with; one
  // loaded earlier would belong to the first start.
  const { setBackendReachable } = await import('../platform/reachability');
  setBackendReachable(false);
  expect(client.getQueryData(['productsForSales', 'o'])).toEqual(['Casado']);
});

const tab = (id: string, hour: number, total = 0) => ({
  id,
  createdAt: new Date(2026, 0, 2, hour),
  total,
});
type Tabs = ReturnType<typeof tab>[];

/** As after an order: the list as a whole is no newer. */
const change = (client: QueryClient, edit: (tabs: Tabs) => Tabs) =>
  client.setQueryData<Tabs>(['tabs', 'o'], (tabs = []) => edit(tabs), {
    updatedAt: client.getQueryState(['tabs', 'o'])?.dataUpdatedAt,
  });

// When the kitchen saves a at 900, it still holds b at 0 and the paid tab, and knows nothing of c.
// Only its own change may reach the device: writing its whole list would lose c and the 500 on b,
// and bring the paid tab back.
test('one changed tab is saved, and each window leaves the others their newer ones', async () => {
  const register = await start('shared');
  register.client.setQueryData(['tabs', 'o'], [tab('b', 12), tab('a', 11), tab('paid', 10)]);
  await register.snapshotPosQueryCache(register.client);
  const kitchen = await start('shared');

  change(register.client, ([b, a]) => [tab('c', 13), { ...b, total: 500 }, a] as Tabs);
  await register.snapshotPosQueryCache(register.client);
  kitchen.client.setQueryData(['kitchenTickets', 'o'], ['a ticket']);
  change(kitchen.client, (tabs) => tabs.map((t) => (t.id === 'a' ? { ...t, total: 900 } : t)));
  await kitchen.snapshotPosQueryCache(kitchen.client);

  const { client } = await start('shared');
  expect(client.getQueryData(['kitchenTickets', 'o'])).toEqual(['a ticket']);
  expect(client.getQueryData(['tabs', 'o'])).toEqual([
    tab('c', 13),
    tab('b', 12, 500),
    tab('a', 11, 900),
  ]);

  // This window had restored all three tabs and now keeps one, so a and c must leave the copy too.
  client.setQueryData(['tabs', 'o'], [tab('b', 12)]);
  await (await import('./persisted-cache')).snapshotPosQueryCache(client);
  expect((await start('shared')).client.getQueryData(['tabs', 'o'])).toEqual([tab('b', 12)]);
});

// The first save is called with [b, a], then b is paid and the list is [a] again. A second save
// that compared with the copy from before the first, also [a], would find nothing to do and leave
// b open.
test('a tab that is paid while it is being saved is not open after a restart', async () => {
  const { client, snapshotPosQueryCache } = await start('quick');
  client.setQueryData(['tabs', 'o'], [tab('a', 11)]);
  await snapshotPosQueryCache(client);
  change(client, (tabs) => [tab('b', 12), ...tabs]);
  const saving = snapshotPosQueryCache(client);
  change(client, (tabs) => tabs.slice(1));
  await Promise.all([saving, snapshotPosQueryCache(client)]);
  expect((await start('quick')).client.getQueryData(['tabs', 'o'])).toEqual([tab('a', 11)]);
});

test('of two organizations on one device, each has its own copy', async () => {
  const first = await start('norte');
  const open = (slug: string) => {
    first.client.setQueryData(['organization', slug], { organization: { id: `id of ${slug}` } });
    first.client.setQueryData(['paymentMethods', `id of ${slug}`], [slug]);
  };
  open('norte');
  // The slug changes without a restart, so one client holds the data of both organizations and a
  // single snapshot has to keep them apart. The id in the organization entry links a slug to its
  // payment methods.
  writeCurrentSlug('sur');
  open('sur');
  await first.snapshotPosQueryCache(first.client);

  for (const [slug, other] of [
    ['norte', 'sur'],
    ['sur', 'norte'],
  ] as const) {
    const { client } = await start(slug);
    expect(client.getQueryData(['paymentMethods', `id of ${slug}`])).toEqual([slug]);
    expect(client.getQueryData(['paymentMethods', `id of ${other}`])).toBeUndefined();
  }
});

test('a device that is full says so until it has room again', async () => {
  const { client, useDeviceCopy, snapshotPosQueryCache } = await start('full');
  vi.spyOn(console, 'error').mockReturnValue();
  // The write itself throws, yet the snapshot has to resolve. The cache does not change before the
  // second attempt, so the repeat alone must clear the flag.
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('The disk is full', 'QuotaExceededError');
  });
  client.setQueryData(['tabs', 'o'], [tab('a', 11)]);
  await snapshotPosQueryCache(client);
  expect(useDeviceCopy.getState().isOutdated).toBe(true);

  put.mockRestore();
  await snapshotPosQueryCache(client);
  expect(useDeviceCopy.getState().isOutdated).toBe(false);
});

test('the copy of an earlier version, one record for everything, is still read', async () => {
  const { client } = await start('updated');
  client.setQueryData(['tabs', 'o'], [tab('a', 11)]);
  const copy = { timestamp: Date.now(), buster: 'v3', clientState: dehydrate(client) };
  // No upgrade callback is passed, so the store must exist by now. No snapshot was taken under
  // this slug, so the tab can only come from the record put here.
  const device = await openDB('mokara-query-cache', 1);
  await device.put('cache', copy, 'mokara-query-cache:updated');
  device.close();

  expect((await start('updated')).client.getQueryData(['tabs', 'o'])).toEqual([tab('a', 11)]);
});
