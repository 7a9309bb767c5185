/*
 * Journeys through the navigation tips: on a phone, on the floor plan, and after the news for a
 * device that has seen neither. Devices normally start with both marked as seen, so the tests call
 * the tips up from the user's menu or remove the marks.
 */
import { expect, test } from 'vitest';
import { press } from './testing/cashier';
import { DEMO } from './testing/demo';
import { openRegister, openSignedIn, PHONE } from './testing/open';

test('on a phone the tips open the menu that they speak of, and close it at the end', async () => {
  const page = await openSignedIn('/sales', PHONE);
  await press(page, DEMO.fullName);
  await page.getByRole('menuitem', { name: 'Show navigation tips' }).click();
  await page.getByText('Open this button for the office menu.').waitFor();
  await press(page, 'Next');

  const menu = page.getByRole('dialog', { name: 'Navigation menu' });
  await menu.getByRole('link', { name: 'Settings' }).waitFor();
  await page.getByText('Register is at the top.').waitFor();
  await page.getByText('Done').click();
  await menu.waitFor({ state: 'hidden' });

  // After the tour the menu has to work as usual: it opens by its button and closes once a link
  // was followed.
  await page.reload();
  await press(page, 'Open menu');
  await menu.getByRole('link', { name: 'Cash' }).click();
  await page.waitForURL('**/cash');
  await menu.waitFor({ state: 'hidden' });
});

test('the tips come up on the floor plan, also after the tab of a table was closed', async () => {
  const page = await openSignedIn('/tabs');
  await page.getByRole('radio', { name: 'Tables' }).click();
  await press(page, /Familia Solano/);
  await press(page, 'Close');
  await press(page, DEMO.fullName);
  await page.getByRole('menuitem', { name: 'Show navigation tips' }).click();
  await page.getByText('now live in Office').waitFor();
});

test('news and tips wait until nobody writes', async () => {
  const page = await openRegister();
  // Without these two entries the device counts as new, but the page only finds out when it loads
  // again.
  await page.evaluate(() => {
    localStorage.removeItem('whatsNewLastVersion');
    localStorage.removeItem('office-nav-tour');
  });
  await page.reload();
  await press(page, 'New Tab');
  const name = page.getByRole('dialog').getByRole('textbox').first();
  // Fifteen letters at 150 ms take over two seconds, time enough for a dialog to come up and
  // swallow some of them.
  await name.pressSequentially('Mariana Quesada', { delay: 150 });
  expect(await name.inputValue()).toBe('Mariana Quesada');
  await press(page, 'Close');

  // The order counts: the tips are expected only after the news was dismissed.
  const news = page.getByRole('dialog', { name: "What's New" });
  await news.getByRole('button', { name: 'Got it' }).click();
  await page.getByText('now live in Office').waitFor();
});
