/*
 * Fills in the sign-in form, which the page must already be showing or about to show, and returns
 * once the register's address is reached.
 */
import type { Page } from 'playwright-core';

/** From the sign-in page to the register. */
export async function signIn(page: Page, email: string, password: string) {
  await page.getByRole('heading', { name: 'Sign In' }).waitFor();
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.waitForURL('**/tabs');
}
