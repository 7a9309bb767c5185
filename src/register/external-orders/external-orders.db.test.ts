import 'fake-indexeddb/auto';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import {
  type PlacedOrder,
  placeOrder,
} from '../../../backend/practice/ordering-channel/place-order';
import { queryClient } from '../../data/query-client';
import { sendWrite } from '../../outbox/send-write';
import { mapDbToOrganization } from '../../session/organization-row';
import { connectPractice } from '../../session/testing/practice';
import { tabItemsService } from '../../tabs/tab-items-service';
import { openRestaurant } from '../../tabs/testing/restaurant';
import { completeExternalOrder, issueExternalOrderDocument } from './complete-external-order';
import type { ExternalOrder } from './external-order';
import { externalOrdersService } from './external-orders-service';
import { externalOrdersQuery, knownExternalOrders } from './use-external-orders';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project, id } = restaurant;
connectPractice(project)('practica-soda');
beforeEach(() => {
  project.switches.clear();
  vi.spyOn(console, 'error').mockReturnValue();
});

await project.sql('delete from payment_methods');
await project.sql(
  `insert into payment_methods (id, organization_id, name, icon, is_active, default_payment_method_id)
   values ($2, $1, 'Dólares', '', true, 1), ($3, $1, 'Pedido externo', '', true, 7), ($4, $1, 'Vales', '', false, null)`,
  [organizationId, id('Dólares'), id('Pedido externo'), id('Vales')],
);
const { data: row } = await restaurant.client.from('organizations').select().single();
if (!row) throw new Error('There is no organization');
const organization = {
  ...mapDbToOrganization(row),
  currency: 'CRC',
  exchangeRate: 500,
  digitalInvoicesEnabled: true,
};
const completion = {
  organization,
  seller: { type: 'member' as const, userId: restaurant.waiter.id },
  askedTotal: 6_000,
};

const complete = (
  order: ExternalOrder,
  values: { askedTotal?: number; paymentMethodId?: string } = {},
) => completeExternalOrder(order, { ...completion, saleId: crypto.randomUUID(), ...values });

async function ordered(order: Partial<PlacedOrder> = {}) {
  const orderId = await placeOrder(project.asService(), {
    customer: 'Mariana',
    items: { Casado: 2 },
    ...order,
  });
  return find(orderId);
}
async function find(orderId: string) {
  const orders = await externalOrdersService.getExternalOrders(organizationId);
  const order = orders.find((entry) => entry.id === orderId);
  if (!order) throw new Error('The order is not open');
  return order;
}
const salesOf = (tabId: string) =>
  project.sql('select id, total, payment_methods, invoice_id from sales where tab_id = $1', [
    tabId,
  ]);

/** Gives the lines of its tickets. */
async function accept(order: ExternalOrder, minutes = 15) {
  const printed: ExternalOrder[] = [];
  const keepTickets = async (asked: ExternalOrder) => printed.push(asked);
  const acceptance = { writeId: crypto.randomUUID(), at: new Date(), minutes };
  await externalOrdersService.acceptOrder(order, acceptance, keepTickets);
  return printed.flatMap(({ items }) => items);
}
const stock = () => restaurant.stock('Cerveza', 'Arroz');
const dishes = async () =>
  (await restaurant.kitchen()).map(({ name, quantity, cancelled }) => [name, quantity, cancelled]);

test('an accepted order goes to the kitchen whole and once, and a rejected one leaves no trace', async () => {
  const before = await stock();
  const order = await ordered({
    items: { Casado: 2, Cerveza: 1 },
    metadata: { customer_phone: '8811-2204' },
  });
  const addCasado = (order: ExternalOrder) =>
    tabItemsService.addProductsToTabBulk({
      tabId: order.id,
      organizationId,
      createKitchenTickets: true,
      items: [{ id: crypto.randomUUID(), product: restaurant.product('Casado'), quantity: 1 }],
    });
  expect(await addCasado(order)).toMatchObject([{ isHeld: true }]);
  const rejected = await ordered();
  await addCasado(rejected);
  await externalOrdersService.cancelOrder(rejected);
  await externalOrdersService.cancelOrder(rejected);
  expect([await stock(), await dishes()]).toEqual([before, []]);

  await expect(accept(order, 0)).rejects.toThrow('invalid_estimated_prep_minutes');
  project.switches.set('POST /rest/v1/rpc/accept_external_order', 'drop answer');
  const items = await accept(order);
  expect(items.map(({ quantity }) => quantity).sort()).toEqual([1, 3]);
  expect(await find(order.id)).toMatchObject({
    externalOrderStatus: 'accepted',
    externalMetadata: {
      customer_phone: '8811-2204',
      estimatedPrepMinutes: 15,
      acceptedAt: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}-06:00$/),
    },
  });
  const [beers = 0, rice = 0] = before;
  expect(await stock()).toEqual([beers - 1, rice - 300]);
  expect(await dishes()).toEqual([['Casado', 3, 0]]);

  await externalOrdersService.cancelOrder(await find(order.id));
  expect(await dishes()).toEqual([['Casado', 3, 3]]);
  expect(await stock()).toEqual([beers - 1, rice - 300]);
});

test('units whose answer got lost are shown once, however often the order is read meanwhile', async () => {
  const { id: tabId } = await ordered({ status: 'accepted' });
  // No page is there that would let it go on after a failed write.
  const orders = { ...externalOrdersQuery(organizationId), networkMode: 'always' as const };
  const read = () => queryClient.fetchQuery({ ...orders, staleTime: 0 });
  const shown = () =>
    knownExternalOrders(organizationId)
      .filter((order) => order.id === tabId)
      .map(({ items }) => items.map(({ quantity }) => quantity));
  await read();
  for (const call of [1, 2, 3]) {
    project.switches.set('/rest/v1/rpc/add_tab_lines', 'drop answer', call);
  }
  let isSettled = false;
  const items = [{ id: crypto.randomUUID(), product: restaurant.product('Casado'), quantity: 1 }];
  void sendWrite('addItemsToTab', {
    tabId,
    organizationId,
    items,
    createKitchenTickets: true,
  }).finally(() => {
    isSettled = true;
  });
  do {
    expect(shown()).toEqual([[3]]);
    await read();
  } while (!isSettled);
  await read();
  expect(shown()).toEqual([[3]]);
});

test('of two devices that decide about one order, one is refused', async () => {
  const order = await ordered();
  const results = await Promise.allSettled([
    accept(order),
    accept(order),
    externalOrdersService.cancelOrder(order),
  ]);
  expect(results.filter(({ status }) => status === 'fulfilled')).toHaveLength(1);
});

test('an order that two registers complete is one sale with one ticket, also when an answer is lost', async () => {
  const order = await ordered({ status: 'accepted' });
  project.switches.set('POST /rest/v1/rpc/complete_external_order', 'drop answer');
  const registers = await Promise.allSettled([complete(order), complete(order)]);
  const closed = registers.flatMap((one) => (one.status === 'fulfilled' ? [one.value] : []));
  expect(closed).toHaveLength(1);
  await Promise.all(closed.map((one) => issueExternalOrderDocument(one, order, organization)));
  await expect
    .poll(() => salesOf(order.id))
    .toEqual([
      {
        id: closed[0]?.sale.saleId,
        total: '6000.00',
        payment_methods: [{ methodId: id('Pedido externo'), amount: 6000 }],
        invoice_id: expect.stringMatching(/^practica-/),
      },
    ]);
  expect(project.switches.count('POST /practice/e-invoices/invoices')).toBe(1);
});

test.each([3_000, 9_000])('a guest who was asked for 6,000 never pays %i', async (total) => {
  const order = await ordered({ status: 'accepted' });
  const change = 'update tab_items set quantity = $2 where tab_id = $1';
  await project.sql(change, [order.id, total / 3_000]);
  await expect(complete(order)).rejects.toThrow('bill_changed');
  expect(await salesOf(order.id)).toEqual([]);
  await complete(order, { askedTotal: total });
  expect(await salesOf(order.id)).toMatchObject([{ total: `${total}.00` }]);
  await expect(complete(order)).rejects.toThrow('invalid_status_transition');
});

test('dollars at the counter are recorded as dollars, and an unusable method not at all', async () => {
  const { id: orderId } = await ordered({ status: 'ready' });
  // As a net price that was typed with its taxes.
  await project.sql('update tab_items set unit_price = 3000.0001 where tab_id = $1', [orderId]);
  const order = await find(orderId);
  const payWith = (name: string) => complete(order, { paymentMethodId: id(name) });
  await expect(payWith('Vales')).rejects.toThrow('payment_method_not_found');
  expect(await salesOf(order.id)).toEqual([]);
  await payWith('Dólares');
  expect(await salesOf(order.id)).toMatchObject([
    { payment_methods: [{ methodId: id('Dólares'), amount: 12 }, { totalDollarsReceived: 12 }] },
  ]);
});

test('whoever left their data gets an invoice, paid in cash at the door', async () => {
  const order = await ordered({
    status: 'accepted',
    metadata: {
      orderType: 'delivery',
      paymentLocation: 'counter',
      invoice: { identification: '102340567', name: 'Ana', email: 'ana@example.com' },
    },
  });
  const closed = await complete(order);
  await issueExternalOrderDocument(closed, order, organization);
  const [sale] = await salesOf(order.id);
  expect(
    await project.sql(`select payload from practice.documents where id = $1`, [sale?.invoice_id]),
  ).toMatchObject([
    { payload: { invoice_type: 'FE', medio_pago: '01', customer: { name: 'Ana' } } },
  ]);
});

test('a new order can be neither completed nor forgotten half-way', async () => {
  const order = await ordered();
  await expect(complete(order)).rejects.toThrow('invalid_status_transition');
  await externalOrdersService.cancelOrder(order);
  await expect(find(order.id)).rejects.toThrow();
  await expect(accept(order)).rejects.toThrow('invalid_status_transition');
});
