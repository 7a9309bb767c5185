import type { Page } from 'playwright-core';
import { beforeAll, expect, test } from 'vitest';
import { localFetch } from '../backend/local-network';
import { openTab, order, press, row } from './testing/cashier';
import { openRegister, PHONE } from './testing/open';
import { connectToDemo, openDay } from './testing/open-day';

beforeAll(openDay);

/** A tab of 7,300 colones with its charges, and its payment dialog. */
async function startPaying(page: Page, customer: string) {
  await openTab(page, customer, 'Arroz con pollo', 'Chifrijo');
  await press(page, /^Pay/);
  const dialog = page.getByRole('dialog', { name: 'Close Tab' });
  const choose = (method: string, group = 'Payment Method') =>
    dialog
      .getByRole('group', { name: group })
      .getByRole('button', { name: method, exact: true })
      .click();
  return { dialog, choose };
}

/** The sales of a customer, once there are any. */
async function salesTo(customer: string) {
  const { client } = await connectToDemo();
  const { data: methods } = await client.from('payment_methods').select('id, name').throwOnError();
  const read = async () => {
    const { data } = await client
      .from('sales')
      .select('total, tip, iva, service_charge, payment_methods, sinpe_photo_url')
      .eq('customer_name', customer)
      .throwOnError();
    return data;
  };
  await expect.poll(read).not.toEqual([]);
  return (await read()).map((sale) => ({
    ...sale,
    payment_methods: (sale.payment_methods as Record<string, unknown>[]).map(
      ({ methodId, ...payment }) => ({
        ...payment,
        ...(methodId ? { method: methods.find(({ id }) => id === methodId)?.name } : {}),
      }),
    ),
  }));
}

test('a guest pays with a note, and the button is pressed twice', async () => {
  const page = await openRegister();
  const { dialog, choose } = await startPaying(page, 'Marta');
  await choose('Colones');
  await press(page, '₡5,000');
  await dialog.getByRole('status').getByText('₡2,300.00').waitFor();
  await press(page, '₡5,000');
  await dialog.getByText('Change').waitFor();
  await dialog.getByText('₡2,700.00').waitFor();
  await dialog.getByRole('button', { name: 'Complete Transaction' }).dblclick();
  await row(page, 'Marta').waitFor({ state: 'hidden' });
  const change = page.getByRole('listitem').filter({ hasText: 'Change ₡2,700.00' });
  await change.getByText('Marta').waitFor();
  expect(await salesTo('Marta')).toEqual([
    {
      total: 7300,
      tip: 0,
      iva: 771.54,
      service_charge: 593.5,
      sinpe_photo_url: null,
      payment_methods: [{ method: 'Colones', amount: expect.closeTo(7300) }],
    },
  ]);

  const next = await startPaying(page, 'Next in line');
  await change.waitFor({ state: 'hidden' });
  await next.choose('Colones');
  await press(page, '₡5,000');
  await press(page, '₡5,000');
  await page.keyboard.press('Enter');
  await row(page, 'Next in line').waitFor({ state: 'hidden' });
});

test('colones, dollars and a card with a tip pay one tab', async () => {
  const page = await openRegister();
  const { dialog, choose } = await startPaying(page, 'Familia Solís');
  await choose('Colones');
  await press(page, '₡2,000');
  await choose('Dólares', 'Remaining');
  await press(page, '$5');
  await choose('Tarjeta', 'Remaining');
  await dialog.getByLabel('Add tip').click();
  await dialog.getByLabel('Tip', { exact: true }).fill('1.000');
  // The first Enter ends the typing, with all to be seen before the second one pays.
  await page.keyboard.press('Enter');
  await dialog.locator('button:enabled:focus', { hasText: 'Complete Transaction' }).waitFor();
  await page.keyboard.press('Enter');
  await row(page, 'Familia Solís').waitFor({ state: 'hidden' });
  const [sale] = await salesTo('Familia Solís');
  expect(sale).toMatchObject({ total: 7300, tip: 1000 });
  expect(sale?.payment_methods).toEqual([
    { method: 'Colones', amount: 2000 },
    { method: 'Dólares', amount: 5 },
    { method: 'Tarjeta', amount: expect.closeTo(7300 - 2000 - 5 * 508) },
    { totalDollarsReceived: 5 },
  ]);
});

test('a double tap on a second way to pay switches nothing beneath it', async () => {
  const page = await openRegister({ viewport: { width: 768, height: 1024 } });
  await openTab(page, 'Dos toques', 'Arroz con pollo', 'Chifrijo');
  await row(page, 'Dos toques').click();
  await press(page, /^Pay/);
  const dialog = page.getByRole('dialog', { name: 'Close Tab' });
  await dialog.getByLabel('Received amount').fill('2000');
  await page.keyboard.press('Enter');
  const rest = dialog.getByRole('group', { name: 'Remaining' });
  await rest.getByRole('button', { name: 'Colones' }).dblclick();
  await dialog.getByRole('button', { name: 'Delete Colones' }).waitFor();
  expect(await dialog.getByRole('switch', { checked: true }).count()).toBe(0);
});

test('on a small phone, either of two payments can be taken back', async () => {
  const page = await openRegister({ ...PHONE, viewport: { width: 360, height: 740 } });
  await openTab(page, 'Chico', 'Chifrijo');
  await row(page, 'Chico').click();
  await press(page, /^Pay/);
  await press(page, 'Colones');
  await page.getByLabel('Received amount').fill('1.000');
  await page.keyboard.press('Enter');
  await page.getByRole('group', { name: 'Remaining' }).getByText('SINPE Móvil').click();
  const remove = page.getByRole('button', { name: 'Delete SINPE Móvil' });
  const box = await remove.boundingBox();
  expect((box?.x ?? 360) + (box?.width ?? 0)).toBeLessThan(360);
});

test('what was nearly put on the staff is charged in full after all', async () => {
  const page = await openRegister();
  const { dialog, choose } = await startPaying(page, 'Beto');
  await choose('Personal');
  await dialog.getByText('₡5,934.96').first().waitFor();
  await press(page, 'Close');
  await row(page, /Beto.*₡7,300.00/).waitFor();
  await press(page, /^Pay/);
  await press(page, 'Complete Transaction');
  await row(page, 'Beto').waitFor({ state: 'hidden' });
  expect(await salesTo('Beto')).toMatchObject([{ total: 7300, iva: 771.54 }]);
});

test('a tab without IVA charges none and offers no invoice, also to the guest who pays apart', async () => {
  const page = await openRegister();
  await openTab(page, 'Exonerada', 'Arroz con pollo', 'Chifrijo');
  const { client } = await connectToDemo();
  const untaxed = { iva_disabled: true };
  await client.from('tabs').update(untaxed).eq('customer_name', 'Exonerada').throwOnError();
  await row(page, /Exonerada.*₡6,528.46/).waitFor();

  await press(page, 'Actions');
  await page.getByRole('menuitem', { name: 'Split Tab' }).click();
  await press(page, 'x1 Chifrijo');
  await page.getByLabel('New Customer Name').fill('Prima exonerada');
  await press(page, 'Create Split Tab');
  const dialog = page.getByRole('dialog', { name: 'Close Tab' });
  await dialog.getByText('₡3,219.51').first().waitFor();
  expect(await dialog.getByText('Create electronic invoice').count()).toBe(0);
  await press(page, 'Complete Transaction');
  await row(page, 'Prima exonerada').waitFor({ state: 'hidden' });
  const [sale] = await salesTo('Prima exonerada');
  expect(sale).toMatchObject({ total: 3219.51, iva: 0 });
});

test('nothing is charged on a closed day, which somebody else opens meanwhile', async () => {
  const page = await openRegister();
  const openings = /cash_day_openings/;
  await page.context().route(openings, (route) => route.fulfill({ json: [] }));
  await page.reload();
  await page.getByText('The register is closed').waitFor();
  await openTab(page, 'Temprano', 'Chifrijo');
  await press(page, /^Pay/);
  await page.getByText('Open the day from Tabs before recording sales.').waitFor();

  await press(page, 'Open day');
  const dialog = page.getByRole('dialog', { name: 'Open day' });
  await press(page, 'Adjust float');
  await dialog.getByLabel('Cash in register').fill('25.000');
  await dialog.getByText('₡25,000.00', { exact: true }).waitFor();
  await page.context().unroute(openings);
  await page.keyboard.press('Enter');
  await page.getByText('The day was already opened from another device').waitFor();
  await dialog.waitFor({ state: 'hidden' });
  await press(page, /^Pay/);
  await press(page, 'Complete Transaction');
  await row(page, 'Temprano').waitFor({ state: 'hidden' });
});

test('a SINPE transfer keeps the photo that proves it', async () => {
  const page = await openRegister();
  const { dialog, choose } = await startPaying(page, 'Ligia');
  await choose('SINPE Móvil');
  await press(page, 'Take Picture');
  // This device has none, or may not use it.
  await page.getByText(/No camera|Camera access denied/).waitFor();
  const photo = await page.screenshot({ type: 'jpeg' });
  await page
    .getByLabel('Upload Photo')
    .setInputFiles({ name: 'sinpe.jpg', mimeType: 'image/jpeg', buffer: photo });
  await dialog.getByText('Photo captured successfully').waitFor();
  await press(page, 'Complete Transaction');
  await row(page, 'Ligia').waitFor({ state: 'hidden' });

  const [sale] = await salesTo('Ligia');
  const { client } = await connectToDemo();
  const photos = client.storage.from('sinpe-photos');
  const { data } = await photos.createSignedUrl(sale?.sinpe_photo_url ?? '', 60);
  const stored = await localFetch(data?.signedUrl ?? '');
  expect((await stored.arrayBuffer()).byteLength).toBe(photo.length);
});

/** Another register orders one more dish, and this one hears of it once `answer` is called. */
async function orderUnseen(page: Page, other: Page, customer: string) {
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route(/\/rest\/v1\/tabs\?/, (route) => answered.then(() => route.continue()));
  await row(other, customer).click();
  await press(other, 'Add Item');
  const ordered = other.waitForResponse('**/rpc/add_tab_lines');
  await order(other, 'Chifrijo');
  await row(other, new RegExp(`${customer}.*7,200`)).waitFor();
  return { answer, tabId: (await ordered).request().postDataJSON().p_tab_id };
}

test('what another register has just added is shown before it is charged', async () => {
  const [page, other] = [await openRegister(), await openRegister()];
  await page.clock.install();
  await page.reload();
  await openTab(other, 'Cuenta vieja', 'Chifrijo');
  await row(page, /Cuenta vieja.*3[.,]600/).click();

  const { answer, tabId } = await orderUnseen(page, other, 'Cuenta vieja');
  await press(page, /^Pay/);
  const complete = page.getByRole('button', { name: 'Complete Transaction' });
  await complete.click({ trial: true });
  // The register waits a second for the answer, and a busy machine may need longer.
  await page.clock.pauseAt(Date.now() + 5_000);
  await complete.dblclick();
  const read = page.waitForResponse((response) => response.url().includes(`id=eq.${tabId}`));
  answer();
  await (await read).finished();
  await page.clock.resume();
  await page.getByText('The bill has changed').waitFor();
  // The next dish comes while the guest looks for the card.
  await press(other, 'Add Item');
  await order(other, 'Chifrijo');
  await page.getByRole('dialog').getByText('10,800').first().waitFor();
  await complete.click();
  await complete.click();
  await row(page, 'Cuenta vieja').waitFor({ state: 'hidden' });
  expect(await salesTo('Cuenta vieja')).toMatchObject([{ total: 10800 }]);
});

test('a payment that opens with what another register has just added is taken at once', async () => {
  const [page, other] = [await openRegister(), await openRegister()];
  await openTab(other, 'Cuenta nueva', 'Chifrijo');
  await row(page, /Cuenta nueva.*3[.,]600/).click();
  const { answer } = await orderUnseen(page, other, 'Cuenta nueva');
  // However busy the machine is, the guest was told nothing yet.
  await page.evaluate(() => {
    const opened = performance.now();
    performance.now = () => opened;
  });
  await press(page, /^Pay/);
  await page.getByRole('dialog').getByText('3,600').first().waitFor();
  answer();
  await page.getByRole('dialog').getByText('7,200').first().waitFor();
  await press(page, 'Complete Transaction');
  await row(page, 'Cuenta nueva').waitFor({ state: 'hidden' });
  expect(await salesTo('Cuenta nueva')).toMatchObject([{ total: 7200 }]);
});
