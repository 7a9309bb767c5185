/*
 * Measures the product page with 800 products: how long a typed letter takes until the count of
 * found products appears, and how long the page takes to open on a device that knows them. The
 * restaurant is filled once and one signed-in device serves both tests, so the second finds a
 * device that has already shown the page.
 */
import { type BrowserContext, chromium } from 'playwright-core';
import { afterAll, beforeAll, test } from 'vitest';
import { startRestaurant } from '../e2e/testing/start-restaurant';
import { fillRestaurant } from './busy-restaurant';
import { spread } from './measure';
import {
  keyUntil,
  openSlowPage,
  reopen,
  signedInDevice,
  typeOnEmptyPage,
  WARM_UP,
} from './slow-device';

const TURNS = 50;

const { restaurant, close } = await startRestaurant();
let device: BrowserContext;

beforeAll(async () => {
  await fillRestaurant(restaurant);
  const browser = await chromium.connect(restaurant.browser);
  device = await signedInDevice(browser, restaurant);
});
afterAll(close);

test('searching 800 products', async () => {
  const page = await openSlowPage(device, '/products');
  const search = page.getByPlaceholder('Search Products');
  // Named closely: to search the whole page at each frame would hold up what is measured.
  const shown = `id('show-disabled-products')/../..//output[starts-with(.,'Found')]`;
  const times: number[] = [];
  for (let turn = 1; turn <= TURNS; turn++) {
    await search.fill('');
    // Until the old count is gone, it would end the next timing at once.
    await page.getByText('Found').waitFor({ state: 'hidden' });
    // Each letter brings up other cards.
    const letter = 'pcasem'.charAt(turn % 6);
    // Turn 1 types c and turn 6 types p; no letter comes twice in a row.
    times.push(await keyUntil(page, letter, shown));
  }
  spread('A letter in the search until the products show it', times.slice(WARM_UP));
  await typeOnEmptyPage(page, TURNS);
  await page.close();
});

test('opening the products', async () => {
  await reopen(
    'The products on a device that knows them, until they can be used',
    device,
    '/products',
    `//*[@id='products-grid']//article`,
  );
});
