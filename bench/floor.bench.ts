/*
 * Measures the floor plan with 60 tables and the kitchen board with 80 tickets: taps until the
 * screen answers, a dragged table, and a change made by another client. Both tests share one
 * restaurant and one device, and find their tables and tickets by the numbering that the seeding
 * gives them.
 */
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, test } from 'vitest';
import { startRestaurant } from '../e2e/testing/start-restaurant';
import { seatGuests } from './busy-restaurant';
import { delay, spread } from './measure';
import { openSlowPage, signedInDevice, tapEmptyPage, tapUntil, WARM_UP } from './slow-device';

const TURNS = 50;

const { restaurant, close } = await startRestaurant();
const browser = await chromium.connect(restaurant.browser);
let device: BrowserContext;
let guests: Awaited<ReturnType<typeof seatGuests>>;

beforeAll(async () => {
  guests = await seatGuests(restaurant);
  device = await signedInDevice(browser, restaurant);
});
afterAll(close);

test('60 tables', async () => {
  const page = await openSlowPage(device, '/tabs');
  await page.getByRole('radio', { name: 'Tables' }).click();
  await page.locator('[data-table-id]').nth(59).waitFor();
  const taps: number[] = [];
  for (let turn = 1; turn <= TURNS; turn++) {
    // Drawn ahead, it is still hidden.
    const shown = "//*[@role='dialog'][@aria-hidden='false']";
    // Turn 7 taps table 107 and waits for a line of Mesa 7, which the seeding put there. Naming
    // the tab keeps another one's bill from ending the timing.
    const bill = `${shown}//article[@aria-label='Mesa ${turn}']//li`;
    taps.push(await tapUntil(page, `button:has(span:text-is("${100 + turn}"))`, bill));
    await page.getByRole('button', { name: 'Close' }).click();
  }
  spread('A tap on a table until its tab shows', taps.slice(WARM_UP));

  await page.getByRole('button', { name: 'Locked' }).click();
  spread('A dragged table, until the frame that shows it', await drag(page));
  await tapEmptyPage(page, TURNS);
  await page.close();
});

/** How long each step of the grid takes to be drawn. */
async function drag(page: Page) {
  await page.evaluate(() => {
    // Kept on the window, as a later evaluate has to read what this one collects.
    const pageWindow = window as typeof window & { steps?: number[] };
    const steps: number[] = [];
    pageWindow.steps = steps;
    // An animation frame's callback runs before that frame is painted; the message posted from it
    // is handled in a later task, which is about when the frame is out. Event time stamps and
    // performance.now() count from the same origin, so they can be subtracted.
    window.addEventListener('pointermove', ({ timeStamp }) =>
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => steps.push(performance.now() - timeStamp);
        port2.postMessage('painted');
      }),
    );
  });
  await page.locator('[data-table-id]').first().hover();
  await page.mouse.down();
  for (let step = 1; step <= 100; step++) {
    await page.mouse.move(60 + step * 10, 160 + step * 4);
    // The pause lets the moves fall into different frames instead of being merged into one.
    await page.waitForTimeout(20);
  }
  await page.mouse.up();
  return page.evaluate(() => (window as typeof window & { steps?: number[] }).steps ?? []);
}

test('80 tickets', async () => {
  const page = await openSlowPage(device, '/kitchen');
  await page.locator('li:has(h2)').nth(79).waitFor();
  const started: number[] = [];
  // Named by its place: to search the whole board at each frame would hold up what is measured.
  const names = await page.getByRole('heading', { level: 2 }).allTextContents();
  // XPath counts from 1 and indexOf from 0, so the first heading is li[1]. A name that isn't found
  // gives li[0], which matches nothing. The places are read once, so cards must keep theirs while
  // their status changes.
  const card = (turn: number) => `//main/div/ul/li[${names.indexOf(`Mesa ${turn}`) + 1}]`;
  for (let turn = 1; turn <= TURNS; turn++) {
    const button = `xpath=${card(turn)}//button[.='Start']`;
    await page.locator(button).scrollIntoViewIfNeeded();
    started.push(await tapUntil(page, button, `${card(turn)}//button[.='Mark ready']`));
  }
  spread('A tap on a ticket until the board shows it', started.slice(WARM_UP));

  let next = TURNS;
  await delay(
    'A ticket that another display changed, until this one shows it',
    async () => {
      // The first 50 tickets are started by now. tickets[50] belongs to Mesa 51, and since next is
      // raised before the wait, card(51) looks at the same ticket. 20 turns reach Mesa 70 of 80.
      const { id = '' } = guests.tickets[next] ?? {};
      next += 1;
      await guests.client
        .rpc('set_kitchen_ticket_status', { p_ticket_id: id, p_status: 'preparing' })
        .throwOnError();
      await page.locator(`xpath=${card(next)}//button[.='Mark ready']`).waitFor();
    },
    20,
  );
  await tapEmptyPage(page, TURNS);
  await page.close();
});
