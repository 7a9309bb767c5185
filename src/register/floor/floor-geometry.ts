import type { FloorTable } from '../../tabs/tables/floor-table';

/** Every table is drawn alike, in pixels. */
export const TABLE_TILE_WIDTH = 100;
export const TABLE_TILE_HEIGHT = 70;
const FLOOR_GRID_PX = 12;
const FLOOR_EDGE_MARGIN_PX = 8;
const ROW_LENGTH = 6;

export type Point = { x: number; y: number };
export type Size = { width: number; height: number };
export type Placed = Pick<FloorTable, 'positionX' | 'positionY'>;

const snapToGrid = (value: number) => Math.floor(value / FLOOR_GRID_PX + 0.5) * FLOOR_GRID_PX;

export const snapPoint = ({ x, y }: Point): Point => ({ x: snapToGrid(x), y: snapToGrid(y) });

/** On the grid, but never over the edge of the floor: there it may stand between two grid lines. */
export function snapToFloor(point: Point, floor: Size): Point {
  const { x, y } = snapPoint(point);
  const within = (value: number, room: number) =>
    Math.max(FLOOR_EDGE_MARGIN_PX, Math.min(value, room - FLOOR_EDGE_MARGIN_PX));
  return {
    x: within(x, floor.width - TABLE_TILE_WIDTH),
    y: within(y, floor.height - TABLE_TILE_HEIGHT),
  };
}

/** The floor takes in every table, also those placed on a larger screen. */
export const getFloorSize = (tables: Placed[], screen: Size): Size => ({
  width: Math.max(
    screen.width,
    ...tables.map(({ positionX }) => positionX + TABLE_TILE_WIDTH + 16),
  ),
  height: Math.max(
    screen.height,
    ...tables.map(({ positionY }) => positionY + TABLE_TILE_HEIGHT + 4),
  ),
});

const slotAt = (index: number) =>
  snapPoint({
    x: 16 + (index % ROW_LENGTH) * (TABLE_TILE_WIDTH + 8),
    y: 16 + Math.floor(index / ROW_LENGTH) * (TABLE_TILE_HEIGHT + 12),
  });

/** In rows of six, after the tables that the room has; a place that is taken is passed over. */
export function findFreeSlot(tables: Placed[]): Point {
  const isTaken = ({ x, y }: Point) =>
    tables.some(
      ({ positionX, positionY }) =>
        Math.abs(positionX - x) < TABLE_TILE_WIDTH && Math.abs(positionY - y) < TABLE_TILE_HEIGHT,
    );
  let index = tables.length;
  while (isTaken(slotAt(index))) index += 1;
  return slotAt(index);
}
