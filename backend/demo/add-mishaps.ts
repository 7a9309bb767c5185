/*
 * Fills the histories of removed lines, discounts, losses and deleted tabs for one organization.
 * Products and ingredients are read first, as prices, costs and units come from them, so both must
 * be in the database already. The first three histories are inserted directly from the lists
 * below. Deleted tabs take a detour: a real tab is created and deleted, and the entries this
 * leaves behind are then given a time and a person.
 */
import type { BackendClient } from '../../src/data/backend-client';
import { generateUuid } from '../../src/platform/uuid';
import { inserting } from './rows';

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

/** Somebody ordered, and left or changed their mind. */
const deletedTabs = [
  { hours: 0.3, name: 'Mesa equivocada', dishes: { Chifrijo: 1, 'Fresco de cas': 2 } },
  { hours: 26, name: 'Señor del periódico', dishes: { 'Café chorreado': 1 } },
  {
    hours: 75,
    name: 'Turistas de la esquina',
    dishes: { 'Arroz con camarones': 2, 'Cerveza nacional 350 ml': 3 },
    discount: 10,
  },
];

/**
 * `tab` is stored as plain text and not looked up. `isReduced` marks a line whose quantity went
 * down, as opposed to one that was removed.
 */
const removedLines = [
  { hours: 0.6, tab: 'Oficina Rojas', dish: 'Té frío de limón', quantity: 1, isReduced: true },
  { hours: 1.2, tab: 'Gerardo', dish: 'Chifrijo', quantity: 1 },
  { hours: 28, tab: 'Terraza', dish: 'Casado con pescado', quantity: 2 },
  { hours: 50, tab: 'Barra', dish: 'Cerveza artesanal IPA', quantity: 1, isReduced: true },
];

const discounts = [
  { hours: 0.5, tab: 'Cumpleaños de Irene', dish: 'Fajitas mixtas', quantity: 3, percent: 15 },
  { hours: 27, tab: 'Familia Rojas', dish: 'Olla de carne', quantity: 1, percent: 30 },
  { hours: 98, tab: 'Doña Elsa', dish: 'Casado con pollo', quantity: 1, percent: 10 },
];

/**
 * An entry names either a dish or an ingredient, which decides whether its cost and unit come from
 * the products or the ingredients.
 */
const losses = [
  { hours: 0.9, dish: 'Cerveza artesanal IPA', quantity: 1, note: 'Botella quebrada' },
  { hours: 29, dish: 'Tres leches', quantity: 2, note: 'Se cortó la luz' },
  { hours: 52, ingredient: 'Tomate', quantity: 850, note: 'Venía golpeado' },
  { hours: 76, ingredient: 'Huevo', quantity: 6, note: 'Se cayó la bandeja' },
];

/** What the owner looks up in the logs: who removed, discounted or lost what. */
export async function addMishaps(client: BackendClient, organization_id: string, userId: string) {
  // Serves both as the filter for reading and as a column for writing.
  const ofSoda = { organization_id };
  const insert = inserting(client);
  const [products, ingredients] = await Promise.all([
    client.from('products').select().match(ofSoda).throwOnError(),
    client.from('ingredients').select().match(ofSoda).throwOnError(),
  ]);
  // A misspelt name throws while the rows are being built, before their insert is sent.
  const find = <Item extends { name: string }>(items: Item[], wanted: string) => {
    const found = items.find(({ name }) => name === wanted);
    if (!found) throw new Error(`The demo has no "${wanted}".`);
    return found;
  };
  const priceOf = (dish: string) => find(products.data, dish).price ?? 0;

  await insert(
    'tab_item_deletions_history',
    removedLines.map(({ hours, tab, dish, quantity, isReduced }) => ({
      ...ofSoda,
      tab_customer_name: tab,
      product_name: dish,
      removed_quantity: quantity,
      removed_amount: priceOf(dish) * quantity,
      event_type: isReduced ? 'quantity_reduced' : 'item_deleted',
      deleted_by: userId,
      deleted_at: hoursAgo(hours),
    })),
  );
  // The amount covers the whole quantity: three dishes at 1000 with 15 percent off give 450.
  await insert(
    'discount_application_history',
    discounts.map(({ hours, tab, dish, quantity, percent }) => ({
      ...ofSoda,
      tab_customer_name: tab,
      product_name: dish,
      discount_percent: percent,
      discount_amount: (priceOf(dish) * quantity * percent) / 100,
      applied_by: userId,
      applied_at: hoursAgo(hours),
    })),
  );
  await insert(
    'inventory_losses',
    losses.map(({ hours, dish, ingredient, quantity, note }) => {
      const item = dish ? find(products.data, dish) : find(ingredients.data, ingredient ?? '');
      return {
        ...ofSoda,
        item_type: dish ? 'product' : 'ingredient',
        item_name: item.name,
        unit: 'unit' in item ? (item.unit ?? 'unit') : 'unit',
        quantity,
        unit_cost: item.cost ?? 0,
        unit_price: 'price' in item ? item.price : null,
        source: 'catalog',
        note,
        reported_by: userId,
        reported_at: hoursAgo(hours),
      };
    }),
  );

  // The order matters: lines and discount must be in place before the deletion, so that the log
  // has a worth to record, and the log can be changed only once it is written. Its rows are
  // matched by customer name, so a name used here must not occur in `discounts` too, or that entry
  // would get this tab's time as well.
  for (const { hours, name, dishes, discount = 0 } of deletedTabs) {
    const id = generateUuid();
    await insert('tabs', [{ ...ofSoda, id, customer_name: name, created_by: userId }]);
    await insert(
      'tab_items',
      Object.entries(dishes).map(([dish, quantity]) => ({
        ...ofSoda,
        tab_id: id,
        product_name: dish,
        product_category: find(products.data, dish).category,
        quantity,
        unit_price: priceOf(dish),
      })),
    );
    // The database itself writes down what the tab was worth; only the time and the person are made up.
    const ofTab = { ...ofSoda, tab_customer_name: name };
    // Without a discount no update is sent; of the tabs above, just the last one has any.
    if (discount) await client.from('tabs').update({ discount }).eq('id', id).throwOnError();
    await client.from('tabs').delete().eq('id', id).throwOnError();
    await client
      .from('discount_application_history')
      .update({ applied_at: hoursAgo(hours), applied_by: userId })
      .match(ofTab)
      .throwOnError();
    await client
      .from('tab_deletions_history')
      .update({ deleted_at: hoursAgo(hours), deleted_by: userId })
      .match(ofTab)
      .throwOnError();
  }
}
