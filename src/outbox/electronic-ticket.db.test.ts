import 'fake-indexeddb/auto';
import { randomUUID } from 'node:crypto';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { connectPractice } from '../session/testing/practice';
import { openRestaurant } from '../tabs/testing/restaurant';
import { addPosOutboxEntry, useOutbox } from './outbox';
import { sendWrite } from './send-write';
import { retryUnsentWrite } from './unsent-writes';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;
const workFor = connectPractice(project);

beforeEach(() => {
  workFor(`practica-${randomUUID()}`);
  project.switches.clear();
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
});

const invoices = 'POST /practice/e-invoices/invoices';
const unsent = () => useOutbox.getState().entries;

const ticketOf = (saleId: string) => ({
  saleId,
  organizationId,
  items: [
    {
      id: '1',
      productId: '1',
      product: restaurant.product('Casado'),
      quantity: 1,
      unitPrice: 3000,
      discount: 0,
    },
  ],
  currency: 'CRC' as const,
  defaultPaymentMethodId: 2,
  tabDiscount: 0,
  tip: 0,
});

/** Pays a new tab; the sale is still on its way. */
async function pay() {
  const [tabId, saleId] = [randomUUID(), randomUUID()];
  const customer = { customerName: 'Ana', userId: restaurant.waiter.id };
  await sendWrite('createTab', { tabId, organizationId, ...customer });
  void sendWrite('recordSaleAndCloseTab', {
    tabId,
    organizationId,
    saleId,
    customerName: 'Ana',
    subtotal: 3000,
    discount: 0,
    total: 3000,
    paymentMethodsJson: [],
    seller: { type: 'member', userId: restaurant.waiter.id },
  });
  return saleId;
}

const invoiceOf = async (saleId: string) =>
  (
    await project.sql<{ invoice_id: string }>('select invoice_id from sales where id = $1', [
      saleId,
    ])
  )[0]?.invoice_id;

test('a ticket waits for its sale, and is issued once', async () => {
  const saleId = await pay();
  const invoiceId = await sendWrite('createElectronicTicket', ticketOf(saleId));
  expect(invoiceId).toMatch(/^practica-/);
  expect(await invoiceOf(saleId)).toBe(invoiceId);
  expect(await sendWrite('createElectronicTicket', ticketOf(saleId))).toBe(invoiceId);
  expect(project.switches.count(invoices)).toBe(1);
});

test('a ticket that waited for a restart is issued, though no device keeps the key', async () => {
  const saleId = await pay();
  const { slug } = project.project;
  await project.sql(`update organizations set mh_api_key = 'practica-soda'`);
  queryClient.setQueryData(queryKeys.organization(slug), { organization: { slug } });
  expect(await sendWrite('createElectronicTicket', ticketOf(saleId))).toMatch(/^practica-/);
});

test('a ticket that was issued before the power went gets its number stored', async () => {
  const saleId = await pay();
  await addPosOutboxEntry({
    kind: 'createElectronicTicket',
    variables: ticketOf(saleId),
    id: `ticket:${saleId}`,
    slug: project.project.slug,
    submittedAt: 0,
    isHandedOver: true,
    invoiceId: 'practica-99',
  });
  await sendWrite('createElectronicTicket', ticketOf(saleId));
  expect(await invoiceOf(saleId)).toBe('practica-99');
  expect(project.switches.count(invoices)).toBe(0);
});

test('a ticket waits while the service is down', async () => {
  const regime = 'GET /practice/e-invoices/companies/regime';
  project.switches.set(regime, { status: 503, body: '{"message":"Mantenimiento"}' });
  const ticket = sendWrite('createElectronicTicket', ticketOf(await pay()));
  await vi.waitFor(() => expect(project.switches.count(regime)).toBeGreaterThan(0), 5_000);
  project.switches.clear();
  expect(await ticket).toMatch(/^practica-/);
});

test('after a lost answer a person decides whether to issue it again', async () => {
  const saleId = await pay();
  project.switches.set(invoices, 'drop answer');
  await expect(sendWrite('createElectronicTicket', ticketOf(saleId))).rejects.toThrow(
    'may have been issued',
  );
  await expect(sendWrite('createElectronicTicket', ticketOf(saleId))).rejects.toThrow();
  expect(project.switches.count(invoices)).toBe(1);
  const [failed] = unsent();
  if (failed) await retryUnsentWrite(failed);
  await vi.waitFor(() => expect(unsent()).toEqual([]), 5_000);
  expect(await invoiceOf(saleId)).toMatch(/^practica-/);
});

test('no ticket is issued under the simplified regime, nor when it is refused', async () => {
  const refused = await pay();
  project.switches.set(invoices, { status: 422, body: '{"message":"Sin CABYS"}' });
  expect(await sendWrite('createElectronicTicket', ticketOf(refused))).toBeNull();
  expect(unsent()).toEqual([]);

  const regime = { status: 200, body: '{"isSimplifiedRegime":true}' };
  project.switches.set('GET /practice/e-invoices/companies/regime', regime);
  expect(await sendWrite('createElectronicTicket', ticketOf(await pay()))).toBeNull();
  expect(project.switches.count(invoices)).toBe(1);
});

test('a ticket waits where an update took away what issues it', async () => {
  vi.doMock('./electronic-ticket', () => {
    throw new Error('Importing a module script failed.');
  });
  const saleId = await pay();
  const ticket = sendWrite('createElectronicTicket', ticketOf(saleId));
  const missing = expect.stringContaining('No tickets');
  await vi.waitFor(() => expect(console.warn).toHaveBeenCalledWith(missing, expect.anything()));
  vi.doUnmock('./electronic-ticket');
  await ticket;
  expect(await invoiceOf(saleId)).toMatch(/^practica-/);
});
