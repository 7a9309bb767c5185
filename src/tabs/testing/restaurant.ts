/*
 * Sets up a fresh database for a test, fills it with one organization and a small menu, and signs
 * a user in on the program's own client. The rows go in before the menu is read, because `product`
 * later answers from that single read and not from the database. `stock`, `kitchen` and `count` do
 * the opposite: they query with SQL, so a test sees what was really written and not what the
 * client holds. `close` has to run last, since it also empties the query cache and disconnects the
 * tenant, which live outside this object.
 */
import { randomUUID } from 'node:crypto';
import { openTestProject } from '../../../backend/testing/project';
import { productsService } from '../../catalog/products/products-service';
import { createBackendClient } from '../../data/backend-client';
import { queryClient } from '../../data/query-client';
import { tenantService } from '../../data/tenant-service';
import { saveCachedCredentials } from '../../platform/known-backends';
import { startDevice } from '../../session/testing/device';

/** A restaurant with a small menu, and its register connected to a database of its own. */
export async function openRestaurant() {
  const project = await openTestProject('organization');
  const organizationId = randomUUID();
  const ids = new Map<string, string>();
  // Makes an id the first time a name is asked for and repeats it afterwards, so a row can be
  // referred to before it is inserted. All tables share the one map: a product and an ingredient
  // of the same name would get the same id.
  const id = (name: string) => {
    const known = ids.get(name) ?? randomUUID();
    ids.set(name, known);
    return known;
  };

  // The program's own client, with a real sign-in that a test can take away.
  startDevice();
  const config = { url: project.url, anonKey: project.publicKey };
  const client = createBackendClient(config, { persistSession: false, requireSignIn: true });
  const account = { email: 'ana@example.com', password: 'gallo pinto' };
  const signedUp = await client.auth.signUp(account);
  const waiter = signedUp.data.user;
  // A refused sign-up comes back as a result without a user and does not throw. The membership
  // below needs the user's id, so the setup ends here with the reason.
  if (!waiter) throw signedUp.error;

  await project.sql('insert into organizations (id, name, slug) values ($1, $2, $3)', [
    organizationId,
    'Soda Tapia',
    project.project.slug,
  ]);
  await project.sql(
    `insert into organization_memberships (user_id, organization_id, role) values ($1, $2, 'admin')`,
    [waiter.id, organizationId],
  );
  const service = project.asService();
  // Adds the organization to each row, so the lists below leave it out; a row that names its own
  // organization would win, as it is spread last. The client returns a database error as a value,
  // so without the throw a failed insert would surface only later, as a missing product.
  const insert = async (table: string, rows: Record<string, unknown>[]) => {
    const { error } = await service
      .from(table)
      .insert(rows.map((row) => ({ organization_id: organizationId, ...row })));
    if (error) throw error;
  };

  await insert('product_categories', [
    { id: id('Cocina'), name: 'Cocina', print_in_kitchen: true },
    { id: id('Bebidas'), name: 'Bebidas', print_in_bar: true },
  ]);
  // The given values come last and replace the defaults: Empanada ends with a stock of 100, while
  // Combo, which gives only a price, stays at 0. The category must be one of those inserted above,
  // or `id` would make up a new id that no category has.
  const product = (name: string, category: string, values: Record<string, unknown>) => ({
    id: id(name),
    name,
    category,
    category_id: id(category),
    stock: 0,
    is_composite: false,
    is_sold_by_weight: false,
    avoid_tracking: false,
    ...values,
  });
  await insert('products', [
    product('Empanada', 'Cocina', { price: 1000, stock: 100 }),
    product('Casado', 'Cocina', { price: 3000, is_composite: true }),
    product('Queso', 'Cocina', { price: 8000, stock: 5, is_sold_by_weight: true }),
    product('Cerveza', 'Bebidas', { price: 1500, stock: 100 }),
    product('Agua', 'Bebidas', { price: 500, stock: 7, avoid_tracking: true }),
    product('Combo', 'Cocina', { price: 4000 }),
    product('Ensalada', 'Cocina', { price: 2500 }),
  ]);
  const ingredient = (name: string, unit: string, stock: number) => ({
    id: id(name),
    name,
    unit,
    stock,
    category: 'food',
  });
  await insert('ingredients', [
    ingredient('Arroz', 'g', 10_000),
    ingredient('Tomate', 'g', 500),
    ingredient('Huevo', 'unit', 12),
  ]);
  // One Casado uses 100 g of rice, so the 10,000 g in stock are enough for 100 of them.
  await insert('product_ingredients', [
    { product_id: id('Casado'), ingredient_id: id('Arroz'), quantity: 100 },
  ]);
  await insert('product_modifiers', [{ id: id('Con huevo'), name: 'Con huevo', price: 500 }]);
  await insert('product_modifier_ingredients', [
    { modifier_id: id('Con huevo'), ingredient_id: id('Huevo'), quantity: 1 },
  ]);

  // A bundle of an order of rice and two beers, and a salad with 50 g of tomato.
  await project.sql(
    `with promotion as (
       insert into product_promotions (organization_id, promo_product_id) values ($1, $2) returning id
     ), parts as (
       insert into product_promotion_groups (product_promotion_id, mode)
       select id, 'fixed' from promotion returning id
     )
     insert into product_promotion_options (group_id, component_product_id, default_quantity)
     select parts.id, c.id, c.units from parts, (values ($3::uuid, 1), ($4::uuid, 2)) c (id, units)`,
    [organizationId, id('Combo'), id('Casado'), id('Cerveza')],
  );
  // The database makes the ids, so each step returns its own for the next one to use, all in one
  // statement. An option of 25 g taken 2 times by default gives the 50 g of tomato.
  await project.sql(
    `with configuration as (
       insert into product_configurations (organization_id, product_id) values ($1, $2) returning id
     ), parts as (
       insert into product_configuration_groups (product_configuration_id, mode)
       select id, 'fixed' from configuration returning id
     )
     insert into product_configuration_options (group_id, ingredient_id, quantity, default_quantity)
     select parts.id, $3, 25, 2 from parts`,
    [organizationId, id('Ensalada'), id('Tomate')],
  );

  const { slug } = project.project;
  saveCachedCredentials(slug, { supabaseUrl: config.url, supabaseAnonKey: config.anonKey });
  const connect = () => tenantService.activate({ slug, config, client });
  // `getProducts` is given an organization but no client, so the tenant is made active before the
  // menu is read.
  connect();
  const menu = await productsService.getProducts(organizationId);

  return {
    project,
    organizationId,
    client,
    waiter,
    id,
    connect,
    signIn: () => client.auth.signInWithPassword(account),

    // Returns the product as it was when the restaurant opened, so its stock does not follow later
    // orders; `stock` gives the present one. An unknown name throws at once, so a misspelled order
    // cannot pass as an empty one.
    product: (name: string) => {
      const found = menu.find((entry) => entry.name === name);
      if (!found) throw new Error(`Not on the menu: ${name}`);
      return found;
    },

    /** By name, of products and ingredients alike. */
    stock: async (...names: string[]) => {
      // Stock is typed as text here, hence the conversion to a number below. Both tables are
      // searched together, so a name has to be unique across them.
      const rows = await project.sql<{ name: string; stock: string }>(
        'select name, stock from products union all select name, stock from ingredients',
      );
      // The answer keeps the order of the names asked for, not that of the rows. A name that is in
      // neither table gives NaN, which equals no expected stock.
      return names.map((name) => Number(rows.find((row) => row.name === name)?.stock));
    },

    /** The units that the kitchen was told, and those it was told to forget. */
    kitchen: () =>
      project.sql(
        `select product_name as name, quantity, cancelled_quantity as cancelled, notes
         from kitchen_ticket_items order by created_at, id`,
      ),

    // A table name cannot be a query parameter, so it is written into the statement. The cast
    // turns the bigint that Postgres counts in into a plain integer.
    count: async (table: string) => {
      const [row] = await project.sql<{ count: number }>(`select count(*)::int from ${table}`);
      return row?.count;
    },

    // Uses no `this`, so it can be handed to a test hook as it is.
    close: async () => {
      queryClient.clear();
      tenantService.disconnect();
      await project.close();
    },
  };
}
