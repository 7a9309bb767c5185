import type { Page } from 'playwright-core';
import { beforeAll, expect, inject, onTestFinished, test, vi } from 'vitest';
import { startHttpServer } from '../backend/http/server';
import { Switches } from '../backend/http/switches';
import { INVOICE_RELAY, invoiceRelay } from '../backend/invoice-relay';
import { localFetch } from '../backend/local-network';
import type { Project } from '../backend/project';
import { openTab, press } from './testing/cashier';
import { openRegister, openSignedIn } from './testing/open';
import { connectToDemo, openDay } from './testing/open-day';

beforeAll(openDay);

const relayed = `**${INVOICE_RELAY}`;

const readSale = async (customer: string) => {
  const { client } = await connectToDemo();
  const { data } = await client
    .from('sales')
    .select('invoice_id')
    .eq('customer_name', customer)
    .throwOnError();
  return data;
};

test('an invoice with a mistyped identification is refused, and then made out to the company', async () => {
  const page = await openRegister();
  await openTab(page, 'Almuerzo de oficina', 'Chifrijo');
  await press(page, /^Pay/);
  await page.getByRole('switch', { name: 'Create electronic invoice' }).click();
  await press(page, 'Complete Transaction');

  const form = page.getByRole('dialog', { name: 'Customer Information' });
  const choose = async (list: string, option: string) => {
    await form.getByLabel(list).click();
    await page.getByRole('option', { name: option, exact: true }).click();
  };
  const create = form.getByRole('button', { name: 'Create Invoice' });
  await form.getByLabel('Identification *').fill('1-0234-056');
  await form.getByLabel('Email').fill('oficina@example.com');
  await form.getByLabel('Name *').fill('Ana');
  await choose('Type', 'Cédula Física');
  await choose('Province', 'Cartago');
  await choose('Canton', 'La Unión');
  await choose('District', 'Tres Ríos');
  await create.click();
  await page.getByText('La identificación del receptor no es válida.').waitFor();

  await form.getByLabel('Identification *').fill('3101000004');
  await expect.poll(() => form.getByLabel('Name *').inputValue()).toMatch(/^FERRETERIA/);
  await create.dblclick();
  await page.getByText('Invoice Created').waitFor();
  await form.waitFor({ state: 'hidden' });
  expect(await readSale('Almuerzo de oficina')).toEqual([
    { invoice_id: expect.stringMatching(/^practica-/) },
  ]);
  const saved = async () => {
    const { client } = await connectToDemo();
    return (await client.from('clients').select('name').eq('email', 'oficina@example.com')).data;
  };
  await expect.poll(saved).toEqual([{ name: expect.stringMatching(/^FERRETERIA/) }]);
});

test('the ticket of a sale makes room for an invoice, which is annulled in the end', async () => {
  const register = await openRegister();
  await openTab(register, 'Doña Flor', 'Chifrijo');
  await press(register, /^Pay/);
  await press(register, 'Complete Transaction');
  await expect.poll(() => readSale('Doña Flor')).toEqual([{ invoice_id: expect.any(String) }]);

  const page = await openSignedIn('/sales');
  await page.getByRole('radio', { name: 'Sales Report' }).click();
  await page.getByText('Doña Flor').first().click();
  const details = page.getByRole('dialog', { name: 'Sale Details' });
  await details.getByText('Electronic Ticket:').waitFor();
  const start = async (action: string) => {
    await details.getByRole('button', { name: 'Invoices Actions' }).click();
    await page.getByRole('menuitem', { name: action }).click();
    await press(page, 'Continue');
  };
  await start('Create electronic invoice');
  const form = page.getByRole('dialog', { name: 'Customer Information' });
  await form.getByLabel('Search by name').click();
  await page.getByRole('option', { name: /Las Brumas/ }).click();
  await form.getByRole('button', { name: 'Create Invoice' }).click();
  await details.getByText('Electronic Invoice:').waitFor();
  const opened = page.context().waitForEvent('page');
  await details.getByRole('button', { name: 'Invoices Actions' }).click();
  await page.getByRole('menuitem', { name: 'View document as PDF' }).click();
  await (await opened).waitForURL(/^blob:/);
  await start('Create credit note');
  await details.getByText('Credit Note:').waitFor();
  expect(await readSale('Doña Flor')).toEqual([{ invoice_id: expect.stringMatching(/^NC-/) }]);
});

test('an invoice that comes late leaves the form of the next guest open', async () => {
  const page = await openRegister();
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/companies/regime', async (route) => {
    await isAnswered;
    await route.continue();
  });
  const form = page.getByRole('dialog', { name: 'Customer Information' });
  const payWithInvoice = async (customer: string) => {
    await openTab(page, customer, 'Chifrijo');
    await press(page, /^Pay/);
    await page.getByRole('switch', { name: 'Create electronic invoice' }).click();
    await press(page, 'Complete Transaction');
    await form.waitFor();
  };
  await payWithInvoice('Con prisa');
  await form.getByLabel('Search by name').click();
  await page.getByRole('option', { name: /Las Brumas/ }).click();
  await form.getByRole('button', { name: 'Create Invoice' }).click();
  await form.getByRole('button', { name: 'Close' }).click();

  await payWithInvoice('La siguiente');
  await form.getByLabel('Email').fill('siguiente@example.com');
  answer();
  await page.getByText('Invoice Created').waitFor();
  expect(await form.getByLabel('Email').inputValue()).toBe('siguiente@example.com');
});

test('a refused ticket and an invoice form that was closed are made up for', async () => {
  const page = await openRegister();
  await page.route(relayed, (route) =>
    route.request().method() === 'POST'
      ? route.fulfill({ status: 422, json: { message: 'Sin CABYS' } })
      : route.continue(),
  );
  await openTab(page, 'Rechazada', 'Chifrijo');
  await press(page, /^Pay/);
  const refusal = page.waitForResponse((answer) => answer.status() === 422);
  await press(page, 'Complete Transaction');
  await refusal;
  await page.getByRole('button', { name: /Not recorded/ }).waitFor();
  await page.unroute(relayed);

  await openTab(page, 'Sin factura', 'Chifrijo');
  await press(page, /^Pay/);
  await page.getByRole('switch', { name: 'Create electronic invoice' }).click();
  await press(page, 'Complete Transaction');
  const form = page.getByRole('dialog', { name: 'Customer Information' });
  await form.getByRole('button', { name: 'Close' }).click();
  await page.getByText('No electronic document yet: Sin factura').waitFor();

  await press(page, /Not recorded/);
  for (const customer of ['Rechazada', 'Sin factura']) {
    const sale = page.getByRole('dialog').getByRole('listitem').filter({ hasText: customer });
    await sale.getByRole('button', { name: 'Issue electronic ticket' }).dblclick();
    await sale.waitFor({ state: 'hidden' });
    expect(await readSale(customer)).toEqual([{ invoice_id: expect.stringMatching(/^practica-/) }]);
  }
});

/** A relay and a service that no other journey uses, so that their lines may break. */
async function openOwnService(page: Page) {
  const { url, serviceKey } = inject('restaurant').project;
  const service = `${url}/practice/e-invoices`;
  const issued = vi.fn(localFetch);
  const switches = new Switches();
  const relay = await startHttpServer({
    findProject: () => ({}) as Project,
    areas: {
      calls: { [INVOICE_RELAY]: invoiceRelay(service, issued) },
      upgrades: {},
      stop: async () => {},
    },
    port: 0,
    switches,
  });
  onTestFinished(relay.stop);
  await page.addInitScript((invoiceRelayUrl) => {
    const { parse } = JSON;
    JSON.parse = (...text) => {
      const parsed = parse(...text);
      return parsed?.invoiceRelayUrl ? { ...parsed, invoiceRelayUrl } : parsed;
    };
  }, `http://localhost:${relay.port}${INVOICE_RELAY}`);
  await page.reload();
  const setMood = (mood: string) =>
    localFetch(`${service}/mood`, {
      method: 'POST',
      headers: { authorization: `Bearer ${serviceKey}` },
      body: JSON.stringify({ mood }),
    });
  /** With the key that the device has sent. */
  const lookUp = (number: number) =>
    localFetch(`${service}/invoices/practica-${number}`, {
      headers: issued.mock.lastCall?.[1]?.headers,
    });
  return { issued, switches, setMood, lookUp };
}

test('a ticket exists once, wherever its answer is lost, and also without the relay', async () => {
  const page = await openRegister();
  const { issued, switches, setMood, lookUp } = await openOwnService(page);
  const sell = async (customer: string) => {
    await openTab(page, customer, 'Chifrijo');
    await press(page, /^Pay/);
    await press(page, 'Complete Transaction');
  };
  const untilTicket = (customer: string) =>
    expect
      .poll(() => readSale(customer))
      .toEqual([{ invoice_id: expect.stringMatching(/^practica-/) }]);

  switches.set(`POST ${INVOICE_RELAY}`, 'drop answer');
  await sell('Repetida');
  await untilTicket('Repetida');
  expect(switches.count(`POST ${INVOICE_RELAY}`), 'the browser asked again').toBe(2);
  expect(issued).toHaveBeenCalledTimes(1);

  switches.set(INVOICE_RELAY, 'refuse', 'every');
  await sell('Sin relevo');
  await untilTicket('Sin relevo');
  switches.clear();

  await setMood('lost');
  await sell('Sin respuesta');
  await press(page, /Not recorded/);
  const sale = page.getByRole('dialog').getByRole('listitem').filter({ hasText: 'Sin respuesta' });
  await sale.getByText(/It may exist/).waitFor();
  expect(issued).toHaveBeenCalledTimes(2);
  const documents = await Promise.all([1, 2, 3].map(lookUp));
  expect(documents.map(({ status }) => status)).toEqual([200, 200, 404]);
});
