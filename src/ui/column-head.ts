/**
 * Says what stands in the columns for as long as they scroll. `--page-head` is the height at which it stops;
 * whatever scrolls by itself sets its own. The line is no border, as those of a table's rows scroll away.
 */
export const COLUMN_HEAD =
  'sticky top-(--page-head) z-1 bg-card after:absolute after:inset-x-0 after:bottom-0 after:h-px after:bg-border';
