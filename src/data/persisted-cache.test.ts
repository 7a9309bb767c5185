import 'fake-indexeddb/auto';
import { dehydrate } from '@tanstack/react-query';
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
  vi.resetModules();
  writeCurrentSlug(slug);
  const cache = await import('./persisted-cache');
  const { createQueryClient } = await import('./query-client');
  const client = createQueryClient();
  await cache.restorePosQueryCache(client);
  return { client, ...cache };
}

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
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] });
  first.client.setQueryData(['tabs', 'o'], []);
  first.client.setQueryData(['sales', 'o', 'from', 'to'], []);
  vi.advanceTimersByTime(13 * DAY);
  expect(first.client.getQueryData(['tabs', 'o'])).toEqual([]);
  expect(first.client.getQueryData(['sales', 'o', 'from', 'to'])).toBeUndefined();
});

test('a snapshot older than two weeks is thrown away', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const first = await start('old');
  first.client.setQueryData(['tabs', 'o'], []);
  await first.snapshotPosQueryCache(first.client);
  vi.setSystemTime(Date.now() + 15 * DAY);
  expect((await start('old')).client.getQueryData(['tabs', 'o'])).toBeUndefined();
});

test('a window that only shows the kitchen leaves the register its newer tabs', async () => {
  const opening = await start('shared');
  opening.client.setQueryData(['tabs', 'o'], ['at noon']);
  await opening.snapshotPosQueryCache(opening.client);
  const register = await start('shared');
  const kitchen = await start('shared');
  register.client.setQueryData(['tabs', 'o'], ['at eight']);
  await register.snapshotPosQueryCache(register.client);
  kitchen.client.setQueryData(['kitchenTickets', 'o'], ['a ticket']);
  await kitchen.snapshotPosQueryCache(kitchen.client);

  const { client } = await start('shared');
  expect(client.getQueryData(['tabs', 'o'])).toEqual(['at eight']);
  expect(client.getQueryData(['kitchenTickets', 'o'])).toEqual(['a ticket']);
});

test('the copy of an earlier version, one record for everything, is still read', async () => {
  const { client } = await start('updated');
  client.setQueryData(['tabs', 'o'], ['left open']);
  const copy = { timestamp: Date.now(), buster: 'v3', clientState: dehydrate(client) };
  const device = await openDB('mokara-query-cache', 1);
  await device.put('cache', copy, 'mokara-query-cache:updated');
  device.close();

  expect((await start('updated')).client.getQueryData(['tabs', 'o'])).toEqual(['left open']);
});
