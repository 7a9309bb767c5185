/*
 * Measures the cash page on a day with 600 sales: how long it takes to open from another page, how
 * long the bare request for the sales takes, and how soon a typed count shows its difference. The
 * setup closes the open tabs and inserts the sales directly, so that the total on the page is
 * known and can serve as the sign that it has finished.
 */
import { randomUUID } from 'node:crypto';
import { chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, test } from 'vitest';
import { connectToDemo } from '../e2e/testing/open-day';
import { startRestaurant } from '../e2e/testing/start-restaurant';
import { spread } from './measure';
import {
  keyUntil,
  openSlowPage,
  signedInDevice,
  tapUntil,
  typeOnEmptyPage,
  WARM_UP,
} from './slow-device';

const TURNS = 50;
const SALES = 600;

const { restaurant, close } = await startRestaurant();
const browser = await chromium.connect(restaurant.browser);
afterAll(close);

beforeAll(async () => {
  const { client, user } = await connectToDemo(restaurant);
  // Nothing but the day's own sales is counted, and no question about open tabs stands in the way.
  await client.from('tabs').update({ is_open: false }).eq('is_open', true).throwOnError();
  const { data: methods } = await client.from('payment_methods').select().throwOnError();
  const cash = methods.find((method) => method.default_payment_method_id === 2);
  const organization_id = cash?.organization_id;
  const tabs = Array.from({ length: SALES }, () => ({
    id: randomUUID(),
    organization_id,
    created_by: user?.id,
    customer_name: 'Ana',
    is_open: false,
  }));
  await client.from('tabs').insert(tabs).throwOnError();
  const sales = tabs.map(({ id }) => ({
    organization_id,
    tab_id: id,
    customer_name: 'Ana',
    subtotal: 1000,
    total: 1000,
    payment_methods: [{ methodId: cash?.id, amount: 1000 }],
  }));
  await client.from('sales').insert(sales).throwOnError();
});

/**
 * The 600 sales of 1,000 make up 600,000 of this sum. A change to SALES or to their amounts has to
 * be carried over to this text and to the differences awaited in the test.
 */
const expected = `//section[@aria-label='Cash']//p[.='₡650,000.00']`;

/** Asks once more for the sales that the page has asked for, and for nothing else. */
async function rereadSales(page: Page) {
  // The wait starts before the navigation, since the request could otherwise go out unnoticed.
  const asked = page.waitForRequest(/\/rest\/v1\/sales\?/);
  await page.goto('/cash');
  const request = await asked;
  const { authorization = '', apikey = '' } = await request.allHeaders();
  // Runs inside the given page with the URL and credentials of the page's own request, and counts
  // the parsing of the JSON too.
  return (reader: Page) =>
    reader.evaluate(
      async ([url, headers]) => {
        const start = performance.now();
        await (await fetch(url, { headers })).json();
        return performance.now() - start;
      },
      [request.url(), { authorization, apikey }] as const,
    );
}

test('a day of 600 sales', async () => {
  const device = await signedInDevice(browser, restaurant);
  const read = await rereadSales(await device.newPage());
  const opened: number[] = [];
  const reads: number[] = [];
  for (let turn = 0; turn < 10; turn++) {
    // A new page for each turn, so that nothing the cash page kept in memory helps the next one.
    const office = await openSlowPage(device, '/messages', 1);
    await office.getByRole('heading', { name: 'Messages' }).first().waitFor();
    opened.push(await tapUntil(office, 'a[href="/cash"]', expected));
    reads.push(await read(office));
    await office.close();
  }
  spread('A day of 600 sales, until its cash page shows it', opened);
  spread('Reading the rows of these sales, and nothing else', reads);

  const slow = await openSlowPage(device, '/cash');
  const field = slow.getByLabel('Counted in register');
  await slow.locator(`xpath=${expected}`).waitFor();
  const typed: number[] = [];
  for (let turn = 0; turn < TURNS; turn++) {
    // A digit of 3 against 650,000 leaves -649,997, which ends in 10 - 3 = 7. The digit runs from
    // 1 to 9 and changes each turn, so the text of the turn before can't be mistaken for the new
    // one.
    const digit = 1 + (turn % 9);
    await field.fill('');
    typed.push(await keyUntil(slow, String(digit), `//p[.='-₡649,99${10 - digit}.00']`));
  }
  spread('A typed digit until its difference shows', typed.slice(WARM_UP));
  await typeOnEmptyPage(slow, TURNS);
});
