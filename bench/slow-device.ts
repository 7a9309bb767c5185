import type { Browser, BrowserContext, Page } from 'playwright-core';
import type { Restaurant } from '../e2e/testing/start-restaurant';
import { spread } from './measure';

/** The register of a small restaurant is no developer's computer. */
const SLOWER = 4;

/** Until the browser has translated the program, as it does in the first minutes of an evening. */
export const WARM_UP = 10;

/** Where the demo's admin signed in yesterday. */
export const signedInDevice = (browser: Browser, { url, signedIn }: Restaurant) =>
  browser.newContext({
    baseURL: url,
    locale: 'en-US',
    viewport: { width: 1280, height: 800 },
    storageState: signedIn,
  });

export async function openSlowPage(device: BrowserContext, path: string, slower = SLOWER) {
  const page = await device.newPage();
  const devTools = await device.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slower });
  await page.goto(path, { waitUntil: 'commit' });
  return page;
}

/** From what a person does to the end of the frame that shows what it was for. */
async function timeUntil(
  page: Page,
  event: 'click' | 'keydown',
  shown: string,
  act: () => Promise<void>,
) {
  await page.evaluate(
    ([name, selector]) => {
      const pageWindow = window as typeof window & { shownAfter?: Promise<number> };
      pageWindow.shownAfter = new Promise((resolve) => {
        const onEvent = ({ timeStamp }: Event) => {
          const look = () => {
            const { port1, port2 } = new MessageChannel();
            port1.onmessage = () => {
              // Looked for after the frame, so that the search is not counted.
              const time = performance.now() - timeStamp;
              if (document.evaluate(selector, document).iterateNext()) resolve(time);
              else requestAnimationFrame(look);
            };
            port2.postMessage('painted');
          };
          requestAnimationFrame(look);
        };
        window.addEventListener(name, onEvent, { capture: true, once: true });
      });
    },
    [event, shown] as const,
  );
  // Nobody acts before having looked.
  await page.waitForTimeout(300);
  await act();
  return page.evaluate(
    () => (window as typeof window & { shownAfter?: Promise<number> }).shownAfter ?? 0,
  );
}

/**
 * Counted from the end of the tap: a finger stays for a moment. Not by `click`, which would ask the
 * page what lies under the finger while it answers the tap, and be counted as its work.
 */
export const tapUntil = (page: Page, tapped: string, shown: string) =>
  timeUntil(page, 'click', shown, async () => {
    await page.locator(tapped).first().hover();
    await page.mouse.down();
    await page.waitForTimeout(70);
    await page.mouse.up();
  });

/** Let go after a moment, as by a finger: let go at once, that too would be counted as the answer. */
export const keyUntil = (page: Page, key: string, shown: string) =>
  timeUntil(page, 'keydown', shown, () => page.keyboard.press(key, { delay: 70 }));

/** How much of such a time is the machine's own: no page answers faster in this browser. */
export async function tapEmptyPage(page: Page, turns: number) {
  await page.setContent('<button onclick="this.after(++this.value)" value="0">Tap</button>');
  const times: number[] = [];
  for (let turn = 1; turn <= turns; turn++) {
    times.push(await tapUntil(page, 'button', `//body/text()[.='${turn}']`));
  }
  spread('A tap on an empty page until it shows', times.slice(WARM_UP));
}

/** The same for what is typed. */
export async function typeOnEmptyPage(page: Page, turns: number) {
  await page.setContent('<input autofocus oninput="this.nextSibling.data = this.value.length"> ');
  await page.locator('input').focus();
  const times: number[] = [];
  for (let turn = 1; turn <= turns; turn++) {
    times.push(await keyUntil(page, 'a', `//body/text()[.='${turn}']`));
  }
  spread('A letter on an empty page until it shows', times.slice(WARM_UP));
}

/** Opens a page again and again, each time until something is shown on it. */
export async function reopen(name: string, device: BrowserContext, path: string, shown: string) {
  // The page itself looks, at each frame: asked from outside, it answers when it has time.
  await device.addInitScript((selector) => {
    const look = () => {
      if (document.evaluate(selector, document).iterateNext()) performance.mark('usable');
      else requestAnimationFrame(look);
    };
    look();
  }, shown);
  const times: number[] = [];
  for (let turn = 0; turn < 15; turn++) {
    const page = await openSlowPage(device, path);
    await page.locator(`xpath=${shown}`).first().waitFor();
    times.push(
      await page.evaluate(() => performance.getEntriesByName('usable')[0]?.startTime ?? Infinity),
    );
    // Leaves the page its time to save what it knows.
    await page.waitForTimeout(2_000);
    await page.close();
  }
  spread(name, times);
}
