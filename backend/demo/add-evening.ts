/*
 * Puts open tabs into the database with their orders and kitchen tickets, and seats them at
 * tables. Dishes and tables are read first; then the tabs go in one after another, and the lines
 * made from an order feed both the tab and the kitchen ticket. Tables are assigned last, when all
 * the tabs exist. Times are counted back from now, so the evening looks current whenever this
 * runs.
 */
import type { BackendClient } from '../../src/data/backend-client';
import type { KitchenItemStatus } from '../../src/kitchen/kitchen-ticket';
import { generateUuid } from '../../src/platform/uuid';
import { type DemoOrder, openTabs } from './evening';
import { type Dishes, linesOf, readDishes } from './order-lines';
import { type Insert, inserting } from './rows';

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

/** Seats guests, with what they ordered and how far the kitchen is. */
export async function addEvening(
  client: BackendClient,
  organization_id: string,
  created_by: string,
  servers: { name: string }[],
) {
  const insert = inserting(client);
  const dishes = await readDishes(client, organization_id);
  const { data: tables } = await client
    .from('organization_tables')
    .select('id, number')
    .eq('organization_id', organization_id)
    .throwOnError();

  const seated = new Map<string, string[]>();
  for (const tab of openTabs) {
    const id = generateUuid();
    // The guests came three minutes before their oldest order: orders 40 and 10 minutes old give
    // 43. A tab needs at least one order, since the maximum of nothing is -Infinity, on which
    // `toISOString` throws.
    const arrived = Math.max(...tab.orders.map((order) => order.minutesAgo)) + 3;
    // The server number wraps round: with three servers, 4 means the second one.
    await insert('tabs', [
      {
        id,
        organization_id,
        created_by,
        customer_name: tab.name,
        party_size: tab.guests,
        server_name: servers[(tab.server ?? 0) % servers.length]?.name,
        is_takeaway: tab.isTakeaway ?? false,
        created_at: minutesAgo(arrived),
      },
    ]);
    for (const order of tab.orders) await addOrder(insert, organization_id, id, order, dishes);
    const table = tables.find(({ number }) => number === tab.table);
    if (table) seated.set(table.id, [...(seated.get(table.id) ?? []), id]);
  }
  // One call per table carries all of its tabs, as several may share it. A tab whose table number
  // was not found is not in the map and stays unseated.
  for (const [p_table_id, p_tab_ids] of seated) {
    await client.rpc('assign_tabs_to_table_atomic', { p_table_id, p_tab_ids }).throwOnError();
  }
}

async function addOrder(
  insert: Insert,
  organization_id: string,
  tab_id: string,
  { items, status, notes, minutesAgo: age }: DemoOrder,
  dishes: Dishes,
) {
  const created_at = minutesAgo(age);
  const lines = linesOf(items, dishes);
  const sold = { organization_id, notes, created_at };
  await insert(
    'tab_items',
    lines.map(({ row }) => ({ ...sold, ...row, tab_id })),
  );

  const kitchen_ticket_id = generateUuid();
  // Ticket and items share one status and its times: an order delivered at age 20 was begun 16,
  // ready 6 and delivered 4 minutes ago.
  const steps = { status, ...timesOf(status, age) };
  await insert('kitchen_tickets', [
    { id: kitchen_ticket_id, organization_id, tab_id, created_at, ...steps },
  ]);
  await insert(
    'kitchen_ticket_items',
    lines
      .filter(({ dish }) => dish.product_categories?.print_in_kitchen)
      .map(({ row: { id, product_id, product_name, quantity } }) => ({
        ...sold,
        ...steps,
        kitchen_ticket_id,
        tab_item_id: id,
        product_id,
        product_name,
        quantity,
      })),
  );
}

/** A dish waits for a few minutes until it is begun, and is ready a while later. */
const timesOf = (status: KitchenItemStatus, age: number) => ({
  started_at: status === 'pending' ? null : minutesAgo(age * 0.8),
  ready_at: status === 'ready' || status === 'delivered' ? minutesAgo(age * 0.3) : null,
  delivered_at: status === 'delivered' ? minutesAgo(age * 0.2) : null,
});
