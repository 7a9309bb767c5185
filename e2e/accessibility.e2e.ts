/*
 * Walks through the pages of the program and their dialogs and expects no accessibility faults on
 * any listed screen. Each row of `PAGES` becomes one test: it signs in at the path, makes the
 * presses that lead to a screen, waits for its text and then checks what is there. To cover a new
 * dialog, add its text and presses to the row of its page.
 */
import { expect, test } from 'vitest';
import { accessibilityFaults } from './testing/accessibility';
import { openSignedIn } from './testing/open';
import { openDay } from './testing/open-day';

/** A text on the screen, and the presses that lead from the page to it. */
type Screen = [text: string | RegExp, ...presses: (string | RegExp)[]];

/**
 * The first screen of each row has no presses. The second one starts from it without loading the
 * page again, so a press there would leave its traces.
 */
const PAGES: [path: string, ...screens: Screen[]][] = [
  [
    '/tabs',
    ['Quick Sale'],
    ['Customer Name', 'New Tab'],
    ['Sin cebolla', 'Quick Sale', /^Chifrijo/, 'Notes'],
    ['Add to order', 'Quick Sale', /Almuerzo ejecutivo/],
    ['Complete Transaction', /Equipo de los jueves/, /^Pay/],
    ['Split Total', /Equipo de los jueves/, 'Actions', 'Split Tab'],
  ],
  ['/kitchen', ['Total time']],
  [
    '/products',
    ['Chifrijo'],
    ['Product Name', 'Manage', 'Add product with recipe'],
    ['Product Name', 'Actions: Chifrijo', 'Edit'],
  ],
  ['/ingredients', ['Tilapia'], ['Minimum', 'Actions: Tilapia', 'Edit']],
  ['/providers', ['Licores del Valle'], ['Bank Account', 'Edit: Licores del Valle']],
  ['/clients', ['Comercial Las Brumas'], ['Identification', 'Add Client']],
  ['/sales', ['Total Revenue'], ['Today', /^Date: /], ['Analyze', 'AI Insights']],
  [
    '/cash',
    ['Open accounts'],
    ['Terminal Total', 'Accept'],
    ['Amount', 'Accept', 'Add Withdrawal'],
  ],
  ['/logs', ['Run']],
  ['/settings', ['Settings']],
  ['/messages', ['Create Message'], ['Expires at', 'Create Message']],
  [
    '/reservations',
    ['New Reservation'],
    ['Hour', 'New Reservation'],
    ['Closed weekdays', 'Settings'],
  ],
  ['/fast-switch', ['Beto']],
];

test.each(PAGES)('everyone can read and use %s and its dialogs', async (path, ...screens) => {
  await openDay();
  const page = await openSignedIn(path, { reducedMotion: 'reduce' });
  for (const [index, [text, ...presses]] of screens.entries()) {
    // The first screen is the page itself, where the second one begins.
    if (index > 1) await page.goto(path);
    for (const name of presses) {
      const button = page.getByRole('button', { name });
      // A press can mean a button or an entry of an opened menu. Menu entries given as text have
      // to match in full, while part of a button's name is enough.
      await button
        .or(page.getByRole('menuitem', { name, exact: true }))
        .first()
        .click();
    }
    // The same text can stand on the page and in the dialog over it; the last visible one is
    // awaited.
    await page.getByText(text).filter({ visible: true }).last().waitFor();
    expect(await accessibilityFaults(page), String(text)).toEqual([]);
  }
});
