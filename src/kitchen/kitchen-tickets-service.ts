import { readAllPages } from '../data/read-all-pages';
import type { Row } from '../data/rows';
import { getBackendClient } from '../data/tenant-service';
import { isKitchenTicketActive } from './kitchen-status';
import type {
  KitchenItemStatus,
  KitchenTicket,
  KitchenTicketItem,
  KitchenTicketStatus,
} from './kitchen-ticket';

const KITCHEN_TICKET_SELECT = `
  id, tab_id, organization_id, status, created_at, started_at, ready_at, delivered_at, cancelled_at,
  updated_at,
  tab:tabs (id, customer_name, server_name, table_id, is_takeaway),
  kitchen_ticket_items (
    id, product_id, product_name, quantity, cancelled_quantity, notes,
    parent_kitchen_ticket_item_id, status, started_at, ready_at, delivered_at,
    products (product_categories (name))
  )
`;

type StepRow = Pick<Row<'kitchen_tickets'>, 'started_at' | 'ready_at' | 'delivered_at'>;

type ItemRow = Omit<
  Row<'kitchen_ticket_items'>,
  'kitchen_ticket_id' | 'organization_id' | 'tab_item_id' | 'created_at'
> & { products: { product_categories: { name: string } | null } | null };

type TicketRow = Row<'kitchen_tickets'> & {
  tab: Pick<Row<'tabs'>, 'customer_name' | 'server_name' | 'table_id' | 'is_takeaway'>;
  kitchen_ticket_items: ItemRow[];
};

const time = (value: string | null) => (value ? new Date(value) : null);

const mapSteps = (row: StepRow) => ({
  startedAt: time(row.started_at),
  readyAt: time(row.ready_at),
  deliveredAt: time(row.delivered_at),
});

const mapDish = (row: ItemRow) => ({
  id: row.id,
  productId: row.product_id ?? undefined,
  productName: row.product_name,
  quantity: row.quantity,
});

function mapItem(row: ItemRow, rows: readonly ItemRow[]): KitchenTicketItem {
  const components = rows.filter((other) => other.parent_kitchen_ticket_item_id === row.id);
  return {
    ...mapDish(row),
    ...mapSteps(row),
    cancelledQuantity: row.cancelled_quantity,
    categoryName: row.products?.product_categories?.name || undefined,
    status: row.status,
    notes: row.notes || undefined,
    components: components.length > 0 ? components.map(mapDish) : undefined,
  };
}

const mapKitchenTicketRow = (row: TicketRow): KitchenTicket => ({
  id: row.id,
  ...mapSteps(row),
  tabId: row.tab_id,
  organizationId: row.organization_id,
  status: row.status,
  customerName: row.tab.customer_name,
  serverName: row.tab.server_name || undefined,
  isTakeaway: row.tab.is_takeaway ?? false,
  tableId: row.tab.table_id,
  items: row.kitchen_ticket_items
    .filter((item) => !item.parent_kitchen_ticket_item_id)
    .map((item) => mapItem(item, row.kitchen_ticket_items)),
  createdAt: new Date(row.created_at),
  updatedAt: new Date(row.updated_at),
  cancelledAt: time(row.cancelled_at),
});

type TicketResult = { id: string; status: KitchenTicketStatus };

async function moveItems(
  ticketId: string,
  itemIds: readonly string[],
  steps: 1 | -1,
  shownStatus?: KitchenItemStatus,
) {
  if (itemIds.length === 0) throw new Error('No kitchen ticket items selected');
  const { data } = await getBackendClient()
    .rpc('move_kitchen_items', {
      p_ticket_id: ticketId,
      p_item_ids: [...itemIds],
      p_steps: steps,
      p_shown_status: shownStatus ?? null,
    })
    .throwOnError();
  return data as TicketResult;
}

/** Tickets are written, and their units cancelled, by the writes that change the tab's lines. */
export const kitchenTicketsService = {
  /** Oldest first. */
  async getActiveTickets(organizationId: string) {
    const rows = await readAllPages<TicketRow>((from, to) =>
      getBackendClient()
        .from('kitchen_tickets')
        .select(KITCHEN_TICKET_SELECT)
        .eq('organization_id', organizationId)
        .is('delivered_at', null)
        .is('cancelled_at', null)
        // A kitchen that ignores its board would else read the tickets of years. "Yesterday" is the
        // database's: a display whose date is wrong must not miss orders.
        .gte('created_at', 'yesterday')
        .order('created_at')
        .order('id')
        // A dish that changes its status must not jump about on the board.
        .order('created_at', { referencedTable: 'kitchen_ticket_items' })
        .order('id', { referencedTable: 'kitchen_ticket_items' })
        .range(from, to)
        .overrideTypes<TicketRow[], { merge: false }>(),
    );
    return rows.map(mapKitchenTicketRow).filter(isKitchenTicketActive);
  },

  /** Moves a whole ticket with its dishes; cancelling only takes it off the board. */
  async updateStatus(ticketId: string, status: KitchenTicketStatus) {
    const { data } = await getBackendClient()
      .rpc('set_kitchen_ticket_status', { p_ticket_id: ticketId, p_status: status })
      .throwOnError();
    return data as TicketResult;
  },

  /**
   * Moves dishes one step on. Give the status that the display showed: when two displays are pressed
   * at once, the dishes then move one step, not two.
   */
  advanceSelectedItems: (
    ticketId: string,
    itemIds: readonly string[],
    shownStatus?: KitchenItemStatus,
  ) => moveItems(ticketId, itemIds, 1, shownStatus),

  revertSelectedItems: (
    ticketId: string,
    itemIds: readonly string[],
    shownStatus?: KitchenItemStatus,
  ) => moveItems(ticketId, itemIds, -1, shownStatus),
};
