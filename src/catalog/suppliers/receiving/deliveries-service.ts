import { writeToRegister } from '../../../data/register-write';
import { getBackendClient } from '../../../data/tenant-service';
import type { AcceptedItem } from '../history/accepted-orders-service';
import type { OrderInformation } from '../invoice-files/imported-invoice';
import type { CatalogKind } from './catalog-kind';

export type ReceivedOrder = {
  /** Made on the device: sent again, the delivery is still received once. */
  writeId: string;
  catalog: CatalogKind;
  lines: (AcceptedItem & { itemId: string })[];
  /** Kept in the history. A spreadsheet has none. */
  order?: OrderInformation;
  /** The other catalog may know them. */
  linesLeftOut?: number;
  /** The invoice that came by e-mail. It leaves the mailbox once no line is left for either catalog. */
  pendingId?: string;
};

export const deliveriesService = {
  /** Adds everything to the stock, or nothing. Refused (23505) when the order was accepted before. */
  async receive(
    { writeId, catalog, lines, order, linesLeftOut = 0, pendingId }: ReceivedOrder,
    organizationId: string,
  ) {
    await writeToRegister('receive_supplier_order', {
      p_organization_id: organizationId,
      p_write_id: writeId,
      p_catalog: catalog,
      p_lines: lines.map(({ itemId, stock }) => ({ item_id: itemId, quantity: stock })),
      p_order: order && {
        id: order.orderId,
        provider_name: order.providerName,
        items: lines.map(({ name, cost, stock }) => ({ name, cost, stock })),
        lines_left_out: linesLeftOut,
      },
      p_pending_id: pendingId,
    });
  },

  /** By supplier and catalog: two suppliers may use one number, and an invoice may bring both kinds. */
  async orderExists(
    { orderId, providerName }: OrderInformation,
    catalog: CatalogKind,
    organizationId: string,
  ) {
    const { count } = await getBackendClient()
      .from('accepted_orders_history')
      .select('order_id', { count: 'exact', head: true })
      .match({
        order_id: orderId,
        provider_name: providerName,
        organization_id: organizationId,
      })
      .or(`catalog.is.null,catalog.eq.${catalog}`)
      .throwOnError();
    return Boolean(count);
  },
};
