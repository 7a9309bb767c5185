import type { OrderDefinitions } from '../../catalog/order-definitions';
import type { OrderLine } from '../../tabs/order-line';
import { toOrderLineRows } from '../../tabs/order-line-rows';
import { toTabItem } from '../../tabs/ordered-item';
import type { TabItem } from '../../tabs/tab';

/**
 * The lines as the kitchen and the bar get them on paper: one by one, under the same ids. Throws
 * when a bundle can no longer be had as it was chosen.
 */
export const toPrintedLines = (
  lines: OrderLine[],
  definitions: OrderDefinitions,
  createdAt: Date,
): TabItem[] =>
  lines.flatMap((line) =>
    toOrderLineRows([line], definitions).map((row) => toTabItem(row, line, createdAt)),
  );
