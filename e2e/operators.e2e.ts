import { expect, test } from 'vitest';
import { typePin } from './testing/cashier';
import { DEMO } from './testing/demo';
import { openRegister, TABLET } from './testing/open';

test('a cashier takes over with a PIN, and sees the office of a cashier', async () => {
  const page = await openRegister(TABLET);
  await page.getByRole('link', { name: 'Switch user' }).click();
  const cashier = page.getByRole('button', { name: DEMO.cashier.name });
  await cashier.waitFor();
  // Nobody works with the rights of the member who left.
  await page.goto('/logs');
  await page.waitForURL('**/fast-switch');

  await cashier.click();
  const type = (pin: string) => typePin(page, pin);
  await type('0413');
  await page.getByText('Incorrect PIN. Try again.').waitFor();
  await type(DEMO.cashier.pin);
  await page.waitForURL('**/tabs');

  await page.getByRole('link', { name: 'Office' }).click();
  const menu = page.getByRole('navigation', { name: 'Navigation menu' });
  await menu.getByRole('link', { name: 'Sales' }).waitFor();
  expect(await menu.getByRole('link').allTextContents()).toEqual([
    'Register',
    'Sales',
    'Cash',
    'Products',
    'Ingredients',
    'Clients',
    'Bookings',
  ]);
});

test('who guesses a PIN has to wait, and a reload does not help', async () => {
  const page = await openRegister(TABLET);
  await page.getByRole('link', { name: 'Switch user' }).click();
  const manager = page.getByRole('button', { name: DEMO.manager.name });
  await manager.click();
  const incorrect = page.getByText('Incorrect PIN. Try again.');
  for (const guess of ['0000', '0001', '0002', '0003', '0004']) {
    await typePin(page, guess);
    await incorrect.waitFor();
  }
  await page.reload();
  await manager.click();
  await typePin(page, DEMO.manager.pin);
  await page.getByText('Too many wrong PINs. Try again in 1 min.').waitFor();
});

test('where the sign-in of the member ended, a member comes first, and PINs work again', async () => {
  const page = await openRegister(TABLET);
  await page.getByRole('link', { name: 'Switch user' }).click();
  const cashier = page.getByRole('button', { name: DEMO.cashier.name });
  await cashier.waitFor();
  const renewal = '**/auth/v1/token?grant_type=refresh_token';
  const body = JSON.stringify({ error_code: 'refresh_token_not_found', msg: 'No such token' });
  await page.route(renewal, (route) => route.fulfill({ status: 400, body }));
  await page.evaluate(() => {
    const key = Object.keys(localStorage).find((name) => name.endsWith('-auth-token')) ?? '';
    const signIn = JSON.parse(localStorage.getItem(key) ?? '');
    localStorage.setItem(key, JSON.stringify({ ...signIn, expires_at: 1 }));
  });
  await page.reload();
  const notice = page.getByText('First a member signs in with the password');
  await notice.waitFor();
  await cashier.click();
  await typePin(page, DEMO.cashier.pin);
  await page.getByRole('dialog').getByText('First a member signs in').waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();

  await page.getByRole('button', { name: DEMO.fullName }).click();
  await page.getByLabel('Password', { exact: true }).fill(DEMO.password);
  await page.keyboard.press('Enter');
  await page.waitForURL('**/tabs');
  await page.getByRole('link', { name: 'Switch user' }).click();
  await cashier.click();
  await typePin(page, DEMO.cashier.pin);
  await page.waitForURL('**/tabs');
});

test('without a connection nobody is locked out unawares, and no secret is called wrong', async () => {
  const page = await openRegister(TABLET);
  await page.getByRole('link', { name: 'Switch user' }).click();
  const manager = page.getByRole('button', { name: DEMO.manager.name });
  await manager.waitFor();
  await page.route(/\/\/demo\.localhost/, (route) => route.abort());
  await page.evaluate(() => window.dispatchEvent(new Event('offline')));
  await page.getByText("You're offline.").waitFor();

  await page.getByRole('button', { name: 'Exit to login' }).click();
  const question = page.getByRole('alertdialog');
  await question.getByText('Nobody can sign in on this device until it returns.').waitFor();
  await question.getByRole('button', { name: 'Cancel' }).click();

  await manager.click();
  await typePin(page, DEMO.manager.pin);
  await page.getByText('There is no connection, so this could not be checked.').waitFor();
});
