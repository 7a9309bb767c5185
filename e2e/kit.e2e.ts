import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, inject, test } from 'vitest';
import { accessibilityFaults } from './testing/accessibility';
import { doubleTap } from './testing/thumb';

const TABLET = {
  viewport: { width: 1024, height: 768 },
  hasTouch: true,
  userAgent: 'Mozilla/5.0 (Linux; Android 14; SM-X200) AppleWebKit/537.36 Chrome/130 Safari/537.36',
};

let browser: Browser;
let page: Page;

beforeAll(async () => {
  browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  });
});
afterAll(() => browser.close());
afterEach(() => page.context().close());

async function openGallery(options?: BrowserContextOptions) {
  const context = await browser.newContext({
    locale: 'en-US',
    reducedMotion: 'reduce',
    ...options,
  });
  page = await context.newPage();
  await page.goto(inject('galleryUrl'));
  await page.getByRole('heading', { name: 'The kit' }).waitFor();
}

const button = (name: string) => page.getByRole('button', { name, exact: true });
const dialog = () => page.getByRole('dialog');
const pressOutside = () => page.mouse.click(5, 5);

test.each(['light', 'dark'] as const)('everyone can read and use the kit, %s', async (theme) => {
  await openGallery({ colorScheme: theme });
  expect(await accessibilityFaults(page)).toEqual([]);
  await button('Dialog').click();
  expect(await accessibilityFaults(page)).toEqual([]);
});

test('long names leave the kit as wide as the phone', async () => {
  await openGallery({ viewport: { width: 390, height: 844 } });
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
});

describe('a number field', () => {
  test.each([
    ['a decimal comma is a point', 'Price', ['2,5'], '2.5', '2.5', '2 2.5'],
    ['an unfinished number stays while it is typed', 'Price', ['5.'], '5.', '5', '5'],
    ['letters are refused', 'Price', ['a7b'], '7', '7', '7'],
    ['a number beyond the bounds is pulled back', 'Quantity', ['25'], '25', '10', '2 10'],
    ['an emptied field takes back its number', 'Quantity', ['4', ''], '', '1', '4 1'],
  ])('%s', async (_, name, texts, typed, left, reported) => {
    await openGallery();
    const field = page.getByLabel(name);
    for (const text of texts) {
      await field.press('Control+a');
      await field.press('Delete');
      await field.pressSequentially(text);
    }
    expect(await field.inputValue()).toBe(typed);
    await field.press('Tab');
    expect(await field.inputValue()).toBe(left);
    expect(await page.getByLabel('Reported numbers').textContent()).toBe(reported);
  });

  test('on a tablet a keypad floats over the open sheet, which stays usable', async () => {
    await openGallery(TABLET);
    await button('Sheet').tap();
    const amount = dialog().getByLabel('Amount');
    await amount.tap();
    for (const key of ['9', '0', '0', '0', '0']) await button(key).last().tap();
    await button('Accept').last().tap();
    expect(await amount.inputValue()).toBe('50000');
    await amount.tap();
    await button('7').last().tap();
    await button('Accept').last().tap();
    expect(await amount.inputValue()).toBe('7');
    expect(await dialog().isVisible()).toBe(true);

    // Right after the keypad, a tap would count as its second one.
    await amount.tap({ trial: true });
    await page.touchscreen.tap(50, 400);
    await dialog().waitFor({ state: 'hidden' });
  });
});

describe('what floats over a page', () => {
  test('a dialog closes by its buttons only, and a date is picked above it', async () => {
    await openGallery();
    await button('Dialog').click();
    await pressOutside();
    await page.keyboard.press('Escape');
    await dialog().getByRole('button', { name: 'March 14th, 2025' }).click();
    await page.getByRole('button', { name: 'March 20th, 2025' }).click();
    // The calendar, which has such a button too, may still be closing.
    await dialog().getByRole('button', { name: 'Date: March 20th, 2025', exact: true }).waitFor();
    await dialog().getByRole('button', { name: 'Close' }).click();
    await dialog().waitFor({ state: 'hidden' });
  });

  test('a sheet closes on Escape', async () => {
    await openGallery();
    await button('Sheet').click();
    await page.keyboard.press('Escape');
    await dialog().waitFor({ state: 'hidden' });
  });

  test('a menu stays open after a double tap', async () => {
    await openGallery(TABLET);
    await doubleTap(page, 'Menu', 120);
    await page.getByRole('menuitem', { name: 'Rename' }).click();
    await page.getByRole('menu').waitFor({ state: 'hidden' });
  });

  test('a confirmation waits, closed to every press, until its work is done', async () => {
    await openGallery();
    await button('Confirmation').click();
    const question = page.getByRole('alertdialog');
    await pressOutside();
    await page.keyboard.press('Escape');
    // Looked for from before the press: on a busy machine the work may be done before two questions.
    const isClosed = question
      .filter({ has: page.getByRole('button', { name: 'Closing…', disabled: true }) })
      .filter({ has: page.getByRole('button', { name: 'Not yet', disabled: true }) })
      .waitFor();
    await question.getByRole('button', { name: 'Close the day' }).click();
    await isClosed;
    await question.waitFor({ state: 'hidden' });
    // The keyboard goes on where it was.
    await page.locator('button:focus', { hasText: 'Confirmation' }).waitFor();
  });
});

describe('a combobox of three thousand products', () => {
  const combobox = () => page.getByRole('combobox', { name: 'Product', exact: true });
  const options = () => page.getByRole('option');

  test('is searched and chosen from by keyboard, in its given order', async () => {
    await openGallery();
    await combobox().press('Enter');
    expect(await options().count()).toBeLessThan(40);
    await page.keyboard.type('PRODUCTO 299');
    // Each kind together, in the order in which the products bring them up.
    const found = await options().allTextContents();
    expect(found.slice(0, 7)).toEqual([
      'Producto 299',
      'Producto 2990₡30900',
      'Producto 2993',
      'Producto 2996',
      'Producto 2999',
      'Producto 2991',
      'Producto 2994',
    ]);
    await page.keyboard.press('ArrowDown');
    await page.keyboard.press('Enter');
    expect(await combobox().textContent()).toBe('Producto 2990');

    await combobox().press('Enter');
    await page.keyboard.press('End');
    await page.keyboard.press('Enter');
    expect(await combobox().textContent()).toBe('Producto 2999');
  });

  test('scrolls by the wheel while the page stands still', async () => {
    await openGallery();
    await combobox().click();
    const before = await page.evaluate(() => window.scrollY);
    await options().first().hover();
    await page.mouse.wheel(0, 90_000);
    await page.getByRole('option', { name: 'Producto 2999' }).waitFor();
    expect(await page.evaluate(() => window.scrollY)).toBe(before);
  });
});

test('dates are picked by keyboard, and "today" only turns the page', async () => {
  await openGallery();
  const trigger = page.getByRole('button', { name: /^Date: March/ });
  await trigger.press('Enter');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  expect(await trigger.textContent()).toBe('March 15th, 2025');

  await trigger.click();
  await dialog().getByRole('button', { name: 'Go to today' }).click();
  expect(await dialog().getByRole('grid', { name: 'March 2025' }).count()).toBe(0);
  expect(await trigger.textContent()).toBe('March 15th, 2025');
  await page.keyboard.press('Escape');

  await button('Date: 2025-03').click();
  await dialog().getByRole('button', { name: 'Previous year' }).click();
  await dialog().getByRole('button', { name: 'Jun' }).click();
  expect(await button('Date: 2024-06').isVisible()).toBe(true);
});

test.each([
  ['a content area that scrolls by itself', 'Area', '[data-testid=content-area]'],
  ['the window', 'Window', 'html'],
])(
  'a long list follows %s, loads on, and goes back up for a new search',
  async (_, name, scroller) => {
    await openGallery();
    await page.getByText(`${name} 1`, { exact: true }).scrollIntoViewIfNeeded();
    await expect
      .poll(async () => {
        await page
          .locator(scroller)
          .evaluate((element) => element.scrollTo(0, element.scrollHeight));
        return page.getByText(`${name} 1000`, { exact: true }).isVisible();
      })
      .toBe(true);
    expect(await page.getByText(`${name} 1`, { exact: true }).count()).toBe(0);

    await page.getByRole('heading', { name }).getByRole('button').dispatchEvent('click');
    await page.getByText(`${name} 1`, { exact: true }).waitFor();
  },
);
