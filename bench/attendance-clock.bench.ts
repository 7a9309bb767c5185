/*
 * Times how long the fourth digit of a PIN takes to close the attendance dialog, and sets this
 * against the time that its requests alone took. Each of 30 turns opens the dialog, enters three
 * digits untimed, then times the last one and sums its requests.
 */
import { chromium } from 'playwright-core';
import { afterAll, test } from 'vitest';
import { DEMO } from '../e2e/testing/demo';
import { startRestaurant } from '../e2e/testing/start-restaurant';
import { compareTimes } from './measure';
import { keyUntil, openSlowPage, signedInDevice, WARM_UP } from './slow-device';

const { restaurant, close } = await startRestaurant();
afterAll(close);

const PIN_REQUESTS = /rest\/v1\/(simple_users\?.*id=eq|attendance_logs$)/;

test('marking with a PIN', async () => {
  const device = await signedInDevice(await chromium.connect(restaurant.browser), restaurant);
  const page = await openSlowPage(device, '/fast-switch', 1);
  const tile = page.getByRole('listitem').filter({ hasText: DEMO.cashier.name });
  const times: { ours: number; plain: number }[] = [];
  for (let turn = 0; turn < 30; turn++) {
    await tile.getByRole('button', { name: 'Mark attendance' }).click();
    await page.getByRole('menuitem', { name: 'Mark attendance' }).click();
    const pin = page.getByLabel('4-digit PIN');
    await pin.fill(DEMO.cashier.pin.slice(0, 3));
    // Drops the entries so far, so that earlier turns and the page's own loading are not counted.
    await page.evaluate(() => performance.clearResourceTimings());
    const ours = await keyUntil(
      page,
      DEMO.cashier.pin.slice(3),
      `//body[not(.//*[@role='dialog'])]`,
    );
    const requests = await page.evaluate(() =>
      performance.getEntriesByType('resource').map(({ name, duration }) => ({ name, duration })),
    );
    // Durations are simply added up: requests of 40 and 25 ms count as 65 even if they overlap,
    // and with no match the sum is 0.
    const plain = requests
      .filter(({ name }) => PIN_REQUESTS.test(name))
      .reduce((sum, { duration }) => sum + duration, 0);
    times.push({ ours, plain });
  }
  compareTimes('The fourth digit until the mark is made, to its requests', times.slice(WARM_UP));
});
