/*
 * Checks the sales page against one made-up night, 90 days back. Four sales are written straight
 * to the database before the tests; openThatEvening then sets a page's clock to that night and
 * waits for its total. The three sales before three o'clock make 30,000 + 12,000 + 40,000 =
 * 82,000, which is also the sign that the page is ready. Failures and slow answers are staged
 * inside a single page, so the shared rows stay as they are.
 */
import { randomUUID } from 'node:crypto';
import { readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { set, subDays } from 'date-fns';
import type { Page } from 'playwright-core';
import { readSheet } from 'read-excel-file/node';
import { beforeAll, expect, onTestFinished, test } from 'vitest';
import { press, typePin } from './testing/cashier';
import { DEMO } from './testing/demo';
import { isInSight } from './testing/in-sight';
import { openSignedIn, PHONE, TABLET, travelTo } from './testing/open';
import { connectToDemo } from './testing/open-day';

/** Long before the sales that the demo starts with, and those of other journeys. */
const evening = set(subDays(new Date(), 90), {
  hours: 20,
  minutes: 0,
  seconds: 0,
  milliseconds: 0,
});
/**
 * Counted from 20:00: 1 gives 21:00, 6.5 gives 02:30 and 9 gives 05:00 the next morning.
 */
const after = (hours: number) => new Date(evening.getTime() + hours * 3_600_000);

beforeAll(async () => {
  const { client } = await connectToDemo();
  const { data: methods } = await client.from('payment_methods').select().throwOnError();
  const { data: products } = await client.from('products').select().limit(2).throwOnError();
  const { data: auth } = await client.auth.getUser();
  const kind = (id: number) => methods.find((each) => each.default_payment_method_id === id)?.id;
  // The tab comes first because its id goes into the dish and the sale. One dish of quantity 1 at
  // the full total keeps line, subtotal and sale in agreement. Yuliana sells the first product,
  // Esteban the second.
  const sell = async (name: string, seller: string, date: Date, total: number, tip = 0) => {
    const organization_id = products[0]?.organization_id ?? '';
    const tab = { organization_id, customer_name: name, created_by: auth.user?.id, is_open: false };
    const { data } = await client.from('tabs').insert(tab).select().single().throwOnError();
    const line = { organization_id, tab_id: data.id, quantity: 1, unit_price: total };
    const dish = products[seller === 'Yuliana' ? 0 : 1];
    await client
      .from('tab_items')
      .insert({
        ...line,
        product_id: dish?.id,
        product_name: dish?.name ?? '',
        product_category: dish?.category ?? '',
      })
      .throwOnError();
    await client
      .from('sales')
      .insert({
        organization_id,
        tab_id: data.id,
        customer_name: name,
        subtotal: total,
        total,
        tip,
        payment_methods: [{ methodId: kind(2), amount: total }],
        sold_by_name: seller,
        sale_date: date.toISOString(),
      })
      .throwOnError();
  };
  await sell('Cumpleaños', 'Yuliana', evening, 30_000, 1500);
  await sell('Los últimos', 'Yuliana', after(6.5), 12_000, 500);
  await sell('Mesa 9', 'Esteban', after(1), 40_000);
  // Were it counted, Esteban would lead with 139,000 and the night would come to 181,000.
  await sell('El desayuno', 'Esteban', after(9), 99_000);
});

/** The sales page, as it was that evening. */
async function openThatEvening(options?: Parameters<typeof openSignedIn>[1]) {
  // The clock is changed after signing in, and the reload makes the page start over with the new
  // time.
  const page = await openSignedIn('/sales', options);
  await travelTo(page, evening);
  await page.reload();
  await page.getByText('₡82,000.00').first().waitFor();
  return page;
}

async function download(page: Page) {
  // Waiting begins before the click, so a quick download is not missed. A random name keeps the
  // reports of parallel tests apart, and the file is removed when the test ends, which ties this
  // helper to a running test.
  const file = page.waitForEvent('download');
  await press(page, 'Download Report');
  const path = join(tmpdir(), `${randomUUID()}.xlsx`);
  await (await file).saveAs(path);
  onTestFinished(() => rm(path));
  return readFile(path);
}

test('the owner sees what the night earned until three, who sold it, and who got the tips', async () => {
  const page = await openThatEvening();
  const sellers = page.getByRole('region', { name: 'Top Sellers' }).getByRole('row');
  // Row 0 holds the headings. Yuliana leads with 30,000 + 12,000, just ahead of Esteban's 40,000.
  expect(await sellers.nth(1).textContent()).toMatch(/Yuliana.*42,000/);

  await press(page, /^Tip/);
  const tips = page.getByRole('dialog', { name: 'Tips Report' });
  // Two sales with a tip, 1,500 + 500.
  await tips.getByRole('row', { name: 'Yuliana 2 ₡2,000.00' }).waitFor();
  await tips.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('radio', { name: 'Sales Report' }).click();
  await page.getByLabel('Sold By').click();
  await page.getByRole('option', { name: 'Yuliana' }).click();
  // Once the other seller's sale has gone, the filter is at work and the file can be made.
  await page.getByText('Mesa 9').waitFor({ state: 'hidden' });
  await page.getByText('Los últimos').waitFor();
  const summary = await readSheet(await download(page));
  // 2000 is the tips and 42,000 the sales of Yuliana alone; without the filter the sales would
  // come to 82,000.
  expect(summary.at(-1)).toEqual(['TOTAL', 0, 0, 2000, 0, 42_000, 42_000]);
});

test('the headings of a long table stay in sight', async () => {
  const page = await openThatEvening();
  await page.getByRole('radio', { name: 'Sales Report' }).click();
  await press(page, 'General Report');
  await page.getByRole('menuitem', { name: 'Hourly Report' }).click();
  await page.getByRole('row').last().scrollIntoViewIfNeeded();
  expect(await isInSight(page.getByRole('columnheader', { name: 'Average ticket' }))).toBe(true);
});

test('whoever does not want to wait for a month goes back to the day', async () => {
  const page = await openThatEvening();
  // The handler neither answers nor passes the request on, so it stays pending. The day must come
  // back from what the page already holds, as a new read of sales would hang too.
  await page.route('**/sales?*', () => undefined);
  await page.getByRole('radio', { name: 'Range' }).click();
  await page.getByText('Loading...').waitFor();
  await page.getByRole('radio', { name: 'Single' }).click();
  await page.getByText('₡82,000.00').first().waitFor();
});

test('a report that could not be read is no evening without sales', async () => {
  const page = await openThatEvening(PHONE);
  await page.route('**/sales?*', (route) =>
    route.fulfill({ status: 403, json: { code: '42501', message: 'permission denied' } }),
  );
  await page.getByRole('radio', { name: 'Range' }).click();
  await page.getByRole('alert').getByText('An unexpected error occurred').waitFor();
  expect(await page.getByText('₡0.00').count()).toBe(0);
  await page.unroute('**/sales?*');
  await press(page, 'Retry');
  await page.getByText('₡82,000.00').first().waitFor();
});

test.each([DEMO.cashier, DEMO.manager])(
  'where the owner keeps the total to herself, a $role still sees who got the tips',
  async (person) => {
    const page = await openSignedIn('/tabs', TABLET);
    const { client } = await connectToDemo();
    const { data } = await client.from('organizations').select().single().throwOnError();
    // This page alone gets the changed setting; the stored organization stays as it is for other
    // tests. Object() turns missing settings into an empty object that can be spread.
    const settings = { ...Object(data.settings), allowSalesSummaryVisualization: false };
    await page.route('**/rest/v1/organizations?*', (route) =>
      route.fulfill({ json: { ...data, settings } }),
    );
    await page.reload();
    await page.getByRole('link', { name: 'Switch user' }).click();
    await press(page, person.name);
    await typePin(page, person.pin);
    await page.waitForURL('**/tabs');
    await travelTo(page, evening);
    await page.goto('/sales');
    await page.getByRole('button', { name: /^Tip/ }).waitFor();
    await page.getByRole('heading', { name: 'Top Sellers' }).waitFor();
    expect(await page.getByText('Total for Selected Dates').count()).toBe(1);
    expect(await page.getByText('Payment Method Breakdown').count()).toBe(0);
  },
);
