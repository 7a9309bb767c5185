/** Adds up what is known of each. */
export const sumBy = <Item>(items: readonly Item[], of: (item: Item) => number | undefined) =>
  items.reduce((sum, item) => sum + (of(item) || 0), 0);
