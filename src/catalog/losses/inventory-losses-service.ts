import { getBackendClient } from '../../data/tenant-service';

export type TabItemLossInput = {
  tabItemId: string;
  /** Kilograms on a weighed line. */
  quantity: number;
  note?: string;
  reportedByName?: string;
};

export const inventoryLossesService = {
  /** Takes the loss off the customer's bill. Its stock left when the line was ordered. */
  async reportTabItemLoss({ tabItemId, quantity, note, reportedByName }: TabItemLossInput) {
    await getBackendClient()
      .rpc('report_tab_item_loss', {
        p_tab_item_id: tabItemId,
        p_quantity: quantity,
        p_note: note ?? null,
        p_reported_by_name: reportedByName ?? null,
      })
      .throwOnError();
  },
};
