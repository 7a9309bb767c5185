import { expect, test } from 'vitest';
import { openRegister } from './testing/open';

test('a register that was open before opens again while its backend hangs, and comes back', async () => {
  const page = await openRegister();
  const register = page.getByText('Select a tab to view details');
  await register.waitFor();
  // Saves what is there, as a register does that was open for longer than a second.
  await page.evaluate(() => dispatchEvent(new Event('pagehide')));

  const backends = /\/\/(demo|registry)\.localhost/;
  await page.context().route(backends, () => {});
  await page.reload();
  await register.waitFor();
  const banner = page.getByRole('status').filter({ hasText: "You're offline" });
  await banner.waitFor();
  expect(await register.isVisible()).toBe(true);

  await page.context().unroute(backends);
  await banner.waitFor({ state: 'hidden' });
  expect(new URL(page.url()).pathname).toBe('/tabs');
});
