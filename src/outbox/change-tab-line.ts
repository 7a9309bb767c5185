import {
  calculateWeightLinePrice,
  getPricePerKg,
  isWeighedItem,
  itemQuantityOrWeight,
  roundKg,
} from '../catalog/amounts/weights';
import {
  inventoryLossesService,
  type ReportedLoss,
} from '../catalog/losses/inventory-losses-service';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import { isBackendReachable } from '../platform/reachability';
import { inTurn } from '../platform/turns';
import { generateUuid } from '../platform/uuid';
import { kitchenNotesOf } from '../tabs/kitchen-notes';
import type { Tab, TabItem } from '../tabs/tab';
import { tabItemsService } from '../tabs/tab-items-service';
import { moveCachedStock } from './cached-stock';
import { scheduleOpenTabRefresh } from './open-tab-refresh';
import { useOutbox } from './outbox';
import { sendWrite } from './send-write';
import { cachedTabs, changeCachedTabs } from './tab-cache';
import { noteSending } from './tabs-being-sent';

/** One change at a time; 0 units or kilograms remove the line. */
export type LineChange =
  { quantity: number } | { weightKg: number } | { discount: number } | { loss: ReportedLoss };

/** Whether the order of this line waits on the device, or is on its way. */
export const isUnsentLine = (line: TabItem) =>
  useOutbox
    .getState()
    .entries.some(
      ({ kind, variables, failure }) =>
        kind === 'addItemsToTab' && !failure && variables.items.some(({ id }) => id === line.id),
    );

/**
 * Changes an ordered line, after what was ordered before it, and shows it while it is on its way.
 * It needs the backend now: behind orders that wait for a connection it could be lost unnoticed.
 * Only the units of an order that waits itself are corrected behind it, for as long as it takes.
 */
export async function changeTabLine(tab: Tab, line: TabItem, change: LineChange) {
  if ('quantity' in change && isUnsentLine(line)) {
    await correctUnsentLine(tab, line, change.quantity);
    return;
  }
  if (!isBackendReachable()) throw new Error('An ordered line cannot change without a connection');
  const { id: tabId, organizationId } = tab;
  try {
    await inTurn([tabId], async () => {
      // Whoever reports a loss waits for the answer, and the dialog would go with its line.
      const takeBack = 'loss' in change ? undefined : showChange(tab, line, change);
      const endSending = noteSending([tabId]);
      try {
        await send(tab, line, change);
        if ('loss' in change) showChange(tab, line, change);
      } catch (error) {
        takeBack?.();
        throw error;
      } finally {
        endSending();
      }
    });
  } finally {
    scheduleOpenTabRefresh(organizationId, tabId);
    for (const queryKey of affectedBy(change, organizationId)) {
      void queryClient.invalidateQueries({ queryKey });
    }
  }
}

function correctUnsentLine({ id, organizationId }: Tab, line: TabItem, quantity: number) {
  moveCachedStock(organizationId, new Map([[line.productId, line.quantity - quantity]]));
  return sendWrite('changeLineQuantity', {
    writeId: generateUuid(),
    tabId: id,
    organizationId,
    lineId: line.id,
    quantity,
    seenQuantity: line.quantity,
    kitchenNotes: kitchenNotesOf(line),
  });
}

function affectedBy(change: LineChange, organizationId: string) {
  const orders = queryKeys.externalOrders(organizationId);
  if ('discount' in change) {
    return [orders, queryKeys.discountApplicationHistoryAll(organizationId)];
  }
  return [
    orders,
    queryKeys.products(organizationId),
    queryKeys.tabItemDeletionHistoryAll(organizationId),
    ...('loss' in change ? [queryKeys.inventoryLossesAll(organizationId)] : []),
  ];
}

function send({ organizationId }: Tab, { id: lineId, quantity }: TabItem, change: LineChange) {
  if ('loss' in change) {
    return inventoryLossesService.reportTabItemLoss(organizationId, lineId, change.loss);
  }
  if ('weightKg' in change) {
    return tabItemsService.updateTabItemWeight(lineId, change.weightKg, true);
  }
  if ('quantity' in change) {
    return tabItemsService.updateTabItemQuantity(lineId, change.quantity, true, quantity);
  }
  return tabItemsService.updateTabItemDiscount(lineId, change.discount);
}

function showChange({ id: tabId, organizationId }: Tab, line: TabItem, change: LineChange) {
  const before = cachedTabs(organizationId)?.find(({ id }) => id === tabId);
  const show = (edit: (tab: Tab) => Tab) =>
    changeCachedTabs(organizationId, (tabs) =>
      tabs.map((tab) => (tab.id === tabId ? edit(tab) : tab)),
    );
  const changed = withChange(line, change);
  // A loss may have come off the line already, when its first answer got lost.
  const changeShown = (item: TabItem) =>
    'loss' in change ? changed : withChange(item, sinceSeen(line, item, change));
  show((tab) => ({
    ...tab,
    items: tab.items.flatMap((item) => (item.id === line.id ? (changeShown(item) ?? []) : item)),
  }));
  // What was lost left the stock when it was ordered, and does not come back.
  if (!('loss' in change)) {
    const given = itemQuantityOrWeight(line) - (changed ? itemQuantityOrWeight(changed) : 0);
    moveCachedStock(organizationId, new Map([[line.productId, given]]));
  }
  return () => show((tab) => before ?? tab);
}

/** Units that others have added to the line since the person saw it stay on it. */
const sinceSeen = (seen: TabItem, line: TabItem, change: LineChange): LineChange =>
  'quantity' in change ? { quantity: change.quantity + line.quantity - seen.quantity } : change;

/** Nothing when the change removes the line. */
function withChange(line: TabItem, change: LineChange): TabItem | undefined {
  if ('discount' in change) return { ...line, ...change };
  if ('loss' in change) {
    const left = itemQuantityOrWeight(line) - change.loss.quantity;
    return withChange(line, isWeighedItem(line) ? { weightKg: roundKg(left) } : { quantity: left });
  }
  if ('quantity' in change) return change.quantity > 0 ? { ...line, ...change } : undefined;
  const { weightKg } = change;
  if (weightKg <= 0 || !isWeighedItem(line)) return undefined;
  const unitPrice = calculateWeightLinePrice(
    getPricePerKg(line.unitPrice, line.weightKg),
    weightKg,
  );
  return { ...line, weightKg, unitPrice };
}
