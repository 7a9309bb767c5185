import { gzipSync } from 'node:zlib';
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, test } from 'vitest';
import { startRestaurant } from '../e2e/testing/start-restaurant';
import { fillRestaurant } from './busy-restaurant';
import { spread } from './measure';

/** The register of a small restaurant is no developer's computer. */
const SLOWER = 4;
const TURNS = 70;
/** Until the browser has translated the program, as it does in the first minutes of an evening. */
const WARM_UP = 10;

const { restaurant, close } = await startRestaurant();
const browser = await chromium.connect(restaurant.browser);
let device: BrowserContext;

beforeAll(async () => {
  await fillRestaurant(restaurant);
  device = await browser.newContext({
    baseURL: restaurant.url,
    locale: 'en-US',
    viewport: { width: 1280, height: 800 },
    storageState: restaurant.signedIn,
  });
});
afterAll(close);

async function openRegister(slower = SLOWER) {
  const page = await device.newPage();
  const devTools = await device.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slower });
  await page.goto('/tabs', { waitUntil: 'commit' });
  return page;
}

/** From the end of a real tap to the end of the frame that shows what it was for. */
async function tapUntil(page: Page, tapped: string, shown: string) {
  await page.evaluate((selector) => {
    const pageWindow = window as typeof window & { shownAfter?: Promise<number> };
    pageWindow.shownAfter = new Promise((resolve) => {
      const onTap = ({ timeStamp }: Event) => {
        const look = () => {
          if (!document.evaluate(selector, document).iterateNext()) {
            requestAnimationFrame(look);
            return;
          }
          const { port1, port2 } = new MessageChannel();
          port1.onmessage = () => resolve(performance.now() - timeStamp);
          port2.postMessage('painted');
        };
        requestAnimationFrame(look);
      };
      window.addEventListener('click', onTap, { capture: true, once: true });
    });
  }, shown);
  // Nobody taps before having looked; and a finger stays for a moment.
  await page.waitForTimeout(300);
  await page.locator(tapped).first().click({ delay: 70 });
  return page.evaluate(
    () => (window as typeof window & { shownAfter?: Promise<number> }).shownAfter ?? 0,
  );
}

const withText = (text: string) => `//*[normalize-space()='${text}']`;

test('ordering', async () => {
  const page = await openRegister();
  const staged: number[] = [];
  const ordered: number[] = [];
  for (let turn = 1; turn <= TURNS; turn++) {
    await page.getByText(`Mesa ${turn}`, { exact: true }).first().click();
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

  // What of it is the machine: this browser does nothing faster.
  await page.setContent('<button onclick="this.after(++this.value)" value="0">Tap</button>');
  const bare: number[] = [];
  for (let turn = 1; turn <= TURNS; turn++) {
    bare.push(await tapUntil(page, 'button', `//body/text()[.='${turn}']`));
  }
  spread('A tap on an empty page until it shows', bare.slice(WARM_UP));
  await page.close();
});

test('opening the register', async () => {
  // The page itself looks, at each frame: asked from outside, it answers when it has time.
  await device.addInitScript((tab) => {
    const look = () => {
      if (document.evaluate(tab, document).iterateNext()) performance.mark('usable');
      else requestAnimationFrame(look);
    };
    look();
  }, withText('Mesa 1'));
  const times: number[] = [];
  for (let turn = 0; turn < 15; turn++) {
    const page = await openRegister();
    await page.getByText('Mesa 1', { exact: true }).first().waitFor();
    times.push(
      await page.evaluate(() => performance.getEntriesByName('usable')[0]?.startTime ?? Infinity),
    );
    // Leaves the page its time to save what it knows.
    await page.waitForTimeout(2_000);
    await page.close();
  }
  spread('The register on a device that knows it, until it can be used', times);

  // On a new device: what is fetched before the tabs are there is what their screen needs.
  device = await browser.newContext({ baseURL: restaurant.url, storageState: restaurant.signedIn });
  const page = await openRegister(1);
  await page.getByText('Mesa 1', { exact: true }).first().waitFor();
  const scripts = await page.evaluate(() => {
    const fetched = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const tabs = fetched.find(({ name }) => name.includes('/rest/v1/tabs'));
    return fetched
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < (tabs?.responseEnd ?? 0))
      .map(({ name }) => name);
  });
  const sizes = await Promise.all(
    scripts.map(async (url) => gzipSync(await (await fetch(url)).bytes()).length),
  );
  const size = sizes.reduce((sum, bytes) => sum + bytes, 0);
  console.log(`Scripts of the first screen, compressed: ${Math.round(size / 1000)} kB`);
});
