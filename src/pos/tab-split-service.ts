import { generateUuid } from '../platform/uuid';
import { writeToRegister } from './register-write';
import type { Tab } from './tab';
import type { MoveItemSnapshot, MoveItemsBetweenTabsVariables, SplitTabRequest } from './tab-move';
import { buildTab, tabsService } from './tabs-service';
import { isWeightSplitMove } from './weighed-split';
import { isValidWeightKg } from './weights';

export const tabSplitService = {
  /** All lines or none. A line takes along what it consists of, as it is in the backend. */
  async moveItemsBetweenTabsFromSnapshots(move: MoveItemsBetweenTabsVariables) {
    if (!move.targetTabId) throw new Error('Target tab is required to move items');
    if (move.sourceTabId === move.targetTabId) {
      throw new Error('Source and target tab must be different');
    }
    await writeToRegister('move_tab_lines', {
      p_organization_id: move.organizationId,
      p_write_id: move.writeId,
      p_source_tab_id: move.sourceTabId,
      p_target_tab_id: move.targetTabId,
      p_moves: move.items.map(toLineMove),
    });
  },

  /** Also moves what another register has just added. Without a target it closes an empty tab. */
  async moveAllItemsAndCloseTab(move: MoveItemsBetweenTabsVariables) {
    await writeToRegister('merge_tabs', {
      p_organization_id: move.organizationId,
      p_write_id: move.writeId,
      p_source_tab_id: move.sourceTabId,
      p_target_tab_id: move.targetTabId,
    });
  },

  /** Opens a tab for a customer who pays apart. */
  async splitTab(request: SplitTabRequest): Promise<Tab> {
    const tab = buildTab({
      ...request,
      tabId: generateUuid(),
      customerName: request.newCustomerName,
    });
    await writeToRegister('split_tab', {
      p_organization_id: request.organizationId,
      p_source_tab_id: request.sourceTabId,
      p_new_tab: {
        id: tab.id,
        customer_name: tab.customerName,
        created_by: tab.createdBy,
        table_id: tab.tableId,
        is_takeaway: request.isTakeaway ?? false,
        created_at: tab.createdAt,
      },
      p_moves: request.itemsToMove.map(({ itemId, quantityToMove }) => ({
        line_id: itemId,
        new_line_id: generateUuid(),
        quantity: wholeUnits(itemId, quantityToMove),
      })),
    });
    const written = await tabsService.getOpenTab(request.organizationId, tab.id);
    return written ?? { ...tab, isTakeaway: request.isTakeaway ?? false };
  },
};

function toLineMove(item: MoveItemSnapshot) {
  const { itemId } = item;
  const isWeightSplit = isWeightSplitMove(item);
  if (isWeightSplit && !isValidWeightKg(item.remainingWeightKg)) {
    throw new Error(`Invalid weight split for item ${itemId}`);
  }
  if (!item.isFullMove && !item.newItemId) {
    throw new Error(`Missing newItemId for partial move of item ${itemId}`);
  }
  return {
    line_id: itemId,
    is_whole: item.isFullMove,
    new_line_id: item.newItemId,
    quantity: wholeUnits(itemId, item.quantityToMove),
    ...(isWeightSplit && {
      weight_kg: item.weightKg,
      unit_price: item.unitPrice,
      remaining_weight_kg: item.remainingWeightKg,
      remaining_unit_price: item.remainingUnitPrice,
    }),
  };
}

function wholeUnits(itemId: string, quantity: number) {
  if (Number.isInteger(quantity) && quantity > 0) return quantity;
  throw new Error(`Invalid quantityToMove for item ${itemId}`);
}
