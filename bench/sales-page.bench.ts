/*
 * Times what a person waits for on the sales page with a month of 9,000 sales, and sets each time
 * against how long the browser took to receive the rows. The setup writes the sales in batches.
 * Each turn then signs in on a new device, taps through the views and downloads a workbook and a
 * PDF. Marks left on the page's `window` carry the moment of the first tap and the longest task
 * from the page back to the test. The times are gathered by name and compared turn by turn at the
 * end.
 */
import { randomUUID } from 'node:crypto';
import { chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, test } from 'vitest';
import { startRestaurant } from '../e2e/testing/start-restaurant';
import { fillRestaurant } from './busy-restaurant';
import { compareTimes } from './measure';
import { openSlowPage, signedInDevice, tapUntil } from './slow-device';

const TURNS = 3;
const SALES = 9000;

const FIGURES = "//h2[.='Sales Trend']";
const LIST = "//h2[starts-with(., 'Sales for')]";
const HOURS = "//h2[.='Sales by hour']";

const { restaurant, close } = await startRestaurant();
const browser = await chromium.connect(restaurant.browser);
afterAll(close);

/** A busy month, all of it sold on its first day: which days they were is all the same here. */
beforeAll(async () => {
  const { client, organization_id } = await fillRestaurant(restaurant);
  const { data: products } = await client.from('products').select().limit(40).throwOnError();
  const { data: methods } = await client.from('payment_methods').select().throwOnError();
  const { data: user } = await client.auth.getUser();
  const start = new Date();
  start.setDate(1);
  start.setHours(12, 0, 0, 0);
  // Eighteen batches of 500 keep each request small: `first` runs from 0 to 8500.
  for (let first = 0; first < SALES; first += 500) {
    // The ids are made here, so that the lines and sales can name their tab without reading it
    // back.
    const tabs = Array.from({ length: 500 }, (_, index) => ({
      id: randomUUID(),
      organization_id,
      customer_name: `Mesa ${first + index}`,
      created_by: user.user?.id ?? '',
      is_open: false,
    }));
    await client.from('tabs').insert(tabs).throwOnError();
    const lines = tabs.flatMap(({ id: tab_id }, sale) =>
      Array.from({ length: 8 }, (_, line) => {
        // Neighbouring sales start one product further on and wrap around: with 40 products, sale
        // 39 takes product 39 and then products 0 to 6.
        const product = products[(sale + line) % products.length];
        return {
          tab_id,
          organization_id,
          product_id: product?.id,
          product_name: product?.name ?? '',
          product_category: product?.category ?? '',
          category_id: product?.category_id,
          quantity: 1,
          unit_price: 1000,
        };
      }),
    );
    await client.from('tab_items').insert(lines).throwOnError();
    // The total matches the 8 lines at 1000. Sales lie one second apart from noon, so the last,
    // 8,999 seconds later, is at 14:29:59 and still on the same day.
    const sales = tabs.map(({ id: tab_id, customer_name }, index) => ({
      tab_id,
      organization_id,
      customer_name,
      subtotal: 8000,
      total: 8000,
      payment_methods: [{ methodId: methods[index % methods.length]?.id, amount: 8000 }],
      sold_by_name: `Mesero ${index % 12}`,
      sale_date: new Date(start.getTime() + (first + index) * 1000).toISOString(),
    }));
    await client.from('sales').insert(sales).throwOnError();
  }
}, 300_000);

/** When the last of the rows had arrived, counted from the first question for them. */
const readingTime = (page: Page) =>
  page.evaluate(() => {
    const reads = performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.includes('/rest/v1/sales?')) as PerformanceResourceTiming[];
    // Questions for sales from before the tap on the range are left out. Both clocks count from
    // the start of the page's load: a last row at 5200 after a tap at 3000 gives 2200.
    const month = reads.filter(({ startTime }) => startTime > (window.pressedAt ?? 0));
    return Math.max(...month.map((read) => read.responseEnd)) - (window.pressedAt ?? 0);
  });

declare global {
  interface Window {
    pressedAt?: number;
    /** The longest time in which the page answered nobody. */
    longestTask?: number;
  }
}

/**
 * Has to run before the work it watches, since the observer is told of later tasks only. The
 * browser reports tasks from 50 ms on, so 0 means that none was that long.
 */
const watchTasks = (page: Page) =>
  page.evaluate(() => {
    window.longestTask = 0;
    new PerformanceObserver((list) => {
      const longest = Math.max(...list.getEntries().map(({ duration }) => duration));
      window.longestTask = Math.max(window.longestTask ?? 0, longest);
    }).observe({ type: 'longtask' });
  });

async function timeOfDownload(page: Page) {
  // Listening starts before the click, or a quick download could be missed.
  const file = page.waitForEvent('download', { timeout: 120_000 });
  const started = performance.now();
  await page.getByRole('button', { name: 'Download Report' }).click();
  await file;
  return performance.now() - started;
}

test('a month on the sales page', async () => {
  const times: Record<string, number[]> = {};
  const reading: number[] = [];
  // Appends, so that the place in each list is the turn, as it is in `reading`.
  const note = (name: string, time: number) => {
    times[name] = [...(times[name] ?? []), time];
  };
  for (let turn = 0; turn < TURNS; turn++) {
    // A device that read the month before would show it at once.
    const device = await signedInDevice(browser, restaurant);
    const page = await openSlowPage(device, '/sales');
    page.setDefaultTimeout(120_000);
    const range = page.getByRole('radio', { name: 'Range' });
    await range.waitFor();
    // Set up before the range is tapped. It hears the first click alone, so later taps do not move
    // the mark that `readingTime` counts from.
    await page.evaluate(() => {
      const remember = () => {
        window.pressedAt = performance.now();
      };
      window.addEventListener('click', remember, { capture: true, once: true });
    });
    note('Its first figures', await tapUntil(page, 'role=radio[name="Range"]', FIGURES));
    reading.push(await readingTime(page));
    note('Its list', await tapUntil(page, 'role=radio[name="Sales Report"]', LIST));
    await watchTasks(page);
    note('Its workbook', await timeOfDownload(page));
    note(
      'The longest wait while it is written',
      await page.evaluate(() => window.longestTask ?? 0),
    );
    // The button of this menu bears the name of the report on show, so it is looked for under
    // another name after each choice.
    await page.getByRole('button', { name: 'General Report' }).click();
    note('Its hours', await tapUntil(page, 'role=menuitem[name="Hourly Report"]', HOURS));
    await page.getByRole('button', { name: 'Hourly Report' }).click();
    await page.getByRole('menuitem', { name: 'Categories Report' }).click();
    note('Its PDF', await timeOfDownload(page));
    await device.close();
  }
  for (const [name, each] of Object.entries(times)) {
    // Each time is paired with the reading of its own turn, so a slow turn is weighed against its
    // own rows.
    compareTimes(
      `A month of sales: ${name.toLowerCase()}, to reading its rows`,
      each.map((ours, turn) => ({ ours, plain: reading[turn] ?? 0 })),
    );
  }
}, 600_000);
