import type { FloorTable } from '../../tabs/tables/floor-table';
import type { Size } from './floor-geometry';
import type { TableTileSummary } from './table-occupancy';

/** A table and who sits there. */
export type Seating = { table: FloorTable; summary: TableTileSummary };

export type FloorProps = { seatings: Seating[]; size: Size };
