import { untilAnswered, writeToRegister } from '../../data/register-write';
import { getBackendClient } from '../../data/tenant-service';
import { type NewSale, saleValues } from '../../sales/record-sale-service';
import { kitchenNotesOf } from '../../tabs/kitchen-notes';
import { mapTabRow, TAB_SELECT, type TabRow } from '../../tabs/tab-rows';
import {
  type ExternalOrder,
  type ExternalOrderMetadata,
  type ExternalOrderStatus,
  formatCostaRicaTimestamp,
} from './external-order';

const OPEN: ExternalOrderStatus[] = ['pending', 'accepted', 'preparing', 'ready'];

const mapExternalOrderRow = (row: TabRow): ExternalOrder => ({
  ...mapTabRow(row),
  externalOrderStatus: row.external_order_status as ExternalOrderStatus,
  externalOrderId: row.external_order_id ?? undefined,
  externalMetadata: (row.external_metadata ?? {}) as ExternalOrderMetadata,
});

const selectOrders = (organizationId: string) =>
  getBackendClient()
    .from('tabs')
    .select(TAB_SELECT)
    .match({ organization_id: organizationId, source_type: 'external' });

/** What staff promise when they accept an order: asked for again, it is the same. */
export type Acceptance = { writeId: string; at: Date; minutes: number };

function toMetadata({ at, minutes }: Acceptance) {
  if (!Number.isInteger(minutes) || minutes <= 0) {
    throw new Error('invalid_estimated_prep_minutes');
  }
  return { acceptedAt: formatCostaRicaTimestamp(at), estimatedPrepMinutes: minutes };
}

export const externalOrdersService = {
  /** Those that somebody still has to do something about, newest first. */
  async getExternalOrders(organizationId: string): Promise<ExternalOrder[]> {
    const { data } = await selectOrders(organizationId)
      .eq('is_open', true)
      .in('external_order_status', OPEN)
      .order('created_at', { ascending: false })
      .throwOnError();
    return (data as unknown as TabRow[]).map(mapExternalOrderRow);
  },

  async getExternalOrder(organizationId: string, id: string): Promise<ExternalOrder> {
    const { data } = await selectOrders(organizationId).eq('id', id).single().throwOnError();
    return mapExternalOrderRow(data as unknown as TabRow);
  },

  /**
   * Hands over the order as the kitchen's board will have it: its tickets are kept before it is accepted.
   * Of two devices that accept it, the second is refused; one that repeats itself under the same id is not.
   */
  async acceptOrder(
    { id, organizationId }: ExternalOrder,
    acceptance: Acceptance,
    keepTickets: (order: ExternalOrder, acceptedAt: string) => Promise<unknown>,
  ) {
    const accepted = toMetadata(acceptance);
    await untilAnswered(async () => {
      const order = await externalOrdersService.getExternalOrder(organizationId, id);
      // After a lost answer it has its tickets, and others may have added to it since.
      if (order.externalOrderStatus === 'pending') await keepTickets(order, accepted.acceptedAt);
      await getBackendClient()
        .rpc('accept_external_order', {
          p_organization_id: organizationId,
          p_write_id: acceptance.writeId,
          p_tab_id: id,
          p_lines: order.items.map((line) => ({
            id: line.id,
            quantity: line.quantity,
            kitchen_notes: kitchenNotesOf(line),
          })),
          p_metadata: accepted,
        })
        .throwOnError();
    });
  },

  /** Rejects a new order, and dismisses a later one. */
  cancelOrder: ({ id, organizationId, externalOrderStatus }: ExternalOrder) =>
    writeToRegister('cancel_external_order', {
      p_organization_id: organizationId,
      p_tab_id: id,
      p_is_new: externalOrderStatus === 'pending',
    }),

  /** Of two devices that complete it, the second is refused; one that repeats its sale is not. */
  completeExternalOrder: (sale: NewSale) =>
    writeToRegister('complete_external_order', saleValues(sale)),
};
