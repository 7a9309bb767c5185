import { addMilliseconds } from 'date-fns';
import type { OrderDefinitions } from '../catalog/order-definitions';
import { modifierSignature } from '../tabs/line-modifiers';
import type { Order } from '../tabs/order-line';
import { type OrderLineRow, toOrderLineRows } from '../tabs/order-line-rows';
import { toTabItem } from '../tabs/ordered-item';
import type { Tab, TabItem } from '../tabs/tab';
import type { MoveItemSnapshot } from '../tabs/tab-move';
import { buildTab, type TabChanges } from '../tabs/tabs-service';
import { isWeightSplitMove } from '../tabs/weighed-split';
import type { ChangeLineQuantityVariables, OfflineWrite } from './writes';

/** The open tabs as they are once the backend has done this write. Tabs it leaves alone stay the same. */
export function applyWrite(
  tabs: Tab[],
  write: OfflineWrite & { submittedAt: number },
  definitions: OrderDefinitions,
): Tab[] {
  const { kind, variables, submittedAt } = write;
  switch (kind) {
    case 'createTab':
      return tabs.some(({ id }) => id === variables.tabId) ? tabs : [buildTab(variables), ...tabs];
    case 'updateTab':
      return tabs.map((tab) =>
        tab.id === variables.tabId ? withChanges(tab, variables.changes, submittedAt) : tab,
      );
    case 'addItemsToTab':
      return changeTab(tabs, variables.tabId, (items) =>
        addOrder(items, variables, definitions, new Date(submittedAt)),
      );
    case 'changeLineQuantity':
      return changeTab(tabs, variables.tabId, (items) => correctLine(items, variables));
    case 'recordSaleAndCloseTab':
      return tabs.filter(({ id }) => id !== variables.tabId);
    case 'moveItemsBetweenTabs':
      return variables.items.reduce(
        (moved, item) =>
          moveItem(moved, variables.sourceTabId, variables.targetTabId, item, submittedAt),
        tabs,
      );
    case 'moveAllItemsAndCloseTab': {
      const source = tabs.find(({ id }) => id === variables.sourceTabId);
      const rest = tabs.filter((tab) => tab !== source);
      return changeTab(rest, variables.targetTabId, (items) => [
        ...items,
        ...(source?.items ?? []),
      ]);
    }
    default:
      return tabs;
  }
}

/** Without any units left, the line goes. */
export const correctLine = <Line extends { id: string; quantity: number }>(
  lines: Line[],
  { lineId, quantity, seenQuantity }: ChangeLineQuantityVariables,
) =>
  lines
    .map((line) =>
      line.id === lineId ? { ...line, quantity: line.quantity + quantity - seenQuantity } : line,
    )
    .filter((line) => line.quantity > 0);

function withChanges(tab: Tab, changes: TabChanges, submittedAt: number): Tab {
  const given = Object.entries(changes).filter(([, value]) => value !== undefined);
  const { partySize, serverName, ...others } = { ...tab, ...Object.fromEntries(given) };
  return {
    ...others,
    partySize: partySize ?? undefined,
    serverName: serverName ?? undefined,
    updatedAt: new Date(submittedAt),
    // Whoever pays another day leaves the table.
    ...(changes.isCredit && { tableId: null }),
  };
}

const changeTab = (tabs: Tab[], tabId: string | null, change: (items: TabItem[]) => TabItem[]) =>
  tabs.map((tab) => (tab.id === tabId ? { ...tab, items: change(tab.items) } : tab));

function addOrder(items: TabItem[], order: Order, definitions: OrderDefinitions, createdAt: Date) {
  let rows: OrderLineRow[];
  try {
    rows = toOrderLineRows(order.items, definitions);
  } catch {
    // The choices no longer fit the catalog. The write will say so, and then waits for a person.
    return items;
  }
  const after = [...items];
  for (const [index, row] of rows.entries()) {
    if (after.some(({ id }) => id === row.id)) continue;
    const equal = row.joins_equal_line ? after.findLastIndex((item) => isEqualLine(item, row)) : -1;
    const item = after[equal];
    const line = order.items.find(({ id }) => id === row.id);
    if (item) after[equal] = { ...item, quantity: item.quantity + row.quantity };
    // A millisecond apart, as the backend stores them: the lines stay in the order of the taps.
    else if (line) after.push(toTabItem(row, line, addMilliseconds(createdAt, index)));
  }
  return after;
}

/** The same test by which the backend lets units join a line. */
const isEqualLine = (item: TabItem, row: OrderLineRow) =>
  item.productId === row.product_id &&
  item.weightKg === undefined &&
  !item.promotionComponents &&
  !item.configurationComponents &&
  (item.notes?.trim() || undefined) === row.notes &&
  Math.max(item.customerPosition ?? 0, 0) === (row.customer_position ?? 0) &&
  modifierSignature(item.modifiers) === row.modifier_signature;

function moveItem(
  tabs: Tab[],
  sourceTabId: string,
  targetTabId: string | null,
  move: MoveItemSnapshot,
  submittedAt: number,
) {
  const line = tabs
    .find(({ id }) => id === sourceTabId)
    ?.items.find(({ id }) => id === move.itemId);
  if (!line || !tabs.some(({ id }) => id === targetTabId)) return tabs;

  const [rest, moved] = move.isFullMove ? [[], line] : cutLine(line, move, new Date(submittedAt));
  const left = changeTab(tabs, sourceTabId, (items) =>
    items.flatMap((item) => (item === line ? rest : item)),
  );
  return changeTab(left, targetTabId, (items) => [...items, moved]);
}

function cutLine(line: TabItem, move: MoveItemSnapshot, createdAt: Date): [TabItem[], TabItem] {
  const part = { ...line, id: move.newItemId ?? line.id, unitPrice: move.unitPrice, createdAt };
  if (isWeightSplitMove(move)) {
    const { remainingWeightKg: weightKg, remainingUnitPrice: unitPrice = 0 } = move;
    return [[{ ...line, weightKg, unitPrice }], { ...part, weightKg: move.weightKg ?? undefined }];
  }
  const quantity = line.quantity - move.quantityToMove;
  return [[{ ...line, quantity }], { ...part, quantity: move.quantityToMove }];
}
