/*
 * Journeys with two windows of one browser context, which therefore share local storage and with
 * it the sign-in, the current cashier and orders not yet sent. Each test acts in one window,
 * sometimes closes it, and checks what the other makes of it.
 */
import { beforeAll, expect, test } from 'vitest';
import { openTab, press, row, typePin } from './testing/cashier';
import { DEMO } from './testing/demo';
import { openPage, openRegister, TABLET } from './testing/open';
import { openDay } from './testing/open-day';
import { signIn } from './testing/sign-in';

beforeAll(openDay);

test('leaving in one window takes the other one to the sign-in page, too', async () => {
  const stays = await openRegister();
  await stays.getByText('Select a tab to view details').waitFor();

  // From the same context, unlike a second `openRegister`, which would be another device.
  const leaves = await stays.context().newPage();
  await leaves.goto('/fast-switch');
  await leaves.getByRole('button', { name: 'Exit to login' }).click();
  const question = leaves.getByRole('alertdialog');
  await question.getByRole('button', { name: 'Exit to login' }).click();
  await stays.waitForURL('**/auth');
});

test("renewing the sign-in leaves the register to its cashier, and not to the kitchen's admin", async () => {
  // Of its own: whoever leaves in another test ends the sign-in that the others share.
  const page = await openPage(`/auth?org=${DEMO.slug}`, TABLET);
  await signIn(page, DEMO.email, DEMO.password);
  const kitchen = await page.context().newPage();
  await kitchen.goto('/kitchen');
  await kitchen.getByRole('heading', { name: 'Kitchen View' }).waitFor();
  // It hears of the dishes that other journeys cancel.
  const alert = kitchen.getByRole('alertdialog');
  await kitchen.addLocatorHandler(alert, () => alert.getByRole('button').click(), {
    // Several follow each other in one dialog.
    noWaitAfter: true,
  });
  // From here on the register belongs to Beto, while the kitchen window was opened under the
  // admin.
  await page.getByRole('link', { name: 'Switch user' }).click();
  await press(page, DEMO.cashier.name);
  await typePin(page, DEMO.cashier.pin);
  await page.waitForURL('**/tabs');

  // With the register's window gone, the kitchen alone is left to renew the sign-in.
  await page.close();

  // One second after the epoch is long past, so the session counts as expired. A value above 1
  // later proves that it was renewed.
  await kitchen.evaluate(() => {
    const session = JSON.parse(localStorage['sb-demo-auth-token']);
    localStorage['sb-demo-auth-token'] = JSON.stringify({ ...session, expires_at: 1 });
  });
  await kitchen.getByRole('link', { name: 'Register' }).click();
  await expect
    .poll(() => kitchen.evaluate(() => JSON.parse(localStorage['sb-demo-auth-token']).expires_at))
    .toBeGreaterThan(1);
  // A fresh window knows only what is stored, so the cashier's name shows that the renewal did not
  // put the admin in his place.
  const reopened = await kitchen.context().newPage();
  await reopened.goto('/tabs');
  await reopened.getByRole('button', { name: DEMO.cashier.name }).waitFor();
});

test('a second window leaves the first its orders, and sends them when it was closed', async () => {
  const page = await openRegister();
  // Waiting starts before the reload, so that the answer can't slip by. Its body must have arrived
  // in full before the connection is cut, or there might be no Chifrijo to order.
  const isCatalogAtHand = page.waitForResponse('**/rest/v1/products?*');
  await page.reload();
  await (await isCatalogAtHand).finished();
  const second = await page.context().newPage();
  await second.goto('/tabs');
  await second.getByRole('button', { name: 'New Tab' }).first().waitFor();
  // A route on the page, not on its context: the second window stays connected and could send the
  // order if it took it.
  await page.route(/\/\/demo\.localhost/, (route) => route.abort());
  await openTab(page, 'Dos ventanas', 'Chifrijo');

  // Coming back to a window is a moment at which it might pick up waiting orders, so the event is
  // sent by hand.
  const comeBack = () => second.evaluate(() => window.dispatchEvent(new Event('focus')));
  await comeBack();
  // That something does not happen can't be awaited; half a second gives a wrong takeover the
  // chance to show.
  await second.waitForTimeout(500);
  expect(await row(second, 'Dos ventanas').count()).toBe(0);
  await page.close();
  // It might only have been loaded again.
  await row(second, /Dos ventanas.*₡3,600.00/).waitFor({ timeout: 40_000 });
});
