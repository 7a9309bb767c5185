/*
 * Takes orders through the register in a real browser while something stands in their way, and
 * checks that they still end up on a tab. One test after another blocks a request, deletes the
 * tab, fills the storage or hangs the printer, then reads the rows on the screen. They share the
 * day that `openDay` opens once, so each uses customer names of its own to find its rows.
 */
import { beforeAll, expect, test } from 'vitest';
import { openTab, order, press, row } from './testing/cashier';
import { installBridge, plugInPrinter, setPrinters } from './testing/desktop';
import { hideMissingDocuments, openRegister } from './testing/open';
import { connectToDemo, openDay } from './testing/open-day';

beforeAll(openDay);

test('an order that was not sent hides no other tab after an update', async () => {
  const page = await openRegister();
  // The wait is set up before the press, or a quick answer could pass unheard.
  const recorded = page.waitForResponse('**/rpc/add_tab_lines');
  await openTab(page, 'Antes', 'Chifrijo');
  await row(page, /Antes.*₡3,600.00/).waitFor();
  // The first order must have its answer before the same call is blocked below, or "Antes" would
  // be left unsent too.
  await recorded;
  await page.route('**/rpc/add_tab_lines', (route) => route.abort());
  const tried = page.waitForEvent('requestfailed', (asked) =>
    asked.url().endsWith('/add_tab_lines'),
  );
  await openTab(page, 'Sin enviar', 'Chifrijo');
  await tried;
  // Gone before the line is free again: it would send the order itself in its last moment.
  await page.goto('about:blank');

  // An update throws the saved copy away.
  await page.addInitScript(() => void indexedDB.deleteDatabase('mokara-query-cache'));
  // The order arrives before the screen asks for the tabs.
  const sent = page.waitForResponse('**/rpc/add_tab_lines');
  await page.unroute('**/rpc/add_tab_lines');
  await page.route('**/rest/v1/organizations?*', async (route) => {
    // `sent` has been listening since before the page was opened, so an answer that came before
    // this request counts as well. The 300 ms let the page take that answer in first.
    await sent;
    await page.waitForTimeout(300);
    await route.continue();
  });
  await page.goto('/tabs');
  await row(page, /Sin enviar.*₡3,600.00/).waitFor();
  // With the saved copy gone, a list made of nothing but the order just sent would lack this row.
  await row(page, /Antes.*₡3,600.00/).waitFor();
});

test('an order for a tab that was deleted elsewhere goes to a new tab with one press', async () => {
  const page = await openRegister();
  await hideMissingDocuments(page);
  await page.reload();
  await openTab(page, 'Perdida', 'Chifrijo');
  const { client } = await connectToDemo();
  const [tab] = (
    await client.from('tabs').select('id').eq('customer_name', 'Perdida').throwOnError()
  ).data;
  await row(page, 'Perdida').click();
  await press(page, 'Add Item');
  // The feed would take the tab from the screen before the cashier is done.
  await page.route('**/rpc/add_tab_lines', async (route) => {
    // The request is held while a second client deletes the tab, so the order reaches the server
    // for a tab that is no longer there.
    await client.rpc('delete_tab', { p_tab_id: tab?.id ?? '' }).throwOnError();
    await route.continue();
  });
  await order(page, 'Agua embotellada');
  await page.getByText('Nothing is lost: you will find it under "Not recorded".').waitFor();
  // Left in place, this would run the deletion again when the new tab's order goes out.
  await page.unroute('**/rpc/add_tab_lines');
  await press(page, /Not recorded/);
  await press(page, 'Put on a new tab');
  // 1,000 is the water alone: the Chifrijo for 3,600 went with the deleted tab, and only the lost
  // order moves.
  await row(page, /Perdida.*₡1,000.00/).waitFor();
  await page.getByRole('heading', { name: 'Order: Perdida' }).waitFor({ state: 'hidden' });
});

test('a device that can store nothing more still sends its orders after a reload', async () => {
  const page = await openRegister();
  await page.evaluate(() => {
    // Starts with 4,194,304 characters, repeats a size while it fits and halves it when refused,
    // until not even one character goes in. `name` grows after a refusal too, so no key is written
    // twice.
    for (let size = 2 ** 22, name = 0; size >= 1; name++) {
      try {
        localStorage.setItem(`other program ${name}`, 'x'.repeat(size));
      } catch {
        size /= 2;
      }
    }
  });
  await page.reload();
  const sent = page.waitForResponse('**/rpc/add_tab_lines');
  await openTab(page, 'Sin espacio', 'Chifrijo');
  expect((await sent).ok()).toBe(true);
});

test('an order and its ticket are kept although the page is reloaded in the same moment', async () => {
  const page = await openRegister();
  const { papers, port, setMood } = await plugInPrinter();
  const printer = { id: 'grill', host: '127.0.0.1', port, duties: ['kitchen'] };
  await setPrinters(page.context(), {
    genericEscposPrintersConfig: { enabled: true, printers: [printer] },
  });
  await installBridge(page.context(), 'linux');
  await page.reload();
  await openTab(page, 'Recargada', 'Chifrijo');
  await expect.poll(() => papers).toHaveLength(1);
  // The first ticket is on paper by now, so only the second one meets the hanging printer.
  await setMood('hangs');
  await row(page, /Recargada.*3,600/).click();
  await page.route('**/rpc/add_tab_lines', (route) => route.abort());
  await press(page, 'Add Item');
  await page.getByRole('dialog').getByRole('button', { name: 'Chifrijo' }).first().click();
  await page
    .getByRole('button', { name: 'Add to Tab' })
    .evaluate((button) => button.addEventListener('click', () => location.reload()));
  // A tablet that is busy drawing answers its storage late.
  const device = await page.context().newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: 20 });
  const reloaded = page.waitForEvent('load');
  await press(page, 'Add to Tab');
  await reloaded;
  await device.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  // 3,600 + 3,600 = 7,200: the second Chifrijo counts although its call is still blocked after the
  // reload, so it must come from the device.
  await row(page, /Recargada.*7,200/).waitFor();
  await page.getByText('Did the ticket of Recargada come out?').waitFor();
});
