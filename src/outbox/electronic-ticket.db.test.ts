import 'fake-indexeddb/auto';
import { randomUUID } from 'node:crypto';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { documentAttemptsService } from '../sales/invoicing/document-attempts-service';
import { issueTicket } from '../sales/invoicing/sale-documents';
import { salesService } from '../sales/sales-service';
import { connectPractice } from '../session/testing/practice';
import { openRestaurant } from '../tabs/testing/restaurant';
import { addPosOutboxEntry, useOutbox } from './outbox';
import { sendWrite } from './send-write';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;
const workFor = connectPractice(project);
await project.sql(
  `insert into payment_methods (id, organization_id, name, icon, is_active, default_payment_method_id)
   values ($1, $3, 'Colones', '', true, 2), ($2, $3, 'Personal', '', true, 6)`,
  [restaurant.id('Colones'), restaurant.id('Personal'), organizationId],
);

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
  currency: 'CRC' as const,
});

/** What the device remembers of a ticket that was sent, or even issued, when the power went. */
const leaveTicket = (saleId: string, invoiceId?: string) =>
  addPosOutboxEntry({
    kind: 'createElectronicTicket',
    variables: ticketOf(saleId),
    id: `ticket:${saleId}`,
    slug: project.project.slug,
    submittedAt: 0,
    isHandedOver: true,
    invoiceId,
  });

/** Pays a new tab; the sale is still on its way. */
async function pay() {
  const [tabId, saleId] = [randomUUID(), randomUUID()];
  const customer = { customerName: 'Ana', userId: restaurant.waiter.id };
  await sendWrite('createTab', { tabId, organizationId, ...customer });
  await sendWrite('addItemsToTab', {
    tabId,
    organizationId,
    createKitchenTickets: false,
    items: [{ id: randomUUID(), product: restaurant.product('Casado'), quantity: 1 }],
  });
  void sendWrite('recordSaleAndCloseTab', {
    tabId,
    organizationId,
    saleId,
    customerName: 'Ana',
    subtotal: 3000,
    discount: 0,
    total: 3000,
    paymentMethodsJson: [{ methodId: restaurant.id('Colones'), amount: 3000 }],
    needsDocument: true,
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

test('a ticket is issued with the stored key, after a restart and once another device has changed it', async () => {
  const issue = async () => sendWrite('createElectronicTicket', ticketOf(await pay()));
  const { slug } = project.project;
  await project.sql(`update organizations set mh_api_key = 'practica-soda'`);
  queryClient.removeQueries({ queryKey: queryKeys.organization(slug) });
  expect(await issue()).toMatch(/^practica-/);
  workFor('a key of yesterday');
  expect(await issue()).toMatch(/^practica-/);
});

test('a ticket that was issued before the power went gets its number stored', async () => {
  const saleId = await pay();
  await leaveTicket(saleId, 'practica-99');
  await sendWrite('createElectronicTicket', ticketOf(saleId));
  expect(await invoiceOf(saleId)).toBe('practica-99');
  expect(project.switches.count(invoices)).toBe(0);
});

test.each([
  [
    'GET /practice/e-invoices/companies/regime',
    { status: 503, body: '{"message":"Mantenimiento"}' },
  ],
  ['GET /rest/v1/payment_methods', { status: 502, body: '<html>Bad Gateway</html>' }],
])('a ticket waits while the service is down: %s', async (route, answer) => {
  project.switches.set(route, answer);
  const ticket = sendWrite('createElectronicTicket', ticketOf(await pay()));
  await vi.waitFor(() => expect(project.switches.count(route)).toBeGreaterThan(0), 5_000);
  project.switches.clear();
  expect(await ticket).toMatch(/^practica-/);
});

const missing = async () =>
  (await salesService.getSalesWithoutDocument(organizationId)).map(({ id }) => id);
const lateTicket = async (saleId: string, takesOver?: boolean) => {
  const sale = await salesService.getSale(organizationId, saleId);
  return sale && issueTicket(sale, { takesOver });
};

test('after a lost answer a person decides whether to issue it again', async () => {
  const saleId = await pay();
  project.switches.set(invoices, 'drop answer');
  expect(await sendWrite('createElectronicTicket', ticketOf(saleId))).toBeNull();
  expect(unsent()).toEqual([]);
  expect(await missing()).toEqual([saleId]);
  expect(await lateTicket(saleId)).toMatchObject({ reason: 'unclear' });
  expect(project.switches.count(invoices)).toBe(1);
  expect(await lateTicket(saleId, true)).toMatchObject({ isStored: true });
  expect(await missing()).toEqual([]);
});

test('a ticket that was on its way when the power went is left to a person', async () => {
  const saleId = await pay();
  await leaveTicket(saleId);
  expect(await sendWrite('createElectronicTicket', ticketOf(saleId))).toBeNull();
  expect(project.switches.count(invoices)).toBe(0);
  expect(await missing()).toEqual([saleId]);
  await lateTicket(saleId);
});

test('what the service refuses, also for a wrong key, is missing until it is issued', async () => {
  const refused = await pay();
  project.switches.set(invoices, { status: 422, body: '{"message":"Sin CABYS"}' });
  expect(await sendWrite('createElectronicTicket', ticketOf(refused))).toBeNull();
  await project.sql(`update organizations set mh_api_key = 'a key of yesterday'`);
  workFor('a key of yesterday');
  const keyless = await pay();
  expect(await sendWrite('createElectronicTicket', ticketOf(keyless))).toBeNull();
  expect(unsent()).toEqual([]);
  expect((await missing()).sort()).toEqual([refused, keyless].sort());
  expect(await lateTicket(keyless)).toMatchObject({ reason: 'refused' });

  workFor('practica-soda');
  await lateTicket(refused);
  await lateTicket(keyless);
  expect(await missing()).toEqual([]);
});

test('no document is missing once the payment was corrected to one that needs none', async () => {
  const saleId = await pay();
  project.switches.set(invoices, { status: 422, body: '{"message":"Sin CABYS"}' });
  await sendWrite('createElectronicTicket', ticketOf(saleId));
  const payWith = (name: string) =>
    salesService.updateSalePaymentMethods(saleId, [
      { methodId: restaurant.id(name), amount: 3000 },
    ]);
  const missing = () => documentAttemptsService.findMissing(organizationId);
  expect(await missing()).toEqual([saleId]);
  await payWith('Personal');
  expect(await missing()).toEqual([]);
  await payWith('Colones');
  expect(await missing()).toEqual([saleId]);
  await lateTicket(saleId);
});

test('the newest sale is listed, however many documents are missing', async () => {
  const sales = await project.sql(
    `insert into sales (organization_id, customer_name, subtotal, total, sale_date, document_due_at)
     select $1, 'Ana', 1, 1, now() + n * interval '1 second', now() - interval '1 hour'
     from generate_series(1, 1001) n returning id`,
    [organizationId],
  );
  expect(await documentAttemptsService.findMissing(organizationId)).toContain(sales.at(-1)?.id);
  await project.sql(`delete from sales where customer_name = 'Ana' and total = 1`);
});

test('no ticket is due under the simplified regime', async () => {
  const saleId = await pay();
  const regime = { status: 200, body: '{"isSimplifiedRegime":true}' };
  project.switches.set('GET /practice/e-invoices/companies/regime', regime);
  expect(await sendWrite('createElectronicTicket', ticketOf(saleId))).toBeNull();
  await project.sql(`update sales set document_due_at = document_due_at - interval '1 hour'`);
  expect(await missing()).toEqual([]);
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
