/*
 * Fills the demo restaurant with a busy evening's data, for benchmarks that need full screens. One
 * function adds products, recipes and open tabs; the other calls it first, then builds a room of
 * tables and the kitchen's tickets on the tabs it returns. Ids are made here rather than by the
 * database, so that rows can refer to each other before they are sent, and parents are inserted
 * before their children.
 */
import { randomUUID } from 'node:crypto';
import { connectToDemo } from '../e2e/testing/open-day';
import type { Restaurant } from '../e2e/testing/start-restaurant';

/** A Friday night at the demo: 800 products with 3,000 lines of recipes, and 80 open tabs of 20 lines. */
export async function fillRestaurant(restaurant: Restaurant) {
  const { client, user } = await connectToDemo(restaurant);
  const { data: menu } = await client.from('products').select().throwOnError();
  const organization_id = menu[0]?.organization_id ?? '';

  // Tops the menu up to 800, whatever it holds already: with 50 dishes there, 750 are added.
  // Categories are taken from the existing dishes in turn, so the new ones spread over the same
  // categories.
  const products = Array.from({ length: 800 - menu.length }, (_, index) => ({
    id: randomUUID(),
    organization_id,
    name: `Plato del día ${index + 1}`,
    category: menu[index % menu.length]?.category ?? '',
    category_id: menu[index % menu.length]?.category_id,
    price: 3000,
    stock: 1000,
  }));
  await client.from('products').insert(products).throwOnError();
  const { data: ingredients } = await client
    .from('ingredients')
    .select('id, organization_id')
    .limit(4)
    .throwOnError();
  // Up to four ingredients for each added product: 750 products would give 3,000 lines.
  const recipes = products.flatMap(({ id: product_id }) =>
    ingredients.map(({ id: ingredient_id, organization_id }) => ({
      product_id,
      ingredient_id,
      quantity: 50,
      organization_id,
    })),
  );
  await client.from('product_ingredients').insert(recipes).throwOnError();

  const tabs = Array.from({ length: 80 }, (_, index) => ({
    id: randomUUID(),
    organization_id,
    created_by: user?.id,
    customer_name: `Mesa ${index + 1}`,
  }));
  await client.from('tabs').insert(tabs).throwOnError();
  // Each tab orders the same first 20 added products, which makes 80 × 20 = 1,600 lines.
  const lines = tabs.flatMap(({ id: tab_id }) =>
    products.slice(0, 20).map((product) => ({
      tab_id,
      organization_id,
      product_id: product.id,
      product_name: product.name,
      product_category: product.category,
      category_id: product.category_id,
      quantity: 2,
      unit_price: product.price,
    })),
  );
  await client.from('tab_items').insert(lines).throwOnError();
  return { client, organization_id, tabs };
}

/** Seats the first 60 tabs in one room, and sends the kitchen a ticket for each tab. */
export async function seatGuests(restaurant: Restaurant) {
  const { client, organization_id, tabs } = await fillRestaurant(restaurant);
  const room_id = randomUUID();
  await client
    .from('organization_rooms')
    .insert({ id: room_id, organization_id, name: 'Antesala' })
    .throwOnError();
  // Ten tables to a row: index 23 gets number 124 in column 3 of row 2, both counted from 0, at x
  // 372 and y 204. Table 101 holds Mesa 1, and so on up to 160, so a tab can be found by its
  // table's number.
  const tables = tabs.slice(0, 60).map((tab, index) => ({
    id: randomUUID(),
    organization_id,
    room_id,
    number: 101 + index,
    name: String(101 + index),
    position_x: 12 + (index % 10) * 120,
    position_y: 12 + Math.floor(index / 10) * 96,
    width: 100,
    height: 70,
    tabs_ids: [tab.id],
  }));
  await client.from('organization_tables').insert(tables).throwOnError();

  // Keeps the order of the tabs, so that tickets[n] belongs to Mesa n + 1.
  const tickets = tabs.map(({ id: tab_id }) => ({ id: randomUUID(), organization_id, tab_id }));
  await client.from('kitchen_tickets').insert(tickets).throwOnError();
  const dishes = tickets.flatMap(({ id: kitchen_ticket_id }) =>
    ['Casado con pollo', 'Chifrijo', 'Sopa negra', 'Fajitas mixtas'].map((product_name) => ({
      kitchen_ticket_id,
      organization_id,
      product_name,
      quantity: 2,
    })),
  );
  await client.from('kitchen_ticket_items').insert(dishes).throwOnError();
  return { client, tickets };
}
