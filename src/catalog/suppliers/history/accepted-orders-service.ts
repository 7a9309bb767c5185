import { addMonths, isValid } from 'date-fns';
import { readAllPages } from '../../../data/read-all-pages';
import { readNames } from '../../../data/read-names';
import { writeToRegister } from '../../../data/register-write';
import type { Row } from '../../../data/rows';
import { getBackendClient } from '../../../data/tenant-service';
import type { OrderInformation } from '../invoice-files/imported-invoice';
import type { CatalogKind } from '../receiving/catalog-kind';

/** The same in both languages. */
export const ORDER_DATE = 'MM/dd/yyyy';

/** A line of a delivery as it was accepted. */
export type AcceptedItem = { name: string /** Of one unit. */; cost: number; stock: number };

export type AcceptedOrder = {
  id: string;
  orderId: string;
  providerName: string;
  items: AcceptedItem[];
  importedAt: Date;
  importedBy: string;
};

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

/** Local midnights: an order of the last evening of a month belongs to that month. */
function monthRange(month: string) {
  const start = new Date(`${month}-01T00:00:00`);
  return isValid(start) ? [start, addMonths(start, 1)] : undefined;
}

export const acceptedOrdersService = {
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

  /** The newest first. The month is written "2026-07"; without one, all there are. */
  async getOrdersHistory(organizationId: string, month?: string): Promise<AcceptedOrder[]> {
    const [from, until] = (month && monthRange(month)) || [];
    const rows = await readAllPages<Row<'accepted_orders_history'>>((first, last) => {
      const orders = getBackendClient()
        .from('accepted_orders_history')
        .select()
        .eq('organization_id', organizationId);
      if (from && until) {
        orders.gte('imported_at', from.toISOString()).lt('imported_at', until.toISOString());
      }
      return orders.order('imported_at', { ascending: false }).order('id').range(first, last);
    });
    const names = await readNames(
      'profiles',
      'full_name',
      rows.map((row) => row.order_imported_by),
    );
    return rows.map((row) => ({
      id: row.id,
      orderId: row.order_id,
      providerName: row.provider_name,
      items: (row.items ?? []) as AcceptedItem[],
      importedAt: new Date(row.imported_at ?? 0),
      importedBy: names.get(row.order_imported_by ?? '') || (row.order_imported_by ?? ''),
    }));
  },
};
