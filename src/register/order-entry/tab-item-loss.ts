import { calculateWeightLinePrice, isWeighedItem, roundKg } from '../../catalog/amounts/weights';
import type { TabItem } from '../../tabs/tab';

/** The line without what was lost; nothing when all of it was. */
function withoutLoss(line: TabItem, lostQuantity: number): TabItem | undefined {
  if (!isWeighedItem(line)) {
    const quantity = line.quantity - lostQuantity;
    return quantity > 0 ? { ...line, quantity } : undefined;
  }
  const weightKg = roundKg(line.weightKg - lostQuantity);
  if (weightKg <= 0) return undefined;
  const unitPrice = calculateWeightLinePrice(line.unitPrice / line.weightKg, weightKg);
  return { ...line, weightKg, unitPrice };
}

/** What the tabs look like once the backend has taken the loss off the line. */
export const applyTabItemLossToTabs = <Tab extends { items: TabItem[] }>(
  tabs: readonly Tab[],
  tabItemId: string,
  lostQuantity: number,
): Tab[] =>
  tabs.map((tab) =>
    tab.items.some(({ id }) => id === tabItemId)
      ? {
          ...tab,
          items: tab.items.flatMap((line) =>
            line.id === tabItemId ? (withoutLoss(line, lostQuantity) ?? []) : line,
          ),
        }
      : tab,
  );
