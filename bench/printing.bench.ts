/*
 * Measures printing in two ways. The first test follows an order from the tap on a register page
 * to the complete job at a practice printer, then sends the same bytes over TCP for comparison;
 * the second times the building and encoding of receipts against parsing them from JSON. The
 * printer's callback and the test meet in one replaceable resolver, so a job has to be awaited
 * before it is set off.
 */
import { chromium, type Page } from 'playwright-core';
import { afterAll, test } from 'vitest';
import { startPracticePrinter } from '../backend/practice/printer/practice-printer';
import { sendOverTcp } from '../desktop/printing/send-over-tcp';
import { installBridge, setPrinters } from '../e2e/testing/desktop';
import { startRestaurant } from '../e2e/testing/start-restaurant';
import { buildTabCheckTemplate } from '../src/printing/documents/tab-check';
import { encodeEscPos } from '../src/printing/escpos/encode-escpos';
import { compare, spread } from './measure';

const TURNS = 40;
const WARM_UP = 5;

const { restaurant, close } = await startRestaurant();
afterAll(close);

/** Both the page and this process count from here. */
const now = () => performance.timeOrigin + performance.now();

/** When the next job was complete at the printer. */
let onPaper = (_: { at: number; bytes: Uint8Array }) => {};
/**
 * Holds one waiter at a time: a new call replaces the last, and a job that comes when none waits
 * is dropped.
 */
const nextJob = () =>
  new Promise<{ at: number; bytes: Uint8Array }>((resolve) => {
    onPaper = resolve;
  });

async function openRegister(port: number) {
  const browser = await chromium.connect(restaurant.browser);
  const device = await browser.newContext({
    baseURL: restaurant.url,
    locale: 'en-US',
    storageState: restaurant.signedIn,
  });
  const printer = { id: 'kitchen', duties: ['kitchen'], host: '127.0.0.1', port };
  await setPrinters(device, {
    genericEscposPrintersConfig: { enabled: true, printers: [printer] },
  });
  await installBridge(device, 'linux');
  const page = await device.newPage();
  // Listens before going to the page, as the response could otherwise be over before anyone waits
  // for it.
  const organization = page.waitForResponse(/\/rest\/v1\/organizations\?/);
  await page.goto('/tabs');
  await organization;
  return page;
}

async function tapAddToTab(page: Page) {
  await page.evaluate(() => {
    const pageWindow = window as typeof window & { tappedAt?: number };
    // The event's time stamp counts from the page's start, so adding timeOrigin puts it on the
    // same clock as now(). Listening in the capture phase on the window comes ahead of handlers on
    // the button itself, so their work falls within the measured time.
    const onTap = ({ timeStamp }: Event) => {
      pageWindow.tappedAt = performance.timeOrigin + timeStamp;
    };
    window.addEventListener('click', onTap, { capture: true, once: true });
  });
  // The button is held for 70 ms; the click event, and so the time taken, comes at the release.
  await page.getByRole('button', { name: 'Add to Tab' }).click({ delay: 70 });
  return page.evaluate(() => (window as typeof window & { tappedAt?: number }).tappedAt ?? 0);
}

test('an order on its way to the kitchen', async () => {
  const printer = await startPracticePrinter({ onJob: (bytes) => onPaper({ at: now(), bytes }) });
  const page = await openRegister(printer.port);
  await page.getByRole('button', { name: 'New Tab' }).first().click();
  await page.getByLabel('Customer Name').fill('Cocina');
  await page.getByRole('button', { name: 'Create Tab' }).click();

  const printed: number[] = [];
  const plain: number[] = [];
  for (let turn = 0; turn < TURNS; turn++) {
    const catalog = page.getByRole('dialog');
    // In the first turn the catalog is already open from creating the tab.
    if (turn > 0) await page.getByRole('button', { name: 'Add Item' }).click();
    await catalog.getByRole('button', { name: 'Chifrijo' }).first().click();
    // Asked for before the tap, or a quick job could reach the resolver of the turn before and
    // this turn would wait for ever.
    const ticket = nextJob();
    const tappedAt = await tapAddToTab(page);
    const { at, bytes } = await ticket;
    printed.push(at - tappedAt);

    // Only after the ticket has arrived, since its bytes are what is sent and the resolver serves
    // one job at a time.
    const copy = nextJob();
    const sentAt = now();
    await sendOverTcp({ host: '127.0.0.1', port: printer.port, payload: [...bytes] });
    plain.push((await copy).at - sentAt);
    await catalog.waitFor({ state: 'hidden' });
  }
  spread('"Add to Tab" until the kitchen has its ticket', printed.slice(WARM_UP));
  spread('The same bytes, written to the printer', plain.slice(WARM_UP));
  await printer.stop();
});

test('a receipt', async () => {
  const item = { product: { name: 'Casado con pollo' }, quantity: 2, unitPrice: 4500, discount: 0 };
  // 20 items of 2 × 4,500 make the subtotal of 180,000; with 18,000 and 23,400 on top, the total
  // is 221,400.
  const check = {
    id: '00100001010000000042',
    organizationName: 'Soda La Amistad',
    createdAt: new Date(),
    customerName: 'Luis',
    tabId: 'ab3f',
    items: Array(20).fill(item),
    subtotal: 180_000,
    serviceCharge: 18_000,
    ivaCharge: 23_400,
    tip: 0,
    total: 221_400,
  };
  const build = () => buildTabCheckTemplate(check, { paperWidth: 80, currency: 'CRC' });
  const text = JSON.stringify(build().commands);
  // One receipt is too quick to time well, so a hundred make one measurement.
  const hundredTimes = (work: () => unknown) => async () => {
    for (let time = 0; time < 100; time++) work();
  };
  await compare(
    '100 receipts built and encoded, to reading them as JSON',
    hundredTimes(() => encodeEscPos(build())),
    hundredTimes(() => JSON.parse(text)),
    100,
  );
});
