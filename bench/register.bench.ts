/*
 * Times the register on a slowed page in a real browser: how soon taps show their result, and how
 * soon the page can be used. One restaurant, one browser and one signed-in `device` serve both
 * tests. The first test orders on 70 tabs and then taps an empty page for comparison. The second
 * reopens the register on that same device, then replaces `device` with a new context to weigh the
 * scripts of a first visit.
 */
import { gzipSync } from 'node:zlib';
import { type BrowserContext, chromium } from 'playwright-core';
import { afterAll, beforeAll, test } from 'vitest';
import { startRestaurant } from '../e2e/testing/start-restaurant';
import { fillRestaurant } from './busy-restaurant';
import { spread } from './measure';
import {
  openSlowPage,
  reopen,
  signedInDevice,
  tapEmptyPage,
  tapUntil,
  WARM_UP,
} from './slow-device';

const TURNS = 70;

const { restaurant, close } = await startRestaurant();
const browser = await chromium.connect(restaurant.browser);
let device: BrowserContext;

beforeAll(async () => {
  await fillRestaurant(restaurant);
  device = await signedInDevice(browser, restaurant);
});
afterAll(close);

const openRegister = (slower?: number) => openSlowPage(device, '/tabs', slower);

const withText = (text: string) => `//*[normalize-space()='${text}']`;

test('ordering', async () => {
  const page = await openRegister();
  const staged: number[] = [];
  const ordered: number[] = [];
  // Each turn needs a tab that has not been ordered on: the new line is recognised as the 21st,
  // and on a used tab it would be there before the tap. The first 10 turns are dropped below,
  // which leaves 60 of 70.
  for (let turn = 1; turn <= TURNS; turn++) {
    await page.getByText(`Mesa ${turn}`, { exact: true }).first().click();
    await page.locator('article li').nth(19).waitFor();
    await page.getByRole('button', { name: 'Add Item' }).click();
    // Named closely: to search the whole page at each frame would hold up what is measured.
    const units = `//h3[normalize-space()='Queued products (1)']`;
    // The tab counts as shown once the products no longer cover it.
    const lines = `//*[@id='root'][not(@aria-hidden)]//article//li[21]`;
    staged.push(await tapUntil(page, '[id^=product-]', units));
    ordered.push(await tapUntil(page, 'button:text("Add to Tab")', lines));
  }
  spread('A tap on a product until its line is staged', staged.slice(WARM_UP));
  spread('"Add to Tab" until the line is on the tab', ordered.slice(WARM_UP));

  // Replaces the register in this page, which stays slowed, so it has to follow the ordering.
  await tapEmptyPage(page, TURNS);
  await page.close();
});

test('opening the register', async () => {
  await reopen(
    'The register on a device that knows it, until it can be used',
    device,
    '/tabs',
    withText('Mesa 1'),
  );

  // On a new device: what is fetched before the tabs are there is what their screen needs.
  device = await browser.newContext({ baseURL: restaurant.url, storageState: restaurant.signedIn });
  const page = await openRegister(1);
  await page.getByText('Mesa 1', { exact: true }).first().waitFor();
  const scripts = await page.evaluate(() => {
    const fetched = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // Without such a request the limit is 0 and no script counts.
    const tabs = fetched.find(({ name }) => name.includes('/rest/v1/tabs'));
    return fetched
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < (tabs?.responseEnd ?? 0))
      .map(({ name }) => name);
  });
  // `fetch` hands over unpacked bodies, so the size does not depend on how the server compresses.
  const sizes = await Promise.all(
    scripts.map(async (url) => gzipSync(await (await fetch(url)).bytes()).length),
  );
  const size = sizes.reduce((sum, bytes) => sum + bytes, 0);
  console.log(`Scripts of the first screen, compressed: ${Math.round(size / 1000)} kB`);
});
