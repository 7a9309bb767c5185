/*
 * Walks through signing in, signing out and recovering a password in the demo organization. Routes
 * between page and backend stage an outage, a lost connection and a slow one; the outage and the
 * lost connection are lifted before the step that needs a real answer. The recovery test leaves
 * the accountant with a new password, while the other tests sign in with the main demo account.
 */
import { expect, test } from 'vitest';
import { delay } from '../src/platform/patience';
import { openTab, press, row } from './testing/cashier';
import { DEMO } from './testing/demo';
import { readMails } from './testing/mails';
import { openPage } from './testing/open';
import { openDay } from './testing/open-day';
import { signIn } from './testing/sign-in';

test('a member signs in after mistyping the password', async () => {
  const page = await openPage('/auth?org=%20DEMO%20');
  // %20 is a space: the identifier from the address is trimmed and put in lower case before it
  // fills the field.
  expect(await page.getByLabel('Organization Identifier').inputValue()).toBe('demo');
  await press(page, 'Sign In');
  await page.getByText('Email is required').waitFor();

  await page.getByLabel('Email').fill(DEMO.email);
  await page.getByLabel('Password', { exact: true }).fill('gallo');
  await page.keyboard.press('Enter');
  await page.getByText('Invalid email or password. Please try again.').waitFor();
  // Without this header a browser withholds a cross-origin answer from the page, which would then
  // see a failed connection instead of status 503.
  const headers = { 'access-control-allow-origin': '*' };
  await page.route('**/auth/v1/token*', (route) =>
    route.fulfill({ status: 503, headers, json: {} }),
  );
  await page.keyboard.press('Enter');
  await page.getByText('The service is unavailable right now.').waitFor();
  await page.unrouteAll();

  await page.getByLabel('Password', { exact: true }).fill(DEMO.password);
  await page.keyboard.press('Enter');
  await page.waitForURL('**/tabs');
});

test('a device that has forgotten its sign-in in a power failure finds it again, unless it was ended', async () => {
  const page = await openPage('/auth?org=demo');
  await signIn(page, DEMO.email, DEMO.password);
  await page.getByText('Select a tab to view details').waitFor();
  // The browser had not written its storage yet.
  await page.evaluate(() => localStorage.clear());
  // With local storage empty, the sign-in has to come back from another place that the browser
  // keeps.
  await page.goto('/tabs');
  await press(page, DEMO.fullName);
  await page.getByRole('menuitem', { name: 'Sign Out' }).click();
  await page.waitForURL('**/auth');
  // Cleared again, so that the next visit shows whether signing out ended the other copy as well.
  await page.evaluate(() => localStorage.clear());
  await page.goto('/tabs');
  await page.waitForURL('**/auth');
  await page.getByRole('heading', { name: 'Sign In' }).waitFor();
});

test('leaving an organization asks first while an order was not sent', async () => {
  await openDay();
  const page = await openPage('/auth?org=demo');
  // A promise, in spite of its name, made before signing in so that the answer is not missed. The
  // products must have arrived before the backend is cut off, as they cannot be loaded afterwards.
  const isCatalogAtHand = page.waitForResponse('**/rest/v1/products?*');
  await signIn(page, DEMO.email, DEMO.password);
  await page.getByText('Select a tab to view details').waitFor();
  await isCatalogAtHand;
  const backend = /\/\/demo\.localhost/;
  await page.context().route(backend, (route) => route.abort());
  await openTab(page, 'Doña Cira', 'Fresco de cas');

  await press(page, DEMO.fullName);
  await page.getByRole('menuitem', { name: 'Sign Out' }).click();
  const question = page.getByRole('alertdialog');
  // The single openTab call leaves two entries waiting.
  await question.getByText('Orders and payments not sent yet: 2').waitFor();
  await press(page, 'Cancel');
  expect(new URL(page.url()).pathname).toBe('/tabs');

  await press(page, DEMO.name);
  await page.getByRole('menuitem', { name: 'Add account' }).click();
  await page.getByLabel('Organization slug').fill('bar-luna');
  await page.getByLabel('Email').fill('sofia@example.com');
  await page.getByLabel('Password').fill('media luna');
  await page.keyboard.press('Enter');
  await question.getByText(`signs in to ${DEMO.name} here again`).waitFor();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();

  // The connection is back, and slow, before the register has noticed.
  await press(page, DEMO.fullName);
  // A page's route goes before the context's, so the delay is in place when the connection
  // returns. Signing out has to cope with an open_tab that takes 1.5 seconds longer, and the last
  // line looks for the tab after a new sign-in.
  await page.route('**/rpc/open_tab', (route) => delay(1_500).then(() => route.continue()));
  await page.context().unroute(backend);
  await page.getByRole('menuitem', { name: 'Sign Out' }).click();
  await page.waitForURL('**/auth');
  expect(await page.getByLabel('Organization Identifier').inputValue()).toBe('demo');

  await signIn(page, DEMO.email, DEMO.password);
  await row(page, 'Doña Cira').waitFor();
});

test('a forgotten password is replaced by the link from the mail, and only by it', async () => {
  const { email } = DEMO.accountant;
  const page = await openPage('/auth');
  await page.getByRole('link', { name: 'Forgot password?' }).click();
  await page.getByRole('heading', { name: 'Reset your password' }).waitFor();
  await page.getByLabel('Organization Identifier').fill(' Demo ');
  await page.getByLabel('Email').fill(email);
  await press(page, 'Send Recovery Link');
  await page.getByText('Link Send Successfully').waitFor();

  // Opened without the token from the mail, the page offers no password field.
  await page.goto('/auth/reset-password?organization_slug=demo');
  await page.getByText('Invalid or expired reset link.').waitFor();
  expect(await page.getByLabel('New Password', { exact: true }).count()).toBe(0);

  // Read after the confirmation, and from the last mail in the list. The link is the first line in
  // it that begins with http.
  const link = /^http\S+/m.exec((await readMails('demo')).at(-1) ?? '')?.[0] ?? '';
  await page.goto(link);
  await page.getByLabel('New Password', { exact: true }).fill('arroz con leche');
  // Filling the field has waited for the form, and by then the token must be out of the address.
  expect(page.url()).not.toContain('token');
  await page.getByLabel('Confirm New Password').fill('arroz con lecha');
  await press(page, 'Reset Password');
  await page.getByText("Passwords don't match").waitFor();
  await page.getByLabel('Confirm New Password').fill('arroz con leche');
  await press(page, 'Reset Password');
  await page.getByText('Password updated successfully!').waitFor();

  await page.waitForURL('**/auth');
  await signIn(page, email, 'arroz con leche');
});
