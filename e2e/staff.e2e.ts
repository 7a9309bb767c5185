/*
 * Follows staff from being added to having their hours corrected: accounts with a password, users
 * with a PIN, clocking in by face or PIN, and the attendance report. Some steps are pressed twice
 * or lose their answer on purpose, and what follows shows that one record came of it. Playwright
 * refuses to act on a locator that matches two elements, so plain clicks and waits also guard
 * against duplicates. Camera, clock and network are changed inside the browser, while the
 * forgotten clock-out is written straight to the database.
 */
import { addMinutes, setHours, startOfDay } from 'date-fns';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { press } from './testing/cashier';
import { DEMO } from './testing/demo';
import { loseAnswer } from './testing/lose-answer';
import { openSignedIn, travelTo } from './testing/open';
import { connectToDemo } from './testing/open-day';

const MEMBERS = '/settings?section=members';

test('a new colleague is added once, gets an exception, and loses it with another role', async () => {
  const page = await openSignedIn(MEMBERS);
  const form = page.getByRole('dialog');
  await press(page, 'Create User');
  await page.getByLabel('Email Address').fill('sofia@example.com');
  await page.getByLabel('Full Name').fill('Sofía Chaves');
  await page.getByLabel('Password', { exact: true }).fill('arroz con leche');
  await page.getByLabel('Confirm Password').fill('arroz con lech');
  // The email is looked up in the background; waiting for hidden also succeeds when the text has
  // already gone.
  await page.getByText('Checking email…').waitFor({ state: 'hidden' });
  await page.getByLabel('Confirm Password').press('Enter');
  await page.getByText('Passwords do not match').waitFor();
  await page.getByLabel('Confirm Password').fill('arroz con leche');
  // Looked for in the dialog, since the page behind it has a button of the same name.
  await form.getByRole('button', { name: 'Create User' }).dblclick();
  await form.waitFor({ state: 'hidden' });

  const sofia = page.getByRole('listitem').filter({ hasText: 'sofia@example.com' });
  await sofia.getByRole('button', { name: 'Customize' }).click();
  await page.getByRole('switch', { name: 'Delete a tab' }).click();
  await press(page, 'Save');
  await sofia.getByText('1 change').waitFor();

  await sofia.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Manager' }).click();
  await press(page, 'Change role');
  // The new role is waited for first, because count() reads at once and could still meet the old
  // exception.
  await sofia.getByText('manager', { exact: true }).waitFor();
  expect(await sofia.getByText('1 change').count()).toBe(0);

  await press(page, 'Create User');
  await page.getByLabel('Email Address').fill(DEMO.accountant.email);
  // Leaving the email field brings up the result of the lookup, and for a known address the
  // password field is gone.
  await page.getByLabel('Full Name').focus();
  await page.getByText('An account with this email already exists').waitFor();
  expect(await page.getByLabel('Password', { exact: true }).count()).toBe(0);
  await form.getByRole('button', { name: 'Create User' }).click();
  await page.getByText('User is already an active member of this organization').waitFor();
});

test('a PIN user starts with the PIN that was given, and is gone from the switch once deactivated', async () => {
  const page = await openSignedIn(MEMBERS);
  await press(page, 'Add simple user');
  await page.getByLabel('Username').fill('Memo');
  // Typed key by key, so the letter has to be dropped on the way: 07a31 becomes 0731, which the
  // confirmation then matches.
  await page.getByLabel('PIN', { exact: true }).pressSequentially('07a31');
  await page.getByLabel('Confirm PIN').fill('0732');
  await press(page, 'Create');
  await page.getByText('PINs do not match').waitFor();
  await page.getByLabel('Confirm PIN').fill('0731');
  // The page reports a failure, and pressing Enter again must still end with one Memo, since two
  // role boxes of that name would fail the wait.
  await loseAnswer(page, 'simple_users');
  await page.getByLabel('Confirm PIN').press('Enter');
  await page.getByText('Could not create simple user').waitFor();
  await page.getByLabel('Confirm PIN').press('Enter');
  await page.getByRole('combobox', { name: 'Role for Memo' }).waitFor();

  await page.goto('/fast-switch');
  await press(page, 'Memo');
  await page.getByLabel('4-digit PIN').pressSequentially('0731');
  await page.waitForURL('**/tabs');

  const office = await openSignedIn(MEMBERS);
  const memo = office.getByRole('listitem').filter({ hasText: 'Memo' });
  await memo.getByRole('button', { name: 'Actions' }).click();
  await office.getByRole('menuitem', { name: 'Deactivate' }).click();
  await memo.getByText('Inactive').waitFor();
  await office.goto('/fast-switch');
  // A tile that has to be there shows that the list has loaded, so the missing Memo is not just
  // late.
  await office.getByRole('button', { name: DEMO.cashier.name }).waitFor();
  expect(await office.getByRole('button', { name: 'Memo' }).count()).toBe(0);
});

/** The machines that run this have none: a flickering canvas takes its place. */
const plugInCamera = (page: Page) =>
  page.addInitScript(() => {
    // An init script runs in documents loaded after it was added, ahead of their own scripts,
    // hence the navigation that follows in the test. The stream sends a frame when the canvas is
    // painted, so a bar 9 wide and 99 high is drawn at a random place every 50 ms, 20 times a
    // second; a canvas left alone would send no new pictures.
    navigator.mediaDevices.getUserMedia = async () => {
      const canvas = document.createElement('canvas');
      const surface = canvas.getContext('2d');
      setInterval(() => surface?.fillRect(Math.random() * 300, 0, 9, 99), 50);
      return canvas.captureStream();
    };
  });

test('a face clocks in and out, and a PIN does where no face is known', async () => {
  const page = await openSignedIn('/tabs');
  await plugInCamera(page);
  await page.goto(MEMBERS);
  const cashier = page.getByRole('listitem').filter({ hasText: DEMO.cashier.name });
  await cashier.getByRole('button', { name: 'Actions' }).click();
  await page.getByRole('menuitem', { name: 'Register Biometrics' }).click();
  await page.getByLabel('Signature').fill('Beto');
  await page.getByLabel('I have read and accept').click();
  await press(page, 'Accept and continue');
  await press(page, 'New Record');
  await page.getByRole('button', { name: 'Register', exact: true }).click();
  await page.getByText('Face enrolled on').waitFor();

  await page.goto('/fast-switch');
  // The button on the tile opens a menu whose entry has the same name, so both are pressed.
  // Whether the visit is a clock-in or a clock-out follows from the mark before it.
  const openClock = async (name: string) => {
    const tile = page.getByRole('listitem').filter({ hasText: name });
    await tile.getByRole('button', { name: 'Mark attendance' }).click();
    await page.getByRole('menuitem', { name: 'Mark attendance' }).click();
  };
  const mark = page.getByRole('button', { name: 'Mark', exact: true });
  await openClock(DEMO.cashier.name);
  await page.getByText('Hello Beto!').waitFor();
  // The double click counts once: the next visit says See you soon, as to somebody who is in.
  await mark.dblclick();
  await page.getByText('Clock-in recorded').waitFor();
  await openClock(DEMO.cashier.name);
  await page.getByText('See you soon Beto!').waitFor();
  await mark.click();
  await page.getByText('Clock-out recorded').waitFor();

  // As on a page that was opened over plain HTTP.
  await page.evaluate(() => Object.defineProperty(navigator, 'mediaDevices', { value: undefined }));
  // The camera stays away until the next navigation, so the clock asks for the PIN, which records
  // without the Mark button.
  await openClock(DEMO.cashier.name);
  await page.getByText('No camera works here.').waitFor();
  await page.getByLabel('4-digit PIN').fill(DEMO.cashier.pin);
  await page.getByText('Clock-in recorded').last().waitFor();

  await openClock(DEMO.manager.name);
  await page.getByText('No face is registered.').waitFor();
  const pin = page.getByLabel('4-digit PIN');
  await pin.fill('0000');
  await page.getByText('Incorrect PIN. Try again.').waitFor();
  await pin.fill(DEMO.manager.pin);
  await page.getByText('Clock-in recorded').last().waitFor();
  // On this page Memo's PIN led to /tabs; a PIN given for attendance records the time and leaves
  // the page where it is.
  expect(new URL(page.url()).pathname).toBe('/fast-switch');
});

/** Somebody who came early that day and never left. */
async function addForgottenClockOut(username: string, day: Date) {
  // Stores a clock-in at 00:02 of the given day and no clock-out. The user is created first, as
  // the log needs its id.
  const { client, user, organizationId: organization_id } = await connectToDemo();
  const { data: person } = await client
    .from('simple_users')
    .insert({ organization_id, username, pin: 'none' })
    .select('id')
    .single()
    .throwOnError();
  await client
    .from('attendance_logs')
    .insert({
      organization_id,
      simple_user_id: person.id,
      event_type: 'clock_in',
      event_time: addMinutes(startOfDay(day), 2).toISOString(),
      edited_by: user?.id,
      edit_note: 'Hoja de horas',
    })
    .throwOnError();
}

test('a correction that fails halfway keeps what is saved, and the rest can follow', async () => {
  const today = new Date();
  await addForgottenClockOut('Nubia', today);
  const page = await openSignedIn('/logs');
  // It may be midnight by now.
  await travelTo(page, setHours(today, 12));
  await page.reload();
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Attendance report' }).click();
  await press(page, 'Run');
  await page.getByLabel('Only incomplete').click();
  await press(page, 'Edit Nubia');

  const form = page.getByRole('dialog');
  // The clock-in moves from 00:02 to 00:00 and the clock-out becomes 00:01, which the report later
  // shows as 1m.
  await form.getByLabel('Time').fill('00:00');
  await press(page, 'Add clock out');
  await form.getByLabel('Time').last().fill('00:01');
  await form.getByLabel('Reason *').fill('Forgot her card');
  const methods: string[] = [];
  await page.route('**/rest/v1/attendance_logs*', (route) => {
    const method = route.request().method();
    if (method !== 'GET') methods.push(method);
    // The method is pushed before it is judged, so a length of 2 means the second write: the PATCH
    // passes, the first POST is cut off, and the POST of the next save is the third and passes.
    return method === 'POST' && methods.length === 2 ? route.abort() : route.continue();
  });
  await press(page, 'Save');
  await page.getByText('We could not add the attendance record.').waitFor();
  await press(page, 'Save');
  await page.getByText('Attendance updated').waitFor();
  // The second save sends the clock-out alone, since the corrected clock-in was already stored.
  expect(methods).toEqual(['PATCH', 'POST', 'POST']);

  // Her day is complete now, so the filter has to be switched off before she shows up again.
  await page.getByLabel('Only incomplete').click();
  await page.getByRole('row', { name: /Nubia.* 1m/ }).waitFor();
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    press(page, 'Export report'),
  ]);
  expect(download.suggestedFilename()).toMatch(/^attendance_report_.*\.xlsx$/);
});
