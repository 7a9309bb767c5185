/**
 * Adds up one number per item; an empty list gives 0.
 */
export const sumBy = <Item>(items: readonly Item[], of: (item: Item) => number) =>
  items.reduce((sum, item) => sum + of(item), 0);
