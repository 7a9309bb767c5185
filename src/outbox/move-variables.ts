/*
 * Checks a requested move against the tabs of the device and builds the variables with which it is
 * sent. Each line is cut either by units or by weight, and a problem anywhere throws a
 * MOVE_VALIDATION_ERROR, so one bad line refuses the whole move. Nothing is changed here. The ids
 * of the write and of split lines are drawn once, so repeating the write with the same variables
 * repeats the same ids.
 */
import { isValidWeightKg, isWeighedItem, WEIGHT_TOLERANCE_KG } from '../catalog/amounts/weights';
import { generateUuid } from '../platform/uuid';
import type { Tab, TabItem } from '../tabs/tab';
import type { MoveItemSnapshot, MoveItemsBetweenTabsVariables } from '../tabs/tab-move';
import { splitWeighedItem } from '../tabs/weighed-split';
import { moveValidationError } from './failures';

export type MoveRequest = {
  sourceTabId: string;
  targetTabId: string;
  /**
   * Which amount is read depends on the line: the weight for weighed items, the quantity for all
   * others. The other one is ignored.
   */
  itemsToMove: { itemId: string; quantityToMove?: number; weightKgToMove?: number }[];
};

function findOpen(tabs: Tab[], tabId: string, role: 'Source' | 'Target') {
  const tab = tabs.find(({ id }) => id === tabId);
  // A missing tab and a closed one give the same message.
  if (!tab?.isOpen) throw moveValidationError(`${role} tab not found or not open`);
  return tab;
}

/** Checks a move against the tabs on screen, and notes what the backend needs to repeat it. */
export function buildMoveItemsBetweenTabsVariables(
  tabs: Tab[],
  organizationId: string,
  { sourceTabId, targetTabId, itemsToMove }: MoveRequest,
): MoveItemsBetweenTabsVariables {
  if (sourceTabId === targetTabId) {
    throw moveValidationError('Source and target tab must be different');
  }
  const source = findOpen(tabs, sourceTabId, 'Source');
  findOpen(tabs, targetTabId, 'Target');
  const items = itemsToMove.map(({ itemId, quantityToMove, weightKgToMove }) => {
    const line = source.items.find(({ id }) => id === itemId);
    if (!line) throw moveValidationError(`Item with id ${itemId} not found on source tab`);
    return isWeighedItem(line) ? cutWeight(line, weightKgToMove) : cutUnits(line, quantityToMove);
  });
  return { writeId: generateUuid(), organizationId, sourceTabId, targetTabId, items };
}

/** An empty tab needs no target: it is only closed. */
export function buildMoveAllItemsAndCloseTabVariables(
  tabs: Tab[],
  organizationId: string,
  sourceTabId: string,
  targetTabId?: string | null,
): MoveItemsBetweenTabsVariables {
  // Emptiness is checked before the target, so an empty tab is closed with a null target even if
  // one was given.
  const { items } = findOpen(tabs, sourceTabId, 'Source');
  if (items.length === 0) {
    return { writeId: generateUuid(), organizationId, sourceTabId, targetTabId: null, items: [] };
  }
  if (!targetTabId) throw moveValidationError('Target tab is required to move items');
  // Asks for each line with its full amount and goes through the same checks as a partial move,
  // including that source and target differ.
  return buildMoveItemsBetweenTabsVariables(tabs, organizationId, {
    sourceTabId,
    targetTabId,
    itemsToMove: items.map(({ id, quantity, weightKg }) => ({
      itemId: id,
      quantityToMove: quantity,
      weightKgToMove: weightKg,
    })),
  });
}

/**
 * Moving 2 of 3 units is a partial move and draws an id for the new line; moving all 3 keeps the
 * line and needs none. A missing quantity becomes 0 and is refused.
 */
function cutUnits(line: TabItem, quantityToMove = 0): MoveItemSnapshot {
  if (!Number.isInteger(quantityToMove) || quantityToMove <= 0) {
    throw moveValidationError(`Invalid quantityToMove for item ${line.id}`);
  }
  if (quantityToMove > line.quantity) {
    throw moveValidationError(`Quantity to move exceeds available quantity for item ${line.id}`);
  }
  const isFullMove = quantityToMove === line.quantity;
  const newItemId = isFullMove ? undefined : generateUuid();
  const { id: itemId, unitPrice } = line;
  return { itemId, quantityToMove, isFullMove, newItemId, unitPrice, weightKg: null };
}

function cutWeight(
  line: TabItem & { weightKg: number },
  weightKgToMove?: number,
): MoveItemSnapshot {
  if (!isValidWeightKg(weightKgToMove)) {
    throw moveValidationError(`Invalid weightKgToMove for item ${line.id}`);
  }
  // The tolerance lets a weight pass that exceeds the line by no more than a rounding difference.
  // Whether it then counts as the full line is left to splitWeighedItem.
  if (weightKgToMove > line.weightKg + WEIGHT_TOLERANCE_KG) {
    throw moveValidationError(`Weight to move exceeds available weight for item ${line.id}`);
  }
  const { unitPrice, weightKg: sourceWeightKg } = line;
  const cut = splitWeighedItem({ unitPrice, sourceWeightKg, weightKgToMove });
  // A weighed line counts as one unit, whatever it weighs; weight and price come from the cut.
  const moved = {
    itemId: line.id,
    quantityToMove: 1,
    isFullMove: cut.isFullMove,
    unitPrice: cut.movedUnitPrice,
    weightKg: cut.movedWeightKg,
  };
  if (cut.isFullMove) return moved;
  const { remainingWeightKg, remainingUnitPrice } = cut;
  // Only a partial move carries a new id and what remains on the source line. For 0.4 of 1 kg at
  // 20 that is 0.6 kg at 12.
  return { ...moved, newItemId: generateUuid(), remainingWeightKg, remainingUnitPrice };
}
