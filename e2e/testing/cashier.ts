import type { Page } from 'playwright-core';

/** What a cashier does on the register, in their own words. */

export const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).first().click();

/** A new tab, with the products to choose from. */
export async function startTab(page: Page, customer: string) {
  await press(page, 'New Tab');
  await page.getByLabel('Customer Name').fill(customer);
  await page.keyboard.press('Enter');
}

export async function openTab(page: Page, customer: string, ...products: string[]) {
  await startTab(page, customer);
  await order(page, ...products);
}

export async function order(page: Page, ...products: string[]) {
  const catalog = page.getByRole('dialog');
  for (const name of products) await catalog.getByRole('button', { name }).first().click();
  await press(page, 'Add to Tab');
  await catalog.waitFor({ state: 'hidden' });
}

/** A tab in the list: the name, how many lines, and the total. */
export const row = (page: Page, customer: string | RegExp) =>
  page.getByRole('navigation').getByRole('button', { name: customer });

export async function typePin(page: Page, pin: string) {
  for (const digit of pin) await page.getByRole('button', { name: digit, exact: true }).click();
}
