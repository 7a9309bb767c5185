import { afterAll, expect, test, vi } from 'vitest';
import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import { useOrganizationStore } from '../../session/organization-store';
import { openRestaurant } from '../../tabs/testing/restaurant';
import { acceptedOrdersService } from './history/accepted-orders-service';
import { providerOrdersService } from './pending/provider-orders-service';
import { providersService } from './providers-service';
import { deliveriesService, type ReceivedOrder } from './receiving/deliveries-service';

const restaurant = await openRestaurant();
const { organizationId, id, project } = restaurant;
afterAll(restaurant.close);

const delivery = (...lines: [string, number][]): ReceivedOrder => ({
  writeId: crypto.randomUUID(),
  catalog: 'products',
  order: { orderId: crypto.randomUUID(), providerName: 'Licores del Valle' },
  lines: lines.map(([name, stock]) => ({ itemId: id(name), name, cost: 500, stock })),
});
const isReceived = ({ order, catalog }: ReceivedOrder) =>
  deliveriesService.orderExists(
    order ?? { orderId: '', providerName: '' },
    catalog,
    organizationId,
  );
const receive = (order: ReceivedOrder) => deliveriesService.receive(order, organizationId);

test('a delivery is received once, however often it is sent and by however many devices', async () => {
  const order = delivery(['Cerveza', 24], ['Cerveza', 6], ['Queso', 1.25]);
  await Promise.all([receive(order), receive(order)]);
  await receive(order);
  expect(await restaurant.stock('Cerveza', 'Queso')).toEqual([130, 6.25]);

  const elsewhere = { ...order, writeId: crypto.randomUUID() };
  await expect(receive(elsewhere)).rejects.toMatchObject({ code: '23505' });
  expect(await restaurant.stock('Cerveza')).toEqual([130]);
  expect(await isReceived(order)).toBe(true);
});

test.each<[string, Partial<ReceivedOrder>, string]>([
  ['an item that is gone', delivery(['Empanada', 5], ['Gone', 1]), 'no longer in the catalog'],
  ['less than nothing', delivery(['Empanada', 5], ['Agua', -1]), 'must not be negative'],
  ['what belongs to the other catalog', { catalog: 'ingredients' }, 'no longer in the catalog'],
])('a delivery with %s changes nothing', async (_, wrong, message) => {
  const order = { ...delivery(['Empanada', 5]), ...wrong };
  await expect(receive(order)).rejects.toThrow(message);
  expect(await restaurant.stock('Empanada')).toEqual([100]);
  expect(await isReceived(order)).toBe(false);
});

test('an invoice is received for each catalog, and two suppliers may use one number', async () => {
  const mailed = crypto.randomUUID();
  await restaurant.client
    .from('provider_orders')
    .insert({ id: mailed, organization_id: organizationId, invoice_clave: 'clave', xml: '<a />' })
    .throwOnError();
  const mailbox = async () =>
    (await providerOrdersService.listPending(organizationId)).map(({ receivedIn }) => receivedIn);

  const products = { ...delivery(['Agua', 1]), linesLeftOut: 1, pendingId: mailed };
  await receive(products);
  expect(await mailbox()).toEqual(['products']);
  const ingredients: ReceivedOrder = {
    ...products,
    writeId: crypto.randomUUID(),
    catalog: 'ingredients',
    lines: [],
  };
  expect([await isReceived(products), await isReceived(ingredients)]).toEqual([true, false]);
  await receive(ingredients);
  expect(await mailbox()).toEqual([]);

  const orderId = products.order?.orderId ?? '';
  await receive({ ...delivery(['Agua', 1]), order: { orderId, providerName: 'Agua Pura' } });

  // An older version didn't say for which catalog.
  await project.sql('update accepted_orders_history set catalog = null where catalog = $1', [
    'ingredients',
  ]);
  await expect(receive({ ...ingredients, writeId: crypto.randomUUID() })).rejects.toMatchObject({
    code: '23505',
  });
});

test('the history goes by local months, the newest first', async () => {
  const accept = async (orderId: string, at: Date) => {
    const order = delivery(['Agua', 1]);
    await receive({ ...order, order: { orderId, providerName: 'Agua Pura' } });
    await project.sql('update accepted_orders_history set imported_at = $1 where order_id = $2', [
      at.toISOString(),
      orderId,
    ]);
  };
  await accept('last of the year', new Date(2025, 11, 31, 23, 30));
  await accept('first of the year', new Date(2026, 0, 1));
  await accept('first of December', new Date(2025, 11, 1));
  const of = async (month: string) =>
    (await acceptedOrdersService.getOrdersHistory(organizationId, month)).map(
      ({ orderId }) => orderId,
    );
  expect(await of('2025-12')).toEqual(['last of the year', 'first of December']);
  expect(await of('2026-01')).toEqual(['first of the year']);
});

test('an invoice from the mailbox is acknowledged once it is stored, not before', async () => {
  const service = '/practice/e-invoices';
  Object.assign(document, {
    getElementById: () => ({ textContent: JSON.stringify({ eInvoiceUrl: project.url + service }) }),
  });
  useOrganizationStore.setState({ currentOrganizationSlug: 'soda' });
  queryClient.setQueryData(queryKeys.organization('soda'), {
    organization: { haciendaApiKey: 'practica-soda' },
  });
  vi.spyOn(console, 'error').mockReturnValue();
  const sync = () => providerOrdersService.sync(organizationId);
  const acknowledged = () => project.switches.count(`POST ${service}/provider-orders/ack`);
  const pending = () => providerOrdersService.listPending(organizationId);

  project.switches.set('POST /rest/v1/provider_orders', { status: 500, body: '{}' });
  await expect(sync()).rejects.toThrow();
  expect([await pending(), acknowledged()]).toEqual([[], 0]);

  // Development starts it twice.
  await Promise.all([sync(), sync()]);
  const [first, ...others] = await pending();
  expect(others).toHaveLength(2);
  await providerOrdersService.remove(first?.id ?? '', organizationId);
  await sync();
  expect(await pending()).toHaveLength(2);

  // Another device has fetched them before, and stores them only now.
  const fetched = [first, ...others].map((order) => ({
    id: order?.id ?? '',
    organization_id: organizationId,
    invoice_clave: 'clave',
    xml: '<FacturaElectronica />',
  }));
  await restaurant.client.from('provider_orders').upsert(fetched).throwOnError();
  expect(await pending()).toEqual(others);
});

test('a provider loses what is emptied, and stays while an article names it', async () => {
  const provider = { id: crypto.randomUUID(), name: 'Agua Pura', phone: '2222-0000' };
  await providersService.createProvider(provider, organizationId);
  await providersService.createProvider(provider, organizationId);
  await providersService.updateProvider({ ...provider, phone: '' }, provider, organizationId);
  // Its form was opened before the phone was emptied.
  await providersService.updateProvider({ ...provider, bank: 'BN' }, provider, organizationId);
  const [stored, ...others] = await providersService.getProviders(organizationId);
  expect([stored?.phone, stored?.bank, others]).toEqual([undefined, 'BN', []]);

  await project.sql('update products set provider_id = $1 where id = $2', [
    provider.id,
    id('Agua'),
  ]);
  await expect(providersService.deleteProvider(provider.id, organizationId)).rejects.toMatchObject({
    code: '23503',
  });
});

test('somebody from elsewhere receives nothing', async () => {
  const stranger = project.as(await project.addPerson());
  const { error } = await stranger.rpc('receive_supplier_order', {
    p_organization_id: organizationId,
    p_write_id: crypto.randomUUID(),
    p_catalog: 'products',
    p_lines: [],
  });
  expect(error?.code).toBe('42501');
});
