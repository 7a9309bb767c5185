import { isValidWeightKg } from '../catalog/amounts/weights';
import { writeToRegister } from '../data/register-write';
import type { MoveItemSnapshot, MoveItemsBetweenTabsVariables } from './tab-move';
import { isWeightSplitMove } from './weighed-split';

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
