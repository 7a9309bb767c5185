import { expect, test } from 'vitest';
import { DEMO } from './testing/demo';
import { openPage, openRegister } from './testing/open';

test('a member signs in after mistyping the password', async () => {
  const page = await openPage('/auth?org=%20DEMO%20');
  expect(await page.getByLabel('Organization Identifier').inputValue()).toBe('demo');
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.getByText('Email is required').waitFor();

  await page.getByLabel('Email').fill(DEMO.email);
  await page.getByLabel('Password', { exact: true }).fill('gallo');
  await page.keyboard.press('Enter');
  await page.getByText('Invalid email or password. Please try again.').waitFor();

  await page.getByLabel('Password', { exact: true }).fill(DEMO.password);
  await page.keyboard.press('Enter');
  await page.waitForURL('**/tabs');
});
test('register', async () => {
  const page = await openRegister();
  await page.getByRole('button', { name: DEMO.fullName }).waitFor();
});
