import { readAllPages } from '../../data/read-all-pages';
import { readNames } from '../../data/read-names';
import { writeToRegister } from '../../data/register-write';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import type { InventoryLoss } from './inventory-loss';

export type ReportedLoss = {
  /** Reported again with the same id, because the answer was lost, it counts once. */
  writeId: string;
  /** Kilograms of what is sold by weight. */
  quantity: number;
  note?: string;
  reportedByName?: string;
};

export type LostArticle = { itemType: 'product' | 'ingredient'; itemId: string };

const toLoss = (row: Row<'inventory_losses'>, names: Map<string, string>): InventoryLoss => ({
  id: row.id,
  itemType: row.item_type,
  itemName: row.item_name,
  unit: row.unit,
  quantity: row.quantity,
  unitCost: row.unit_cost,
  unitPrice: row.unit_price,
  source: row.source,
  tabCustomerName: row.tab_customer_name,
  note: row.note,
  reportedByName:
    row.reported_by_name || names.get(row.reported_by ?? '') || row.reported_by || null,
  reportedAt: row.reported_at,
});

export const inventoryLossesService = {
  /** The newest first, both ends included. Only administrators see any. */
  async getInventoryLosses(organizationId: string, from: Date, to: Date) {
    const rows = await readAllPages<Row<'inventory_losses'>>((first, last) =>
      getBackendClient()
        .from('inventory_losses')
        .select()
        .eq('organization_id', organizationId)
        .gte('reported_at', from.toISOString())
        .lte('reported_at', to.toISOString())
        .order('reported_at', { ascending: false })
        .order('id')
        .range(first, last),
    );
    const nameless = rows.filter((row) => !row.reported_by_name);
    const names = await readNames(
      'profiles',
      'full_name',
      nameless.map((row) => row.reported_by),
    );
    return rows.map((row) => toLoss(row, names));
  },

  /** Takes the loss out of the stock, of a dish out of that of its ingredients. */
  async reportCatalogLoss(
    organizationId: string,
    { itemType, itemId }: LostArticle,
    { writeId, quantity, note, reportedByName }: ReportedLoss,
  ) {
    await writeToRegister('report_catalog_loss_once', {
      p_organization_id: organizationId,
      p_write_id: writeId,
      p_item_type: itemType,
      p_item_id: itemId,
      p_quantity: quantity,
      p_note: note,
      p_reported_by_name: reportedByName,
    });
  },

  /** Takes the loss off the customer's bill. Its stock left when the line was ordered. */
  async reportTabItemLoss(
    organizationId: string,
    tabItemId: string,
    { writeId, quantity, note, reportedByName }: ReportedLoss,
  ) {
    await writeToRegister('report_tab_item_loss', {
      p_organization_id: organizationId,
      p_write_id: writeId,
      p_tab_item_id: tabItemId,
      p_quantity: quantity,
      p_note: note,
      p_reported_by_name: reportedByName,
    });
  },
};
