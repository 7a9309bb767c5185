import { randomUUID } from 'node:crypto';
import { openTestProject, type Person } from '../../../backend/testing/project';

/** A database with one organization, its admin and its cashier. */
export async function openSoda() {
  const project = await openTestProject('organization');
  const organizationId = randomUUID();
  await project.sql('insert into organizations (id, name, slug) values ($1, $2, $3)', [
    organizationId,
    'Soda Tapia',
    'soda-tapia',
  ]);

  const addMember = async (role: string): Promise<Person> => {
    const person = await project.addPerson();
    await project.sql(
      'insert into organization_memberships (user_id, organization_id, role) values ($1, $2, $3)',
      [person.id, organizationId, role],
    );
    return person;
  };
  const admin = await addMember('admin');
  const cashier = await addMember('cashier');

  /** Adds a row of the organization, and gives its id. */
  const add = async (table: string, columns: Record<string, unknown>) => {
    const row = { id: randomUUID(), organization_id: organizationId, ...columns };
    const names = Object.keys(row);
    await project.sql(
      `insert into ${table} (${names}) values (${names.map((_, at) => `$${at + 1}`)})`,
      Object.values(row),
    );
    return row.id;
  };

  return {
    ...project,
    organizationId,
    admin,
    cashier,
    addMember,
    add,
    addProduct: (columns: Record<string, unknown> = {}) =>
      add('products', { name: 'Empanada', category: 'Bocas', price: 1000, stock: 10, ...columns }),
    addTab: (columns: Record<string, unknown> = {}) =>
      add('tabs', { customer_name: 'Luis', ...columns }),
    addLine: (tab_id: string, columns: Record<string, unknown> = {}) =>
      add('tab_items', {
        tab_id,
        product_name: 'Empanada',
        product_category: 'Bocas',
        unit_price: 1000,
        ...columns,
      }),
  };
}
