/*
 * Writes an external order as a tab and its items. The restaurant and its menu are read first, so
 * a failure there leaves nothing behind; then the tab goes in, and after it the lines that point
 * to it.
 */
import type { BackendClient } from '../../../src/data/backend-client';
import { generateUuid } from '../../../src/platform/uuid';
import type {
  ExternalOrderMetadata,
  ExternalOrderStatus,
} from '../../../src/register/external-orders/external-order';
import { linesOf, readDishes } from '../../demo/order-lines';
import { inserting } from '../../demo/rows';

export type PlacedOrder = {
  customer: string;
  /** How many, by the name on the menu. */
  items: Record<string, number>;
  status?: ExternalOrderStatus;
  metadata?: ExternalOrderMetadata;
};

/** Puts an order into a restaurant's database as a program for ordering from outside would. */
export async function placeOrder(
  client: BackendClient,
  { customer, items, status = 'pending', metadata = {} }: PlacedOrder,
) {
  // `single` accepts exactly one row, so the client must see one organization, no more and no
  // fewer.
  const { data: organization } = await client
    .from('organizations')
    .select('id')
    .single()
    .throwOnError();
  const organization_id = organization.id;
  const lines = linesOf(items, await readDishes(client, organization_id));
  const insert = inserting(client);
  // Made here rather than by the database, because the tab, its `external_order_id` and each item
  // need the same id.
  const id = generateUuid();
  await insert('tabs', [
    {
      id,
      organization_id,
      customer_name: customer,
      source_type: 'external',
      external_order_status: status,
      external_order_id: `practica-${id}`,
      external_metadata: metadata,
    },
  ]);
  await insert(
    'tab_items',
    lines.map(({ row }) => ({ ...row, organization_id, tab_id: id })),
  );
  return id;
}
