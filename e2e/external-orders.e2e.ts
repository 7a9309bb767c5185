import { beforeAll, expect, test } from 'vitest';
import { placeOrder } from '../backend/practice/ordering-channel/place-order';
import { press } from './testing/cashier';
import { openSignedIn } from './testing/open';
import { connectToDemo, openDay } from './testing/open-day';

beforeAll(openDay);

test('an order from outside comes up, gets another dish, and is paid at the counter', async () => {
  const page = await openSignedIn('/clients');
  await page.getByRole('button', { name: 'External Orders' }).waitFor();
  const { client } = await connectToDemo();
  const orderId = await placeOrder(client, {
    customer: 'Mariana Quesada',
    items: { Chifrijo: 1 },
    metadata: { orderType: 'pickup', paymentLocation: 'counter' },
  });
  const order = page.getByRole('listitem', { name: 'Mariana Quesada' });
  await order.getByText('1x Chifrijo').waitFor();

  await order.getByRole('button', { name: 'Edit order' }).click();
  await press(page, 'Add Item');
  await page.getByRole('button', { name: 'Horchata' }).first().click();
  await press(page, 'Add to Tab');
  await page.getByRole('button', { name: 'Adjust quantity: Horchata' }).waitFor();
  await page.getByRole('dialog', { name: 'Edit order' }).getByText('Close').click();
  await order.getByText('1x Horchata').waitFor();

  await order.getByRole('radio', { name: '15 min' }).click();
  await order.getByRole('button', { name: 'Accept' }).dblclick();
  await order.getByText('Accepted').waitFor();
  await order.getByRole('button', { name: 'Mark Completed' }).click();
  await page.getByRole('button', { name: 'Colones' }).click();
  await press(page, 'Confirm and Complete Order');
  await order.waitFor({ state: 'detached' });

  const readSale = async () =>
    (await client.from('sales').select('invoice_id').eq('tab_id', orderId)).data;
  await expect.poll(readSale).toEqual([{ invoice_id: expect.stringMatching(/^practica-/) }]);
});
