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
