import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { openRestaurant } from '../../tabs/testing/restaurant';
import { EMPTY_CLIENT } from './client';
import { clientsService } from './clients-service';
import { getClientSalesReport } from './report/client-sales-service';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;

const add = (name: string, identification = '', id = randomUUID()) =>
  clientsService.createClient({ ...EMPTY_CLIENT, name, identification }, organizationId, id);

const find = async (search: string) => {
  const { clients } = await clientsService.getClientsPage(organizationId, { page: 1, search });
  return clients.map(({ name }) => name);
};

test('a search takes every character as it stands', async () => {
  const names = ['50% más', 'a_b', 'a\\b', 'axb', 'Bar "El Sol", (centro)'];
  for (const name of names) await add(name);
  expect(await find('%')).toEqual(['50% más']);
  expect(await find('a_b')).toEqual(['a_b']);
  expect(await find('a\\b')).toEqual(['a\\b']);
  expect(await find('"el sol", (')).toEqual(['Bar "El Sol", (centro)']);
  expect(await find('  ')).toHaveLength(names.length);
});

test('a customer whose answer was lost is saved once, an identification never twice', async () => {
  const id = randomUUID();
  project.switches.set('POST /rest/v1/clients', 'drop answer');
  await add('Ana', '102340567', id);
  await expect(add('Otra Ana', '102340567')).rejects.toMatchObject({ code: '23505' });
  const ana = await clientsService.getClientByIdentification(organizationId, ' 102340567 ');
  expect(ana).toMatchObject({ id, phone: { country_code: '', number: '' } });

  const stored = await clientsService.getClientById(id);
  await clientsService.updateClient({ ...stored, email: '' }, stored);
  expect((await clientsService.getClientById(id)).email).toBeNull();
});

test('two devices change one customer, and both changes stay', async () => {
  const id = randomUUID();
  await add('Rosa', '204560789', id);
  const seen = await clientsService.getClientById(id);
  await clientsService.updateClient({ ...seen, discount: 10 }, seen);
  await clientsService.updateClient({ ...seen, email: 'rosa@example.com' }, seen);
  expect(await clientsService.getClientById(id)).toMatchObject({
    discount: 10,
    email: 'rosa@example.com',
  });
});

test('more than a thousand customers and sales are all there', async () => {
  await project.sql(
    `insert into clients (organization_id, name) select $1, 'Cliente' from generate_series(1, 1100)`,
    [organizationId],
  );
  await project.sql(
    `insert into sales (organization_id, customer_name, subtotal, total, sale_date)
     select $1, 'a_b', 1, 1, '2024-07-01 12:00+00' from generate_series(1, 1100)`,
    [organizationId],
  );
  const clients = await clientsService.getClients(organizationId);
  expect(new Set(clients.map(({ id }) => id)).size).toBe(1107);
  const day = new Date('2024-07-01T12:00:00Z');
  expect(await getClientSalesReport(organizationId, day, day, 'manager')).toMatchObject([
    { clientName: 'a_b', totalSales: 1100 },
  ]);
  await expect(getClientSalesReport(organizationId, day, day, 'cashier')).rejects.toThrow(
    'Insufficient permissions',
  );
});
