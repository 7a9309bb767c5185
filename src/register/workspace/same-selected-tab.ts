import type { Tab, TabItem } from '../../tabs/tab';

const signature = <Part>(parts: Part[] | undefined, describe: (part: Part) => string) =>
  (parts ?? []).map(describe).sort().join('|');

const LINE_FIELDS = [
  'id',
  'quantity',
  'weightKg',
  'unitPrice',
  'discount',
  'notes',
  'customerPosition',
] as const satisfies (keyof TabItem)[];

const TAB_FIELDS = [
  'id',
  'customerName',
  'discount',
  'ivaDisabled',
  'serviceChargeDisabled',
  'isTakeaway',
  'partySize',
  'serverName',
] as const satisfies (keyof Tab)[];

/** The database may list what a line consists of in another order each time. */
const contentsOf = (item: TabItem) => [
  signature(item.promotionComponents, (part) =>
    [part.componentProductId, part.quantity, part.productName].join(':'),
  ),
  signature(item.configurationComponents, (part) =>
    [part.ingredientId, part.quantity, part.ingredientName].join(':'),
  ),
  signature(item.modifiers, ({ id }) => id),
];

export function isSameTabItem(a: TabItem, b: TabItem) {
  if (a === b) return true;
  if (LINE_FIELDS.some((field) => a[field] !== b[field])) return false;
  const others = contentsOf(b);
  return contentsOf(a).every((contents, index) => contents === others[index]);
}

/** Whether only the lines differ, which not every screen of a tab shows. */
export const isSameTabButLines = (a: Tab, b: Tab) =>
  a.tableId === b.tableId && TAB_FIELDS.every((field) => a[field] === b[field]);

/**
 * Whether the detail panel shows the same for both. Credit and table are left out: a screen that
 * needs them reads the list of open tabs.
 */
export function isSameSelectedTab(a: Tab | null, b: Tab | null) {
  if (a === b) return true;
  if (!a || !b || TAB_FIELDS.some((field) => a[field] !== b[field])) return false;
  const lines = b.items ?? [];
  return (
    (a.items ?? []).length === lines.length &&
    (a.items ?? []).every((line, index) => {
      const other = lines[index];
      return other !== undefined && isSameTabItem(line, other);
    })
  );
}
