import { addDays, format, startOfWeek } from 'date-fns';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { press } from './testing/cashier';
import { loseAnswer } from './testing/lose-answer';
import { openSignedIn } from './testing/open';

const WEEKS_AHEAD = 4;

/** A week that is still empty. */
async function openCalendar() {
  const page = await openSignedIn('/reservations');
  for (let week = 0; week < WEEKS_AHEAD; week++) await press(page, 'Next');
  return page;
}

const hour = (page: Page, name: RegExp) => page.getByRole('button', { name });

test('a booking whose answer got lost is still one booking, on every device', async () => {
  const [page, other] = await Promise.all([openCalendar(), openCalendar()]);
  await hour(page, /^Wednesday.* 19:00$/).click();
  const form = page.getByRole('dialog');
  await form.getByLabel('Name').fill('Familia Mora');
  await form.getByLabel('Party size').fill('25');
  await form.getByText('5 guests over the hourly limit of 20').waitFor();

  await loseAnswer(page, '/reservations?select=*');
  const save = form.getByRole('button', { name: 'Save' });
  await save.click();
  await page.getByText('An unexpected error occurred').waitFor();
  await save.dblclick();
  await form.waitFor({ state: 'hidden' });
  await hour(page, /^Wednesday.* 19:00: 1\sreservations · 25\sguests$/).waitFor();

  await hour(other, /^Wednesday.* 19:00: 1\sreservations/).click();
  await press(other, /^Familia Mora/);
  await press(other, 'Delete');
  await other.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await hour(page, /^Wednesday.* 19:00$/).waitFor();
});

test('a closed day counts as soon as it is saved, also when nobody pressed "Add date"', async () => {
  const page = await openCalendar();
  await page.getByRole('main').getByRole('button', { name: 'Settings' }).click();
  const settings = page.getByRole('dialog');
  const thursday = addDays(startOfWeek(new Date()), WEEKS_AHEAD * 7 + 4);
  await settings.getByLabel('Closed dates').fill(format(thursday, 'yyyy-MM-dd'));
  await settings.getByRole('button', { name: 'Save' }).click();
  await settings.waitFor({ state: 'hidden' });
  await hour(page, /^Thursday.* 12:00$/).click();
  await page.getByText('That day is closed for reservations').waitFor();
  expect(await page.getByRole('dialog').count()).toBe(0);
});
