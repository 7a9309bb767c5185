/*
 * Fills the history of accepted orders and the log of losses for one organization, with times
 * counted back from the moment it runs. Order lines are drawn from the shared supplies by provider
 * name, whereas the two losses are spelled out in place. The losses are inserted after the orders.
 */
import type { Insert } from './rows';
import { ingredients } from './supplies';

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

/** What came in lately, and what broke. */
export async function addDeliveries(insert: Insert, organization_id: string, adminId: string) {
  // A name that matches no provider in the supplies gives an order without items.
  const delivered = ['Carnes El Corral', 'Distribuidora La Sabana', 'Verduras de Zarcero'];
  await insert(
    'accepted_orders_history',
    delivered.map((provider_name, place) => {
      // Half of the listed stock counts as delivered, rounded: 25 gives 13.
      const items = ingredients
        .filter(({ provider }) => provider === provider_name)
        .flatMap(({ items: supplied }) => supplied)
        .map(({ name, cost, stock }) => ({ name, cost, stock: Math.round(stock / 2) }));
      // `place` keeps the orders apart: their numbers end in 4180, 4217 and 4254, and they were
      // imported 1, 3 and 5 days ago.
      return {
        order_id: `0010000101000000${4180 + place * 37}`,
        provider_name,
        catalog: 'ingredients' as const,
        items,
        total_items: items.length,
        order_imported_by: adminId,
        imported_at: daysAgo(1 + place * 2),
        organization_id,
      };
    }),
  );
  const reported = { reported_by: adminId, reported_by_name: 'Marcela', organization_id };
  await insert('inventory_losses', [
    {
      ...reported,
      item_type: 'product',
      item_name: 'Cerveza nacional 350 ml',
      unit: 'unit',
      quantity: 2,
      unit_cost: 820,
      unit_price: 1544.7154,
      source: 'catalog',
      note: 'Botellas quebradas',
      reported_at: daysAgo(1),
    },
    {
      ...reported,
      item_type: 'ingredient',
      item_name: 'Aguacate',
      unit: 'g',
      quantity: 600,
      unit_cost: 3.8,
      source: 'catalog',
      note: 'Pasado',
      reported_at: daysAgo(2),
    },
  ]);
}
