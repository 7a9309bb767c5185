import { beforeAll, expect, test } from 'vitest';
import { openTab, order, press, row } from './testing/cashier';
import { openRegister, openSignedIn } from './testing/open';
import { openDay } from './testing/open-day';

beforeAll(openDay);

test('the register opens without any connection, once it was open on the device', async () => {
  const page = await openRegister({ serviceWorkers: 'allow' });
  await page.getByText('Select a tab to view details').waitFor();
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  // The office follows in the background.
  const isAllKept = async () => {
    const worker = await (await fetch('/service-worker.js')).text();
    const files = worker.match(/\/assets\/[^"]+/g) ?? [];
    return (await Promise.all(files.map((file) => caches.match(file)))).every(Boolean);
  };
  await expect.poll(() => page.evaluate(isAllKept), { timeout: 20_000 }).toBe(true);

  await page.context().setOffline(true);
  await page.goto('/sales');
  await page.getByText("You're offline.").waitFor();
  await page.getByText('We could not reach the server').waitFor();
  await page.getByRole('link', { name: 'Register' }).first().click();
  await page.getByText('Select a tab to view details').waitFor();
});

test('without a connection, a reload shows the tabs as they were a moment before', async () => {
  const page = await openRegister({ serviceWorkers: 'allow' });
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  const recorded = () => page.waitForResponse(/rpc\/(add_tab_lines|record_sale)/);
  let answer = recorded();
  await openTab(page, 'Paga', 'Chifrijo');
  await answer;
  answer = recorded();
  await openTab(page, 'Sigue', 'Chifrijo');
  await answer;
  // Saves all tabs. What comes now changes single ones.
  await page.evaluate(() => window.dispatchEvent(new Event('pagehide')));
  answer = recorded();
  await press(page, 'Add Item');
  await order(page, 'Chifrijo');
  await answer;
  await row(page, 'Paga').click();
  await press(page, /^Pay/);
  answer = recorded();
  await press(page, 'Complete Transaction');
  await answer;
  await row(page, 'Paga').waitFor({ state: 'detached' });

  await page.context().setOffline(true);
  await row(page, 'Sigue').click();
  await press(page, 'Add Item');
  await order(page, 'Chifrijo');
  await row(page, /Sigue.*₡10,800.00/).waitFor();
  // Of the windows that stay open beside it, none may take what this one has not sent yet.
  const kitchen = await page.context().newPage();
  await kitchen.goto('/kitchen');
  await kitchen.getByRole('heading', { name: 'Kitchen View' }).waitFor();
  await page.reload();
  await row(page, /Sigue.*₡10,800.00/).waitFor();
  expect(await row(page, 'Paga').count()).toBe(0);
});

test('a connection that drops right after the start leaves the register on screen', async () => {
  const page = await openRegister();
  const announcements = /\/announcements-.*\.js/;
  await page.route(announcements, (route) => route.abort());
  await page.reload();
  await page.waitForEvent('requestfailed', (request) => announcements.test(request.url()));
  await page.getByRole('button', { name: 'New Tab' }).click();
  await page.getByLabel('Customer Name').waitFor();
});

test('a page of the office that the device does not have yet asks for a connection', async () => {
  const page = await openSignedIn('/clients');
  await page.getByRole('heading', { name: 'Clients' }).first().waitFor();
  await page.context().setOffline(true);
  await page.getByRole('link', { name: 'Sales' }).first().click();
  await page.getByText('This page needs a connection').waitFor();
});

test('without a connection, no list that was never read is called empty', async () => {
  const page = await openRegister();
  await page.getByText('Select a tab to view details').waitFor();
  await page.route(/\/\/demo\.localhost/, (route) => route.abort());
  await page.getByRole('link', { name: 'Office' }).click();
  for (const name of ['Clients', 'Provider', 'Sales']) {
    await page.getByRole('link', { name }).first().click();
    await page.getByRole('heading', { name }).first().waitFor();
    await page.getByRole('main').getByText('We could not reach the server.').waitFor();
  }
});
