import type { Page } from 'playwright-core';
import { beforeAll, expect, test } from 'vitest';
import { openTab, order, press, row } from './testing/cashier';
import { installBridge, plugInPrinter, setPrinters } from './testing/desktop';
import { openRegister } from './testing/open';
import { openDay } from './testing/open-day';

beforeAll(openDay);

async function restart(page: Page) {
  const organization = page.waitForResponse(/\/rest\/v1\/organizations\?/);
  await page.reload();
  await organization;
}
const duties = ['kitchen', 'bar', 'cashier'];

async function pay(page: Page, customer: string, method: string) {
  await press(page, /^Pay/);
  const dialog = page.getByRole('dialog', { name: 'Close Tab' });
  await dialog.getByRole('button', { name: method, exact: true }).first().click();
  await dialog.getByRole('button', { name: 'Complete Transaction' }).click();
  await row(page, customer).waitFor({ state: 'hidden' });
}

test('kitchen, bar and guest get their papers, also after the printer was off', async () => {
  const page = await openRegister();
  const { papers, port, setMood } = await plugInPrinter();
  const printer = { id: 'all', host: '127.0.0.1', port, duties, currency: 'CRC' };
  await setPrinters(page.context(), {
    genericEscposPrintersConfig: { enabled: true, printers: [printer] },
  });
  await installBridge(page.context(), 'linux');
  await restart(page);

  await openTab(page, 'Impresa', 'Chifrijo', 'Café chorreado');
  await expect.poll(() => papers).toHaveLength(2);
  expect(papers[0]).toMatch(/^ +ORDEN DE COCINA[\s\S]*1 x Chifrijo/);
  expect(papers[1]).toMatch(/^ +ORDEN DE BAR[\s\S]*1 x Café chorreado/);

  await setMood('refuses');
  await press(page, 'Actions');
  await page.getByRole('menuitem', { name: 'Check' }).click();
  await page.getByText('Printer is off').waitFor();
  await setMood('prints');
  await press(page, 'Actions');
  await page.getByRole('menuitem', { name: 'Check' }).click();
  await expect.poll(() => papers[2]).toMatch(/Factura: PREVIEW[\s\S]*Total USD/);
  expect(papers[2]).not.toContain('[drawer]');

  await pay(page, 'Impresa', 'Colones');
  await expect.poll(() => papers[3]).toMatch(/Factura: 0010000101\d{10}\n[\s\S]*\[drawer\]/);
  expect(papers).toHaveLength(4);
});

test('only the ticket that is missing is printed again, marked, also after a reload', async () => {
  const page = await openRegister();
  const [grill, bar] = [await plugInPrinter(), await plugInPrinter()];
  const printers = [
    { id: 'grill', name: 'Parrilla', port: grill.port, duties: ['kitchen'] },
    { id: 'bar', name: 'Barra', port: bar.port, duties: ['bar'] },
  ].map((printer) => ({ ...printer, host: '127.0.0.1', timeout: 1_000 }));
  await setPrinters(page.context(), { genericEscposPrintersConfig: { enabled: true, printers } });
  await installBridge(page.context(), 'linux');
  await restart(page);

  await grill.setMood('refuses');
  await openTab(page, 'Sin comanda', 'Chifrijo', 'Café chorreado');
  await page.getByText('Printer is off: Parrilla').waitFor();
  const notice = page.getByText(/^Sin comanda: /);
  await notice.waitFor();
  // Fails again while the notice is still on its way out.
  await grill.setMood('breaks off');
  const answered = await notice.elementHandle();
  await press(page, 'Print again');
  await answered?.waitForElementState('hidden');
  await notice.waitFor();
  await grill.setMood('prints');
  await press(page, 'Print again');
  await expect.poll(() => grill.papers).toHaveLength(1);
  expect(grill.papers[0]).toMatch(/^ +REIMPRESION\n +ORDEN DE COCINA/);

  await grill.setMood('hangs');
  await openTab(page, 'Recargada', 'Chifrijo', 'Café chorreado');
  await expect.poll(() => bar.papers).toHaveLength(2);
  // The page hears a moment later that the bar has its paper.
  await page.waitForTimeout(1_000);
  await page.reload();
  await page.getByText('Did the ticket of Recargada come out?').waitFor();
  await grill.setMood('prints');
  await page.getByRole('button', { name: 'Print again' }).dblclick();
  await expect.poll(() => grill.papers).toHaveLength(2);
  expect(bar.papers).toHaveLength(2);

  const beside = await page.context().newPage();
  await beside.clock.install();
  await beside.goto('/tabs');
  await beside.getByRole('button', { name: 'New Tab' }).first().waitFor();
  await grill.setMood('hangs');
  await openTab(page, 'Ventana cerrada', 'Chifrijo');
  await page.getByText('Printer is off: Parrilla').waitFor();
  await page.close();
  await beside.clock.fastForward(10_000);
  await beside.getByText('Did the ticket of Ventana cerrada come out?').waitFor();
});

test('a tablet prints on the USB printer of the computer at the counter', async () => {
  const { papers, port } = await plugInPrinter();
  const printers = {
    usbWindowsPrintersConfig: {
      enabled: true,
      printers: [{ id: 'grill', duties: ['kitchen'], printerName: 'EPSON' }],
    },
  };
  const counter = await openRegister();
  await setPrinters(counter.context(), printers);
  await installBridge(counter.context(), 'win32', port);
  const isStation = counter.waitForRequest(/print_stations/);
  await restart(counter);
  await (await isStation).response();

  const tablet = await openRegister();
  await setPrinters(tablet.context(), printers);
  await restart(tablet);
  await openTab(tablet, 'Desde lejos', 'Chifrijo', 'Café chorreado');
  await expect.poll(() => papers, { timeout: 8_000 }).toHaveLength(1);
  expect(papers[0]).toMatch(/ORDEN DE COCINA[\s\S]*1 x Chifrijo/);
});

test('a printer is set up, tried out, and there after a reload', async () => {
  const { papers, port, setMood } = await plugInPrinter();
  const page = await openRegister();
  await installBridge(page.context(), 'linux');
  await page.goto('/#/settings?section=printers');
  await page.reload();
  await press(page, /^Generic ESC\/POS/);
  const printers = page.getByRole('article');
  const count = await printers.count();
  await page.getByRole('button', { name: 'Add Printer Profile' }).dblclick();
  const added = printers.last();
  await added.getByLabel('Profile Name').fill('Terraza');
  await added.getByLabel('Host').fill('127.0.0.1');
  await added.getByLabel('Port').fill(String(port));
  expect(await printers.count()).toBe(count + 1);

  const testPrint = () => added.getByRole('button', { name: 'Test Print' }).click();
  await testPrint();
  await page.getByText(/^Generic ESC\/POS printer not found/).waitFor();
  await page.keyboard.press('Tab');
  await press(page, 'Save');
  await page.getByRole('listitem').getByText('Save', { exact: true }).waitFor();
  await testPrint();
  await expect.poll(() => papers).toEqual([expect.stringContaining('TEST PAGE')]);
  await setMood('refuses');
  await testPrint();
  await page.getByText(/ECONNREFUSED/).waitFor();

  await page.reload();
  await press(page, /^Generic ESC\/POS/);
  await page.getByRole('button', { name: 'Delete Terraza' }).dblclick();
  expect(await printers.count()).toBe(count);
  await press(page, 'Save');
  await expect.poll(() => page.getByRole('button', { name: 'Save' }).isDisabled()).toBe(true);
});

test('what another register ordered can be printed again after the connection is cut', async () => {
  const { port } = await plugInPrinter();
  const page = await openRegister();
  const printer = { id: 'all', host: '127.0.0.1', port, duties };
  await setPrinters(page.context(), {
    genericEscposPrintersConfig: { enabled: true, printers: [printer] },
  });
  await installBridge(page.context(), 'linux');
  await restart(page);
  await openTab(page, 'Dos cajas', 'Chifrijo');

  const other = await openRegister();
  await row(other, 'Dos cajas').click();
  await press(other, 'Add Item');
  await order(other, 'Café chorreado');
  await row(page, /Dos cajas.*2 Items/).waitFor();

  const readOrders = async () => {
    await press(page, 'Actions');
    await page.getByRole('menuitem', { name: 'Reprint order' }).click();
    const dialog = page.getByRole('dialog', { name: 'Reprint kitchen tickets' });
    await dialog.waitFor();
    const text = await dialog.innerText();
    await dialog.getByRole('button', { name: 'Cancel' }).click();
    return text;
  };
  expect(await readOrders()).toMatch(/Chifrijo[\s\S]*Café chorreado/);
  await page.context().setOffline(true);
  expect(await readOrders()).toMatch(/Chifrijo[\s\S]*Café chorreado/);
});
