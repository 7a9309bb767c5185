import { writeToRegister } from '../../data/register-write';
import { getBackendClient } from '../../data/tenant-service';
import { generateUuid } from '../../platform/uuid';

export type TabItemLoss = {
  /** Kilograms on a weighed line. */
  quantity: number;
  note?: string;
  reportedByName?: string;
};

export type CatalogLossInput = {
  itemType: 'product' | 'ingredient';
  itemId: string;
  /** Kilograms of a weighed product. */
  quantity: number;
  note?: string;
  reportedByName?: string;
};

export const inventoryLossesService = {
  /** Takes the loss out of the stock, of a dish out of that of its ingredients. */
  async reportCatalogLoss({ itemType, itemId, quantity, note, reportedByName }: CatalogLossInput) {
    await getBackendClient()
      .rpc('report_catalog_loss', {
        p_item_type: itemType,
        p_item_id: itemId,
        p_quantity: quantity,
        p_note: note ?? null,
        p_reported_by_name: reportedByName ?? null,
      })
      .throwOnError();
  },

  /** Takes the loss off the customer's bill. Its stock left when the line was ordered. */
  async reportTabItemLoss(
    organizationId: string,
    tabItemId: string,
    { quantity, note, reportedByName }: TabItemLoss,
  ) {
    await writeToRegister('report_tab_item_loss', {
      p_organization_id: organizationId,
      p_write_id: generateUuid(),
      p_tab_item_id: tabItemId,
      p_quantity: quantity,
      p_note: note,
      p_reported_by_name: reportedByName,
    });
  },
};
