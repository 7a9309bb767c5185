/*
 * Browser journeys through the tabs of the register: splitting, transferring and paying them,
 * quick sales, and work while the backend can't be reached. Every register is a browser context of
 * its own, but they share one demo backend, so what one device does is awaited on another as a row
 * that shows customer and total. The expected totals follow from three prices: Chifrijo ₡3,600,
 * Cerveza nacional ₡1,900, Fresco de cas ₡1,200. Tabs outlive the test that opened them, which is
 * why each test uses customer names of its own.
 */
import type { Page } from 'playwright-core';
import { beforeAll, expect, test } from 'vitest';
import { openTab, order, press, row } from './testing/cashier';
import { hideMissingDocuments, openRegister, PHONE } from './testing/open';
import { connectToDemo, openDay } from './testing/open-day';

beforeAll(openDay);

/**
 * The entries exist only while the menu is open, so the button comes first. It acts on the tab
 * that is selected at that moment.
 */
async function choose(page: Page, action: string) {
  await press(page, 'Actions');
  await page.getByRole('menuitem', { name: action }).click();
}

test('friends part: one pays a beer and leaves, the other joins another table', async () => {
  const page = await openRegister();
  await openTab(page, 'Terraza', 'Fresco de cas');
  await openTab(page, 'Rosa y Memo', 'Chifrijo', 'Cerveza nacional', 'Cerveza nacional');
  await row(page, /Rosa y Memo.*₡7,400.00/).waitFor();

  await choose(page, 'Split Tab');
  // One click takes one of the two beers, so ₡7,400 becomes ₡1,900 for Memo and ₡5,500 for the
  // rest.
  await page.getByRole('button', { name: 'x2 Cerveza nacional' }).click();
  await page.getByLabel('New Customer Name').fill('Memo');
  await press(page, 'Create Split Tab');
  await page.getByRole('dialog', { name: 'Close Tab' }).getByText('₡1,900.00').first().waitFor();
  await press(page, 'Complete Transaction');
  // Anchored, because "Rosa y Memo" contains the name too and stays in the list.
  await row(page, /^Memo/).waitFor({ state: 'hidden' });

  await row(page, /Rosa y Memo.*₡5,500.00/).click();
  await choose(page, 'Transfer all and close');
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Terraza' }).click();
  await press(page, 'Transfer and close');
  await row(page, 'Rosa y Memo').waitFor({ state: 'hidden' });
  // ₡1,200 that stood there before, and ₡5,500 that came over.
  await row(page, /Terraza.*₡6,700.00/).waitFor();
});

test('a dish that goes to another bill leaves the first one on every register', async () => {
  const [bar, terrace] = await Promise.all([openRegister(), openRegister()]);
  await openTab(bar, 'Norma', 'Chifrijo', 'Fresco de cas');
  // The terrace has to know the undivided tab first; otherwise the rows below could come from a
  // first load and would not show that a change reaches it.
  await row(terrace, /Norma.*₡4,800.00/).waitFor();
  await choose(bar, 'Split Tab');
  await press(bar, 'x1 Chifrijo');
  await bar.getByLabel('New Customer Name').fill('Olga');
  await press(bar, 'Create Split Tab');
  // ₡4,800 falls apart into ₡3,600 for the dish and ₡1,200 for the drink that stays.
  await row(terrace, /Olga.*₡3,600.00/).waitFor();
  await row(terrace, /Norma.*₡1,200.00/).waitFor();
});

test('two registers serve one tab, and its bill is paid once', async () => {
  const [bar, terrace] = await Promise.all([openRegister(), openRegister(PHONE)]);
  // The register has already loaded by now, so the route only takes effect with the reload that
  // follows.
  await hideMissingDocuments(terrace);
  await terrace.reload();
  await openTab(bar, 'Sofía', 'Fresco de cas');
  await row(terrace, /Sofía.*₡1,200.00/).click();
  await press(terrace, 'Add Item');
  await order(terrace, 'Chifrijo');
  await row(bar, /Sofía.*₡4,800.00/).click();
  // The last order stands last, where everybody looks for it.
  await bar.getByRole('article').getByRole('listitem').last().getByText('Chifrijo').waitFor();

  const backend = /\/\/demo\.localhost/;
  // This cuts off the terrace alone. It still takes the payment and closes its dialog, while the
  // bar pays the same tab with a working connection.
  await terrace.context().route(backend, (route) => route.abort());
  await row(terrace, 'Sofía').click();
  await press(terrace, /^Pay/);
  await press(terrace, 'Complete Transaction');
  await terrace.getByRole('dialog', { name: 'Close Tab' }).waitFor({ state: 'hidden' });
  await press(bar, /^Pay/);
  await press(bar, 'Complete Transaction');
  await row(bar, 'Sofía').waitFor({ state: 'hidden' });
  // Only now, with the bar done, can the terrace's payment go out. Reconnecting earlier would
  // leave it open which of the two comes second and is refused.
  await terrace.context().unroute(backend);

  await press(terrace, /Not recorded/);
  await terrace.getByText('This tab was already paid on another device.').waitFor();
  await press(terrace, 'Discard');
  // Looked up inside the confirmation, since the button that opened it has the same name and
  // `press` takes the first match.
  await terrace.getByRole('alertdialog').getByRole('button', { name: 'Discard' }).click();
  await terrace.getByText('This tab was already paid').waitFor({ state: 'hidden' });
});

test('a quick sale of which nothing came does not stay open', async () => {
  const page = await openRegister();
  const { client } = await connectToDemo();
  const startQuickSale = async () => {
    // Listening starts before the click, or a fast request would be missed. Its body is the source
    // of the tab's id, by which the returned function asks the backend for the state of this one
    // sale.
    const opening = page.waitForRequest(/rpc\/open_tab/);
    await press(page, 'Quick Sale');
    const { p_tab } = (await opening).postDataJSON();
    return async () => {
      const { data } = await client.from('tabs').select('is_open').eq('id', p_tab.id).maybeSingle();
      // Undefined when there is no such row, so a poll for `false` passes only once the tab was
      // stored and then closed.
      return data?.is_open;
    };
  };
  // This tab serves later as the next guest, to whom the cashier goes on.
  await openTab(page, 'Don Lencho', 'Chifrijo');
  const leftAtOnce = await startQuickSale();
  await press(page, 'Close');
  await expect.poll(leftAtOnce).toBe(false);

  const leftLater = await startQuickSale();
  // Picked but never added to the tab, so the sale still has no order when the dialog closes.
  await page.getByRole('dialog').getByRole('button', { name: 'Chifrijo' }).first().click();
  await press(page, 'Close');
  // It may still be wanted, until somebody goes on to the next guest.
  await expect.poll(leftLater).toBe(true);
  await row(page, 'Don Lencho').click();
  await expect.poll(leftLater).toBe(false);

  const leftByReload = await startQuickSale();
  await page.getByRole('dialog').getByRole('button', { name: 'Chifrijo' }).first().click();
  await page.reload();
  await expect.poll(leftByReload).toBe(false);
});

test('what was picked for a tab that another register closes is named', async () => {
  const [bar, terrace] = await Promise.all([openRegister(), openRegister()]);
  await openTab(bar, 'Apurado', 'Chifrijo');
  await row(terrace, 'Apurado').click();
  await press(terrace, 'Add Item');
  const products = terrace.getByRole('dialog');
  // Not `order`, which would also press "Add to Tab": the drink must still be waiting in the
  // dialog when the bar closes the tab.
  await products.getByRole('button', { name: 'Fresco de cas' }).first().click();
  await press(bar, /^Pay/);
  await press(bar, 'Complete Transaction');
  await terrace.getByText('Not ordered: 1 × Fresco de cas').waitFor();
  await products.waitFor({ state: 'hidden' });
});

test('what is ordered in an evening offline survives a restart, and arrives later', async () => {
  const [page, office] = await Promise.all([openRegister(), openRegister()]);
  // Either a row or the empty list shows that the tabs have loaded; cutting the connection before
  // that would test a register that never started.
  await row(page, /./).first().or(page.getByText('No open tabs')).waitFor();
  // The pattern names the hosts of the data only, so the page itself can still be reloaded further
  // down.
  const backends = /\/\/(demo|registry)\.localhost/;
  await page.context().route(backends, (route) => route.abort());
  await openTab(page, 'Apagón', 'Chifrijo');
  await row(page, /Apagón.*₡3,600.00/).waitFor();
  await page.reload();
  await row(page, /Apagón.*₡3,600.00/).click();
  await press(page, 'Add Item');
  await order(page, 'Fresco de cas');
  await row(page, /Apagón.*₡4,800.00/).waitFor();
  // `count` does not wait. By now the tab has been through a reload and a second order, and still
  // nothing of it has reached the office.
  expect(await row(office, 'Apagón').count()).toBe(0);

  await page.context().unroute(backends);
  // Longer than the 20 seconds that `openPage` sets as default, as the register has to notice by
  // itself that it can send again.
  await row(office, /Apagón.*₡4,800.00/).waitFor({ timeout: 30_000 });
});
