import { untilAnswered, writeToRegister } from '../../data/register-write';
import { getBackendClient } from '../../data/tenant-service';
import { type NewSale, saleValues } from '../../sales/record-sale-service';
import type { StoredSale } from '../../sales/sale-rows';
import { mapTabRow, TAB_SELECT, type TabRow } from '../../tabs/tab-rows';
import {
  canTransitionExternalOrder,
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

const readStatus = async ({ id, organizationId }: ExternalOrder) => {
  const { data } = await getBackendClient()
    .from('tabs')
    .select('external_order_status, external_metadata, updated_at')
    .match({ id, organization_id: organizationId, source_type: 'external' })
    .single()
    .throwOnError();
  return data;
};

function acceptance(minutes: number | undefined, now: Date) {
  if (!Number.isInteger(minutes) || Number(minutes) <= 0) {
    throw new Error('invalid_estimated_prep_minutes');
  }
  return { acceptedAt: formatCostaRicaTimestamp(now), estimatedPrepMinutes: minutes };
}

export const externalOrdersService = {
  /** Those that somebody still has to do something about, newest first. */
  async getExternalOrders(organizationId: string): Promise<ExternalOrder[]> {
    const { data } = await getBackendClient()
      .from('tabs')
      .select(TAB_SELECT)
      .match({ organization_id: organizationId, source_type: 'external', is_open: true })
      .in('external_order_status', OPEN)
      .order('created_at', { ascending: false })
      .throwOnError();
    return (data as unknown as TabRow[]).map(mapExternalOrderRow);
  },

  /**
   * Of two devices that decide about one order, the second is refused. `decidedAt` tells a repetition,
   * whose answer was lost, from a colleague's decision.
   */
  async updateOrderStatus(
    order: ExternalOrder,
    status: 'accepted' | 'cancelled',
    { minutes, decidedAt = new Date() }: { minutes?: number; decidedAt?: Date } = {},
  ) {
    const accepted = status === 'accepted' && acceptance(minutes, decidedAt);
    await untilAnswered(async () => {
      const seen = await readStatus(order);
      const current = seen.external_order_status;
      if (!current) throw new Error('invalid_order_state');
      const isSameTime = Date.parse(seen.updated_at ?? '') === decidedAt.getTime();
      if (current === status && isSameTime) return;
      // Rejecting a new order is not the same as dismissing one that was accepted since.
      const isOverdue = order.externalOrderStatus === 'pending' && current !== 'pending';
      if (isOverdue || !canTransitionExternalOrder(current, status)) {
        throw new Error('invalid_status_transition');
      }
      const { data } = await getBackendClient()
        .from('tabs')
        .update({
          external_order_status: status,
          updated_at: decidedAt.toISOString(),
          ...(accepted && {
            external_metadata: { ...(seen.external_metadata as object), ...accepted },
          }),
          ...(status === 'cancelled' && { is_open: false }),
        })
        .match({ id: order.id, external_order_status: current })
        .select('id')
        .throwOnError();
      if (data.length === 0) throw new Error('invalid_status_transition');
    });
  },

  /** Gives the sale; asked for again with the same payment, the one that stands. */
  completeExternalOrder: async (sale: NewSale) =>
    (await writeToRegister('complete_external_order', saleValues(sale))) as unknown as StoredSale,
};
