import { expect, test } from 'vitest';
import { press } from './testing/cashier';
import { DEMO } from './testing/demo';
import { isInSight } from './testing/in-sight';
import { loseAnswer } from './testing/lose-answer';
import { openSignedIn, PHONE } from './testing/open';

test('what could not be saved stays in the form, and only the changed fields are written', async () => {
  const page = await openSignedIn('/settings?section=organization');
  const slogan = page.getByLabel('Organization Slogan');
  const information = page.locator('form').filter({ has: slogan });
  await information.getByRole('button', { name: 'Edit' }).dblclick();
  await slogan.fill('Abierto hasta la medianoche');

  const organizations = '**/rest/v1/organizations*';
  await page.route(organizations, (route) => route.abort());
  await slogan.press('Enter');
  await page.getByText('An unexpected error occurred').waitFor();
  expect(await slogan.inputValue()).toBe('Abierto hasta la medianoche');

  await page.unroute(organizations);
  const dispatch = page.getByRole('switch', { name: 'Show categories on tickets' });
  await dispatch.click();
  await slogan.press('Enter');
  await information.getByRole('button', { name: 'Edit' }).waitFor();
  await page.reload();
  // What this device knew shows first.
  await expect.poll(() => slogan.inputValue()).toBe('Abierto hasta la medianoche');
  await expect.poll(() => dispatch.isChecked()).toBe(true);

  await loseAnswer(page, '/organizations');
  await dispatch.click();
  await page.getByText('Could not update').waitFor();
  await expect.poll(() => dispatch.isChecked()).toBe(false);
});

test('a new rate says what guests will pay from then on', async () => {
  const page = await openSignedIn('/settings?section=organization');
  const editor = page.locator('form').filter({ hasText: 'Service Charge Rate' });
  await page
    .getByRole('switch', { name: 'Enable Service Charge' })
    .locator('xpath=preceding-sibling::button')
    .click();
  await editor.getByLabel('Service Charge Rate').fill('0');
  await editor
    .getByText('guests pay ₡918.70 for "Agua embotellada 600 ml" (now ₡1,000.00)')
    .waitFor();
});

test('a notice reaches the header at once, and leaves it with its deletion', async () => {
  const page = await openSignedIn('/messages', PHONE);
  await press(page, 'Create Message');
  const create = page.getByRole('button', { name: 'Create', exact: true });
  await page.getByLabel('Message Text').fill('Mañana abrimos a las 10');
  expect(await create.isDisabled()).toBe(true);

  await page.getByRole('button', { name: /20\d\d/ }).click();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await create.dblclick();
  const notices = page.getByText('Mañana abrimos a las 10');
  const inHeader = page.locator('header').getByText('Mañana abrimos a las 10');
  await inHeader.first().waitFor();
  expect(await page.getByRole('main').getByText('Mañana abrimos a las 10').count()).toBe(1);

  const notice = page.getByRole('listitem').filter({ has: notices });
  await notice.getByRole('button', { name: 'menu' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await notices.first().waitFor({ state: 'hidden' });
});

test('a PIN user, even a manager, sets up nothing for the organization', async () => {
  const page = await openSignedIn('/fast-switch');
  await press(page, DEMO.manager.name);
  await page.getByLabel('4-digit PIN').pressSequentially(DEMO.manager.pin);
  await page.waitForURL('**/tabs');

  await page.goto('/settings?section=organization');
  await page.getByText('Application Language').waitFor();
  await page.goto('/messages');
  await page.getByRole('heading', { name: 'Restricted' }).waitFor();
});

test('a long page scrolls under the header, which stays', async () => {
  const page = await openSignedIn('/settings?section=printers');
  await press(page, /Generic ESC\/POS/);
  await page.getByRole('button', { name: 'Test Print' }).last().waitFor();
  const hidden = () => document.documentElement.scrollHeight - window.innerHeight;
  expect(await page.evaluate(hidden)).toBe(0);

  await page.setViewportSize({ width: 1024, height: 300 });
  // Of the dishes that other journeys cancel it would tell in front of its orders.
  await page.routeWebSocket(/realtime/, () => {});
  await page.goto('/kitchen');
  await page.getByText('Total time').first().waitFor();
  expect(await page.evaluate(hidden)).toBe(0);
  const secondDish = page.getByRole('checkbox').nth(1);
  expect(await isInSight(secondDish), 'not covered by the buttons of its order').toBe(true);
});
