import { test } from 'vitest';
import { openRegister } from './testing/open';

test('the register opens without any connection, once it was open on the device', async () => {
  const page = await openRegister({ serviceWorkers: 'allow' });
  await page.getByText('Select a tab to view details').waitFor();
  await page.waitForFunction(() => navigator.serviceWorker.controller);

  await page.context().setOffline(true);
  await page.goto('/sales');
  await page.getByText("You're offline.").waitFor();
  await page.getByText('This page needs a connection').waitFor();
  await page.getByRole('link', { name: 'Register' }).first().click();
  await page.getByText('Select a tab to view details').waitFor();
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
