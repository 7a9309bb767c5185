import type { Page } from 'playwright-core';
import { beforeAll, expect, test } from 'vitest';
import { order, press, row } from './testing/cashier';
import { openRegister, openSignedIn, PHONE, TABLET } from './testing/open';
import { openDay } from './testing/open-day';

beforeAll(openDay);

const table = (page: Page, name: string | RegExp) =>
  page.getByRole('listitem').getByRole('button', { name }).first();

async function openFloor(options = {}) {
  const page = await openRegister(options);
  await page.getByRole('radio', { name: 'Tables' }).click();
  await table(page, 'Mesa 1').waitFor();
  return page;
}

async function seat(page: Page, name: string, ...products: string[]) {
  await table(page, name).click();
  await press(page, 'Confirm');
  await press(page, 'Add Item');
  await order(page, ...products);
}

test('guests are seated, counted, joined by a friend, and leave the table free', async () => {
  const [page, other] = await Promise.all([openFloor(), openFloor(PHONE)]);
  await seat(page, 'Mesa 7', 'Chifrijo');
  await table(page, 'Mesa 7').click();
  await page.getByLabel('Party Size').fill('3');
  await press(page, 'Create Tab');
  await page.getByLabel('Customer Name').fill('Amiga de Tere');
  await page.keyboard.press('Enter');
  await page.getByRole('heading', { name: 'Amiga de Tere' }).waitFor();
  await press(page, /^Mesa 7$/);
  await page.getByRole('button', { name: /^Pay ₡3,600.00/ }).waitFor();
  await press(page, 'Close');
  await table(other, /Mesa 7.*3.*2 Tabs/).waitFor();

  await press(other, 'Table options: Mesa 7');
  await other.getByRole('menuitem', { name: 'Clear table' }).click();
  await table(page, /^Mesa 7$/).waitFor();
  // Whoever sits nowhere is found in the list.
  await page.getByRole('radio', { name: 'List' }).click();
  await row(page, 'Amiga de Tere').waitFor();
});

test('a table shows its tab only once the finger is lifted, also after an empty tab was closed', async () => {
  const page = await openFloor();
  await table(page, 'Mesa 7').click();
  await press(page, 'Confirm');
  await press(page, 'Actions');
  await page.getByRole('menuitem', { name: 'Close empty tab' }).click();
  await press(page, 'Close empty tab');
  await table(page, /^Mesa 7$/).waitFor();
  await table(page, /Familia Solano/).hover();
  await page.mouse.down();
  await page.getByRole('dialog', { includeHidden: true }).waitFor({ state: 'attached' });
  expect(await page.getByRole('dialog').count()).toBe(0);
});

test('tabs open at tables without a connection, and arrive later', async () => {
  const [page, other] = await Promise.all([openFloor(), openFloor()]);
  const backends = /\/\/(demo|registry)\.localhost/;
  await page.context().route(backends, (route) => route.abort());
  await seat(page, 'Mesa 8', 'Chifrijo');
  await page.reload();
  await table(page, 'Mesa 8').click();
  await page.getByRole('button', { name: /^Pay ₡3,600.00/ }).waitFor();
  await press(page, 'Create Tab');
  await page.getByLabel('Customer Name').fill('Tío Chepe');
  await page.keyboard.press('Enter');
  await press(page, 'Close');
  await table(page, /Mesa 8.*2 Tabs/).waitFor();

  await page.context().unroute(backends);
  await table(other, /Mesa 8.*2 Tabs/).waitFor({ timeout: 30_000 });
});

test('a room is furnished, and its tables stand where they were dragged on every register', async () => {
  const [page, other] = await Promise.all([openFloor(), openFloor()]);
  const add = async (what: string, name: string) => {
    await press(page, 'Add');
    await page.getByRole('menuitem', { name: what }).click();
    await page.getByRole('dialog').getByRole('textbox').fill(name);
    await page.keyboard.press('Enter');
  };
  await add('Add Room', 'Patio');
  await page.getByRole('combobox', { name: 'Select Room' }).getByText('Patio (0)').waitFor();
  await add('Add Table', 'Sofá');
  await table(page, 'Sofá').waitFor();

  await press(page, 'Locked');
  const tile = page.getByRole('listitem').filter({ hasText: 'Sofá' });
  await tile.hover();
  await page.mouse.down();
  await page.mouse.move(500, 400, { steps: 5 });
  await page.mouse.up();
  const box = await tile.boundingBox();
  expect(Math.abs((box?.x ?? 0) + (box?.width ?? 0) / 2 - 500)).toBeLessThan(10);

  await other.getByRole('combobox', { name: 'Select Room' }).click();
  await other.getByRole('option', { name: 'Patio (1)' }).click();
  await table(other, 'Sofá').waitFor();
  await press(other, 'Locked');
  const placeThere = () => other.getByRole('listitem').filter({ hasText: 'Sofá' }).boundingBox();
  await expect.poll(placeThere).toEqual(box);

  await press(page, 'Edit Room');
  await page.getByRole('menuitem', { name: 'Delete Room' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await page.getByText('Room deleted', { exact: true }).waitFor();
  await table(page, 'Mesa 1').waitFor();
});

test('a finger held on a table opens its menu; only an unlocked floor can be changed', async () => {
  const page = await openFloor(TABLET);
  const box = await table(page, 'Mesa 2').boundingBox();
  const at = { x: (box?.x ?? 0) + 40, y: (box?.y ?? 0) + 40 };
  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints = [at]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart');
  // The table grows when it was held long enough.
  const width = async () => (await table(page, 'Mesa 2').boundingBox())?.width;
  await expect.poll(width).toBeGreaterThan((box?.width ?? 0) + 1);
  await touch('touchEnd', []);
  for (const name of ['Edit Table', 'Remove Table']) {
    expect(await page.getByRole('menuitem', { name }).isDisabled()).toBe(true);
  }
  expect(await page.getByRole('dialog').count()).toBe(0);
  await page.keyboard.press('Escape');
  await press(page, 'Locked');
  await press(page, 'Table options: Mesa 2');
  await page.getByRole('menuitem', { name: 'Remove Table' }).click();
  await press(page, 'Cancel');
  await press(page, 'Table options: Mesa 2');
  await page.getByRole('menuitem', { name: 'Edit Table' }).click();
  await page.getByRole('textbox', { name: 'Table name' }).fill('Ventana');
  await page.keyboard.press('Enter');
  await press(page, 'Unlocked');
  await table(page, /Ventana.*Familia Solano/).waitFor();
});

test('a phone has no lock: it serves tables, and asks before it removes one', async () => {
  const page = await openFloor(TABLET);
  await press(page, 'Locked');
  await page.setViewportSize(PHONE.viewport);
  await table(page, 'Mesa 1').click();
  await page.getByRole('alertdialog', { name: 'Open tab for this table?' }).waitFor();
  await press(page, 'Cancel');
  await page.getByRole('button', { name: 'Table options: Mesa 1' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Remove Table' }).click();
  await page.getByRole('alertdialog', { name: 'Remove table 1?' }).waitFor();
});

test('the kitchen starts a dish, takes a mistake back, and hears of a cancellation', async () => {
  const [waiter, kitchen] = await Promise.all([openFloor(), openSignedIn('/kitchen')]);
  await kitchen.getByRole('heading', { name: 'Kitchen View' }).waitFor();
  // Other journeys cancel dishes meanwhile, and the kitchen hears of those as well.
  const others = kitchen.getByRole('alertdialog').filter({ hasNotText: 'Mesa 4' });
  await kitchen.addLocatorHandler(others, () => others.getByRole('button').last().click());
  await seat(waiter, 'Mesa 4', 'Chifrijo', 'Casado con pollo');
  const ticket = kitchen.getByRole('listitem').filter({
    has: kitchen.getByRole('heading', { name: 'Mesa 4' }),
  });
  const push = (name: string) => ticket.getByRole('button', { name }).click();
  await ticket.getByRole('checkbox', { name: /Chifrijo/ }).click();
  // A double tap moves it one step, like a single one.
  await ticket.getByRole('button', { name: 'Start' }).dblclick();
  await push('Mark ready');
  await push('Delivered');
  // Handed to the wrong guests: it can be taken back for as long as the rest is being made.
  await push('Go back');
  await ticket.getByRole('button', { name: 'Delivered' }).waitFor();

  await table(waiter, 'Mesa 4').click();
  await press(waiter, 'Adjust quantity: Casado con pollo');
  await press(waiter, 'Decrease');
  await press(waiter, 'Save');
  const alert = kitchen.getByRole('alertdialog', { name: 'Item cancelled' });
  await alert.getByText('1x Casado con pollo was cancelled.').waitFor();
  await alert.getByRole('button', { name: 'Accept' }).click();
  await ticket.getByText('(Cancelled)').waitFor();
  await push('Delivered');
  await ticket.waitFor({ state: 'hidden' });

  // The guests walk out: their dishes go with the tab, and not without a word.
  await press(waiter, 'Add Item');
  await press(waiter, 'Arroz con pollo');
  await press(waiter, 'Add to Tab');
  await ticket.waitFor();
  await table(waiter, 'Mesa 4').click();
  await press(waiter, 'Actions');
  await waiter.getByRole('menuitem', { name: 'Delete Tab' }).click();
  await press(waiter, 'Delete Tab');
  await alert.getByText('1x Arroz con pollo was cancelled.').waitFor();
  await ticket.waitFor({ state: 'hidden' });
});
