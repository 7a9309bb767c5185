import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { expect, inject, onTestFinished } from 'vitest';

export const TABLET = { viewport: { width: 1280, height: 800 }, hasTouch: true };
export const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

let browser: Promise<Browser> | undefined;

/** Opens a page of the program on a device of its own, which is gone after the test. */
export async function openPage(path: string, options: BrowserContextOptions = {}): Promise<Page> {
  const { url, browser: endpoint, signedOut } = inject('restaurant');
  browser ??= chromium.connect(endpoint);
  const context = await (await browser).newContext({
    baseURL: url,
    locale: 'en-US',
    viewport: TABLET.viewport,
    serviceWorkers: 'block',
    storageState: signedOut,
    ...options,
  });
  context.setDefaultTimeout(20_000);
  const page = await context.newPage();
  const crashes: string[] = [];
  page.on('pageerror', (error) => crashes.push(String(error.stack)));
  onTestFinished(async ({ task }) => {
    if (task.result?.state === 'fail') await keepPicture(page, task.name);
    // A request that a test holds back may still wait.
    if (!page.isClosed()) await page.unrouteAll({ behavior: 'ignoreErrors' });
    await context.unrouteAll({ behavior: 'ignoreErrors' });
    await context.close();
    expect(crashes).toEqual([]);
  });
  await page.goto(path);
  return page;
}

async function keepPicture(page: Page, test: string) {
  const path = join(tmpdir(), `mokara-${test.replace(/\W+/g, '-')}-${Date.now()}.png`);
  await page.screenshot({ path });
  console.log(`The page when "${test}" failed: ${path}`);
}

/** Signed in as the demo's admin, like every device that was used yesterday. */
export const openSignedIn = (path: string, options?: BrowserContextOptions) =>
  openPage(path, { storageState: inject('restaurant').signedIn, ...options });

export const openRegister = (options?: BrowserContextOptions) => openSignedIn('/tabs', options);

/** Sets the clocks of the page and, as far as the page can tell, of its backend. */
export async function travelTo(page: Page, time: Date) {
  const hideDates = () => {
    const read = Headers.prototype.get;
    Headers.prototype.get = function (name) {
      return name === 'date' ? null : read.call(this, name);
    };
  };
  await page.addInitScript(hideDates);
  // The page that is open may still hear answers, and keep their time for the next one.
  await page.evaluate(hideDates);
  await page.clock.setSystemTime(time);
}

/**
 * Journeys close their pages before the ticket of a sale is issued. Every other register then names that
 * sale among what was not recorded, where a journey looks for something of its own.
 */
export const hideMissingDocuments = (page: Page) =>
  page.context().route(/\/sales\?.*document_due_at=lt/, (route) =>
    route.fulfill({
      json: [],
      headers: {
        'access-control-allow-origin': '*',
        'access-control-expose-headers': 'content-range',
        'content-range': '*/0',
      },
    }),
  );
