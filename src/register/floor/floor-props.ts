import type { FloorTable } from '../../tabs/tables/floor-table';
import type { FloorView } from './floor-view';
import type { TableTileSummary } from './table-occupancy';

/** A table and who sits there. */
export type Seating = { table: FloorTable; summary: TableTileSummary };

export type FloorProps = {
  seatings: Seating[];
  view: FloorView;
  /** The table whose options are open. */
  menuTableId?: string;
  /** From the button or the table that was pressed. */
  onOpenMenu: (openedFrom: HTMLElement) => void;
};
