import { writeToRegister } from '../../data/register-write';
import { generateUuid } from '../../platform/uuid';

export type TabItemLoss = {
  /** Kilograms on a weighed line. */
  quantity: number;
  note?: string;
  reportedByName?: string;
};

export const inventoryLossesService = {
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
