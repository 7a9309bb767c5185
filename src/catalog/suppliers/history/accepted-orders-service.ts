import { addMonths, isValid } from 'date-fns';
import { readAllPages } from '../../../data/read-all-pages';
import { readNames } from '../../../data/read-names';
import type { Row } from '../../../data/rows';
import { getBackendClient } from '../../../data/tenant-service';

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

/** Local midnights: an order of the last evening of a month belongs to that month. */
function monthRange(month: string) {
  const start = new Date(`${month}-01T00:00:00`);
  return isValid(start) ? [start, addMonths(start, 1)] : undefined;
}

export const acceptedOrdersService = {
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
