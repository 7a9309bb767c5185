/*
 * Drives the reservations calendar through a browser: booking, deleting, closing a day, and
 * booking from the guests' site. The tests that write go four weeks ahead, each on its own
 * weekday, so they do not meet each other's bookings; the layout test stays on the page as it
 * opens. Hours are found by their accessible name. It ends in the time while the hour is empty,
 * and goes on with reservations and guests once it is booked.
 */
import { addDays, format, startOfWeek } from 'date-fns';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { press } from './testing/cashier';
import { isInSight } from './testing/in-sight';
import { loseAnswer } from './testing/lose-answer';
import { openSignedIn, PHONE, TABLET } from './testing/open';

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
  // 25 guests against a limit of 20 give the 5. It is a warning, since the booking is still saved
  // below.
  await form.getByText('5 guests over the hourly limit of 20').waitFor();

  await loseAnswer(page, '/reservations?select=*');
  const save = form.getByRole('button', { name: 'Save' });
  await save.click();
  await page.getByText('An unexpected error occurred').waitFor();
  // The failed save left the form open, so the same booking goes out again, by a double click, and
  // the hour must still read 1 reservation.
  await save.dblclick();
  await form.waitFor({ state: 'hidden' });
  await hour(page, /^Wednesday.* 19:00: 1\sreservation · 25\sguests$/).waitFor();

  await hour(other, /^Wednesday.* 19:00: 1\sreservation/).click();
  await press(other, /^Familia Mora/);
  await press(other, 'Delete');
  await other.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  // This page is not reloaded: the name shrinks back to the bare time once the deletion on the
  // other device has reached it.
  await hour(page, /^Wednesday.* 19:00$/).waitFor();
});

test.each([
  ['a tablet', TABLET],
  ['a phone', PHONE],
])('the days stay in sight down to the last hour of %s', async (_, device) => {
  const page = await openSignedIn('/reservations', {
    ...device,
    viewport: { ...device.viewport, height: 500 },
  });
  for (const [view, day] of [
    ['Week', /^Thu \d+$/],
    ['Month', 'Thu'],
  ] as const) {
    await page.getByRole('radio', { name: view }).click();
    const thursday = page.getByText(day, { exact: true });
    await thursday.waitFor();
    await hour(page, /^Saturday/)
      .last()
      .scrollIntoViewIfNeeded();
    expect(await isInSight(thursday), view).toBe(true);
    // From the bottom upwards, focus moves to hours that were scrolled away, where headings that
    // stay in place could cover them.
    for (const earlier of (await hour(page, /^Wednesday/).all()).slice(0, -3).reverse()) {
      await earlier.focus();
      expect(await isInSight(earlier), 'what the keyboard reaches').toBe(true);
    }
  }
});

test('a closed day counts as soon as it is saved, also when nobody pressed "Add date"', async () => {
  const page = await openCalendar();
  await page.getByRole('main').getByRole('button', { name: 'Settings' }).click();
  const settings = page.getByRole('dialog');
  // Weeks start on Sunday by default in date-fns, so 4 times 7 days plus 4 lands on a Thursday.
  const thursday = addDays(startOfWeek(new Date()), WEEKS_AHEAD * 7 + 4);
  await settings.getByLabel('Closed dates').fill(format(thursday, 'yyyy-MM-dd'));
  await settings.getByRole('button', { name: 'Save' }).click();
  await settings.waitFor({ state: 'hidden' });
  await hour(page, /^Thursday.* 12:00$/).click();
  await page.getByText('That day is closed for reservations').waitFor();
  // count() does not wait, so the message above has to come first.
  expect(await page.getByRole('dialog').count()).toBe(0);
});

test('what guests book on the site for them appears on the calendar', async () => {
  const page = await openCalendar();
  await page.getByRole('main').getByRole('button', { name: 'Settings' }).click();
  // Listening starts before the click, or the new tab could open unnoticed.
  const opened = page.context().waitForEvent('page');
  await page.getByRole('link', { name: 'Open booking page' }).click();
  const site = await opened;
  const book = async (time: string) => {
    const tuesday = addDays(startOfWeek(new Date()), WEEKS_AHEAD * 7 + 2);
    await site.getByLabel('Nombre').fill('Karina');
    await site.getByLabel('Fecha y hora').fill(`${format(tuesday, 'yyyy-MM-dd')}T${time}`);
    await site.getByRole('button', { name: 'Reservar' }).click();
  };
  await book('08:00');
  await site.getByText('A esa hora no se aceptan reservaciones').waitFor();
  await book('13:45');
  await site.getByText('Su mesa está reservada').waitFor();
  await press(page, 'Cancel');
  await hour(page, /^Tuesday.*: 1\sreservation · 2\sguests$/).waitFor();
});
