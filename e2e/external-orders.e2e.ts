import type { Page } from 'playwright-core';
import { beforeAll, expect, test } from 'vitest';
import { localFetch } from '../backend/local-network';
import { placeOrder } from '../backend/practice/ordering-channel/place-order';
import { press } from './testing/cashier';
import { installBridge, plugInPrinter, setPrinters } from './testing/desktop';
import { openSignedIn } from './testing/open';
import { connectToDemo, openDay } from './testing/open-day';

beforeAll(openDay);

/** The other journeys share the restaurant, and a new order would come up on their devices too. */
const showAsNew = (page: Page) =>
  page.route('**/rest/v1/tabs?*source_type=eq.external*', async (route) => {
    const request = route.request();
    const response = await localFetch(request.url(), { headers: await request.allHeaders() });
    const answer: object | object[] = await response.json();
    const asNew = (order: object) => ({ ...order, external_order_status: 'pending' });
    await route.fulfill({
      json: Array.isArray(answer) ? answer.map(asNew) : asNew(answer),
      headers: { 'access-control-allow-origin': '*' },
    });
  });

test('an order from outside comes up, gets another dish, and is paid at the counter', async () => {
  const { client } = await connectToDemo();
  const orderId = await placeOrder(client, {
    customer: 'Mariana Quesada',
    status: 'accepted',
    items: { Chifrijo: 1 },
    metadata: { orderType: 'pickup', paymentLocation: 'counter' },
  });
  const page = await openSignedIn('/auth');
  await showAsNew(page);
  await page.goto('/clients');
  const order = page.getByRole('listitem', { name: 'Mariana Quesada' });
  const accept = order.getByRole('button', { name: 'Accept' });
  expect(await accept.isDisabled()).toBe(true);
  await order.getByRole('radio', { name: '15 min' }).click();
  expect(await accept.isDisabled()).toBe(false);
  // One that the device remembers comes up too. Saves it, as it does within seconds.
  await page.evaluate(() => dispatchEvent(new Event('pagehide')));
  await page.reload();
  await accept.waitFor();

  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await page.keyboard.press('Escape');
  await press(page, 'External Orders');
  await order.getByText('Accepted').waitFor();

  const pay = async (meanwhile = async () => {}) => {
    await order.getByRole('button', { name: 'Mark Completed' }).click();
    await page.getByRole('button', { name: 'Colones' }).click();
    await meanwhile();
    await page.getByRole('button', { name: 'Confirm and Complete Order' }).dblclick();
  };
  await pay(async () => {
    await client.from('tab_items').update({ quantity: 2 }).eq('tab_id', orderId).throwOnError();
    await page.getByText('2x Chifrijo').waitFor();
  });
  await page.getByText('The bill has changed').waitFor();

  await order.getByRole('button', { name: 'Edit order' }).click();
  await press(page, 'Add Item');
  await page.getByRole('button', { name: 'Fresco de cas' }).first().click();
  let letThrough = () => {};
  const isLetThrough = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route('**/rpc/add_tab_lines', (route) => isLetThrough.then(() => route.continue()));
  await press(page, 'Add to Tab');
  await page.getByRole('button', { name: 'Adjust quantity: Fresco de cas' }).waitFor();
  await page.getByRole('dialog', { name: 'Edit order' }).getByText('Close').click();
  await order.getByText('1x Fresco de cas').waitFor();

  await pay();
  // The drink is still on its way, and the sale waits for it.
  await page.waitForTimeout(500);
  letThrough();
  await order.waitFor({ state: 'detached' });
  const readSale = async () =>
    (await client.from('sales').select('total, invoice_id').eq('tab_id', orderId)).data;
  await expect
    .poll(readSale)
    .toEqual([{ total: 8_400, invoice_id: expect.stringMatching(/^practica-/) }]);
  const { data: lines } = await client.from('tab_items').select('id').eq('tab_id', orderId);
  expect(lines).toHaveLength(2);
});

test('an order that is accepted as the page closes has its ticket once the page is back', async () => {
  const { client } = await connectToDemo();
  const items = { Chifrijo: 1 };
  const id = await placeOrder(client, { customer: 'Sin respuesta', status: 'accepted', items });
  const { papers, port } = await plugInPrinter();
  const page = await openSignedIn('/auth');
  const printer = { id: 'grill', host: '127.0.0.1', port, duties: ['kitchen'] };
  await setPrinters(page.context(), {
    genericEscposPrintersConfig: { enabled: true, printers: [printer] },
  });
  await installBridge(page.context(), 'linux');
  await showAsNew(page);
  await page.route('**/rpc/accept_external_order', (route) => route.abort());
  await page.goto('/tabs');
  const order = page.getByRole('listitem', { name: 'Sin respuesta' });
  await order.getByRole('radio', { name: '15 min' }).click();
  const acceptance = page.waitForRequest('**/rpc/accept_external_order');
  await order.getByRole('button', { name: 'Accept' }).click();
  const { p_metadata: external_metadata } = (await acceptance).postDataJSON();
  await page.goto('about:blank');
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  const orders = page.waitForResponse('**/rest/v1/tabs?*source_type=eq.external*');
  await page.goto('/tabs');
  await (await orders).finished();
  expect(papers).toEqual([]);
  await client.from('tabs').update({ external_metadata }).eq('id', id).throwOnError();
  await expect.poll(() => papers).toEqual([expect.stringContaining('1 x Chifrijo')]);
  expect(papers.join()).not.toContain('REIMPRESION');
});
