import type { Page } from 'playwright-core';
import { beforeAll, expect, test } from 'vitest';
import { openTab, press, row, startTab, typePin } from './testing/cashier';
import { DEMO } from './testing/demo';
import { openRegister, PHONE, TABLET } from './testing/open';
import { connectToDemo, openDay } from './testing/open-day';
import { doubleTap } from './testing/thumb';

beforeAll(openDay);

const find = (page: Page, text: string) => page.getByLabel('Search Products').fill(text);

test('a weight, a bundle and wishes are ordered as they were chosen', async () => {
  const page = await openRegister();
  // At a table the kitchen also wants to know the seats.
  await page.getByRole('radio', { name: 'Tables' }).click();
  await press(page, /^Mesa 3$/);
  await press(page, 'Confirm');
  await press(page, 'Add Item');

  await find(page, 'chicharron por');
  await press(page, /^Chicharrón por kilo/);
  await page.keyboard.type('500');
  await page.getByText('₡6,250.00').waitFor();
  await page.keyboard.press('Enter');

  await find(page, 'ejecutivo');
  await press(page, /Almuerzo ejecutivo/);
  const bundle = page.getByRole('dialog', { name: 'Almuerzo ejecutivo' });
  await bundle.getByRole('button', { name: 'Horchata' }).click();
  await bundle.getByRole('button', { name: 'Fresco de cas' }).click();
  expect(await bundle.getByRole('button', { name: 'Add to order' }).isDisabled()).toBe(true);
  await bundle.getByRole('button', { name: 'Casado con pollo' }).click();
  await bundle.getByRole('button', { name: 'Add to order' }).click();

  await find(page, 'bistec');
  await press(page, /^Casado con bistec/);
  await press(page, /^Casado con bistec/);
  const staged = page.getByRole('listitem').filter({ hasText: 'Casado con bistec' });
  await staged.getByRole('button', { name: 'Customer position' }).click();
  await page.getByRole('textbox', { name: 'Position' }).fill('2');
  await page.keyboard.press('Enter');
  await staged.getByRole('button', { name: 'Notes' }).click();
  await press(page, /^Huevo extra/);
  await page.getByRole('textbox', { name: 'Notes' }).fill('sin sal ');
  await press(page, 'Save');
  expect(await staged.count()).toBe(2);
  // With the egg, and what the whole order adds to the bill.
  await staged.getByText('₡4,900.00').waitFor();
  await page.getByText('Total: ₡20,750.00').waitFor();

  await press(page, 'Add to Tab');
  await press(page, /^Mesa 3$/);
  await page.getByRole('button', { name: 'Pay ₡20,750.00' }).waitFor();
  await page.getByRole('button', { name: /^Almuerzo ejecutivo/ }).click();
  await page.getByText('Fresco de cas × 1').waitFor();
  await page.getByText('Casado con pollo × 1').waitFor();
  await page.getByRole('button', { name: /^Casado con bistec.*₡4,400.00/ }).click();
  await page.getByText('Position: 2').waitFor();

  const { client } = await connectToDemo();
  const wishes = async () => {
    const { data } = await client
      .from('kitchen_ticket_items')
      .select('notes')
      .eq('product_name', 'Casado con bistec')
      .throwOnError();
    return data.map(({ notes }) => notes).sort();
  };
  await expect.poll(wishes).toEqual([null, '● Huevo extra\nsin sal']);
});

test('a finger that slides off the button has ordered nothing', async () => {
  const page = await openRegister();
  await startTab(page, 'Don Lalo');
  await press(page, /^Agua embotellada/);
  await page.getByRole('button', { name: 'Add to Tab' }).hover();
  await page.mouse.down();
  const beneath = page.locator('article', { hasText: 'Agua embotellada' });
  await beneath.waitFor();
  await page.mouse.move(700, 30);
  await page.mouse.up();
  await beneath.waitFor({ state: 'detached' });
  await press(page, 'Add to Tab');
  await row(page, /Don Lalo.*₡1,000.00/).waitFor();
});

test('a hurried thumb loses nothing and doubles nothing', async () => {
  const page = await openRegister(TABLET);
  const water = page.getByRole('dialog').getByRole('button', { name: /^Agua embotellada/ });
  await startTab(page, 'Ciclistas');
  await water.click({ clickCount: 12, delay: 1 });
  await page.getByRole('button', { name: 'Add to Tab' }).dblclick();
  await press(page, 'Add Item');
  await water.click();
  await press(page, 'Add to Tab');
  await row(page, /Ciclistas.*₡13,000.00/).waitFor();

  const { client } = await connectToDemo();
  const ordered = async () => {
    const { data } = await client
      .from('tabs')
      .select('tab_items (quantity)')
      .eq('customer_name', 'Ciclistas')
      .throwOnError();
    return data;
  };
  await expect.poll(ordered).toEqual([{ tab_items: [{ quantity: 13 }] }]);
});

test('an order stays in sight when the tablet is turned, and two taps take off one dish', async () => {
  const page = await openRegister({ ...TABLET, viewport: { width: 1024, height: 768 } });
  await startTab(page, 'Vuelta');
  await press(page, /^Chifrijo/);
  await press(page, /^Agua embotellada/);
  await press(page, /^Agua embotellada/);
  await page.getByRole('button', { name: /^Decrease Chifrijo/ }).dblclick();
  await page.setViewportSize({ width: 768, height: 1024 });
  await press(page, 'Add to Tab');
  await press(page, 'Pay ₡2,000.00');
});

test('a double tap that opens a payment does not make it', async () => {
  const page = await openRegister(PHONE);
  await press(page, 'Quick Sale');
  await press(page, /^Chifrijo/);
  await page.getByRole('button', { name: 'Pay', exact: true }).last().dblclick();
  await page.getByRole('dialog', { name: 'Close Tab' }).getByText('₡3,600.00').first().waitFor();
  expect(await page.getByRole('button', { name: 'Complete Transaction' }).isEnabled()).toBe(true);
});

test.each([
  { apart: 120, handedOn: 120 },
  { apart: 250, handedOn: 250 },
  { apart: 250, handedOn: 1_500 },
])(
  'two taps $apart ms apart part a tab and pay nothing, handed on after $handedOn ms',
  async ({ apart, handedOn }) => {
    const page = await openRegister(PHONE);
    const customer = `Gemelos ${apart} ${handedOn}`;
    await openTab(page, customer, 'Chifrijo', 'Agua embotellada');
    await row(page, customer).click();
    await press(page, 'Actions');
    await page.getByRole('menuitem', { name: 'Split Tab' }).click();
    await page.getByRole('checkbox', { name: /Chifrijo/ }).click();
    await page.getByLabel(/customer name/i).fill(`${customer}, uno`);
    await doubleTap(page, 'Create Split Tab', apart, handedOn);
    const complete = page.getByRole('button', { name: 'Complete Transaction' });
    await complete.click({ trial: true });
    // Nor does a second tap on that button start a sale with the one beneath it.
    await doubleTap(page, 'Complete Transaction', apart, handedOn);
    await complete.waitFor({ state: 'hidden' });
    await row(page, `${customer} `).waitFor();
    await press(page, 'Quick Sale');
  },
);

test('ordered lines change within what a person may do', async () => {
  const page = await openRegister(TABLET);
  const dialog = page.getByRole('dialog');
  await openTab(page, 'Los Rojas', 'Chifrijo', 'Chifrijo', 'Chifrijo', 'Chifrijo');
  await row(page, /Los Rojas.*₡14,400.00/).waitFor();

  await press(page, 'Adjust quantity: Chifrijo');
  await dialog.getByRole('button', { name: 'Decrease' }).click();
  await dialog.getByRole('button', { name: 'Save' }).click();
  await row(page, /Los Rojas.*₡10,800.00/).waitFor();

  await page.getByRole('button', { name: /^Chifrijo/, expanded: false }).click();
  await press(page, 'Report loss');
  await dialog.getByRole('button', { name: 'Report loss' }).click();
  await row(page, /Los Rojas.*₡7,200.00/).waitFor();

  await page.getByRole('link', { name: 'Switch user' }).click();
  await press(page, DEMO.cashier.name);
  await typePin(page, DEMO.cashier.pin);
  await row(page, 'Los Rojas').click();
  await press(page, 'Adjust quantity: Chifrijo');
  expect(await dialog.getByRole('button', { name: 'Decrease' }).isDisabled()).toBe(true);
  await dialog.getByRole('button', { name: 'Cancel' }).click();

  await page.getByRole('button', { name: /^Chifrijo/, expanded: false }).click();
  const discount = page.getByLabel('Item Discount');
  await discount.fill('35');
  await page.getByText('Maximum discount allowed for this user: 30%').waitFor();
  await discount.fill('25');
  await discount.press('Enter');
  await discount.press('Enter');
  await row(page, /Los Rojas.*₡5,400.00/).waitFor();
});

test('of a changed quantity without an answer, staff read that no ticket was printed', async () => {
  const page = await openRegister();
  await openTab(page, 'Sin respuesta', 'Chifrijo');
  await row(page, /Sin respuesta.*₡3,600.00/).waitFor();
  const addOne = async () => {
    await press(page, 'Adjust quantity: Chifrijo');
    await press(page, 'Increase');
    await press(page, 'Save');
  };
  // It looks the line up first, and then sends nothing.
  await page.route('**/rest/v1/tab_items?*', (route) => route.abort());
  await addOne();
  await page.getByText('This needs a connection.').waitFor();
  await page.unroute('**/rest/v1/tab_items?*');

  await page.route('**/rpc/change_tab_line', (route) => route.abort());
  await addOne();
  await page.clock.install();
  const notice = page.getByText(/^No answer came.* the bill of Sin respuesta/);
  const isShown = async () => {
    await page.clock.runFor(1_000);
    return notice.isVisible();
  };
  await expect.poll(isShown, { timeout: 20_000 }).toBe(true);
  await page.clock.runFor(60_000);
  expect(await notice.isVisible()).toBe(true);
});
