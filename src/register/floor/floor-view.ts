import {
  getFloorSize,
  type Placed,
  type Size,
  TABLE_TILE_HEIGHT,
  TABLE_TILE_WIDTH,
} from './floor-geometry';

/**
 * How the plan is drawn. What is stored never changes with the screen; a place on the plan becomes one
 * on the screen by a scale for each direction and the place of the plan's corner.
 */
export type FloorView = Size & {
  left: number;
  top: number;
  scaleX: number;
  scaleY: number;
  /** How much larger than on the plan a table is drawn, and how high it is before that. */
  zoom: number;
  tableHeight: number;
};

/** Drawn smaller than this, as on a phone, a table has room for little but names. */
export const SMALL_ZOOM = 0.85;
/** A table that is served needs room for its guest's name, and on a phone it can only grow downwards. */
const getServedHeight = (zoom: number) => (zoom < SMALL_ZOOM ? 112 : 88);
/** In hundredths: from a table that is still told from a wall to one that a thumb still finds. */
const LARGEST_ZOOM = 240;
const SMALLEST_ZOOM = 35;
const ZOOM_STEP = 5;
/** Tables that stand close together on the plan are not torn apart to fill the screen. */
const LARGEST_SPREAD = 1.2;
/** On an upright screen rows move apart, but a square room stays recognisable. */
const LARGEST_STRETCH = 2;
/** Around the tables, so that one that is moved a little stays in the picture. */
const MARGIN = 12;
/** Between two tables, as a part of their size. */
const GAP = 1.05;
/** Worth it that every table jumps. */
const MUCH_LARGER = 1.2;

const middleOf = ({ positionX, positionY }: Placed) => ({
  x: positionX + TABLE_TILE_WIDTH / 2,
  y: positionY + TABLE_TILE_HEIGHT / 2,
});

/** Where a table is drawn that stands there on the plan. */
export const drawnAt = (view: FloorView, place: Placed) => {
  const { x, y } = middleOf(place);
  return {
    x: view.left + x * view.scaleX - (TABLE_TILE_WIDTH / 2) * view.zoom,
    y: view.top + y * view.scaleY - (view.tableHeight / 2) * view.zoom,
  };
};

/** Whether no table covers another, unless they overlap on the plan itself. */
function isClear({ scaleX, scaleY, zoom, tableHeight }: FloorView, tables: Placed[], gap: number) {
  const acrossBy = scaleX / zoom;
  const downBy = (scaleY * TABLE_TILE_HEIGHT) / (zoom * tableHeight);
  return tables.every((one, index) =>
    tables.slice(index + 1).every((other) => {
      const across = Math.abs(one.positionX - other.positionX) / TABLE_TILE_WIDTH;
      const down = Math.abs(one.positionY - other.positionY) / TABLE_TILE_HEIGHT;
      return Math.max(across * acrossBy, down * downBy) >= Math.min(gap, Math.max(across, down));
    }),
  );
}

/** Tables of this size, with the space that is left spread between them. */
function viewAt(zoom: number, tables: Placed[], room: Size): FloorView {
  const middles = tables.map(middleOf);
  const left = Math.min(...middles.map(({ x }) => x)) - MARGIN;
  const top = Math.min(...middles.map(({ y }) => y)) - MARGIN;
  const across = Math.max(...middles.map(({ x }) => x)) + MARGIN - left;
  const down = Math.max(...middles.map(({ y }) => y)) + MARGIN - top;
  const tableWidth = TABLE_TILE_WIDTH * zoom;
  const tableHeight = getServedHeight(zoom) * zoom;

  const fitX = (room.width - tableWidth) / across;
  const fitY = (room.height - tableHeight) / down;
  const scaleX = Math.min(fitX, fitY * LARGEST_STRETCH, LARGEST_SPREAD * zoom);
  const scaleY = Math.min(
    fitY,
    scaleX * LARGEST_STRETCH,
    (LARGEST_SPREAD * tableHeight) / TABLE_TILE_HEIGHT,
  );
  const drawn = { width: across * scaleX + tableWidth, height: down * scaleY + tableHeight };
  const width = room.width === Infinity ? drawn.width : room.width;
  const height = room.height === Infinity ? drawn.height : room.height;
  return {
    width,
    height,
    left: (width - across * scaleX) / 2 - left * scaleX,
    top: (height - down * scaleY) / 2 - top * scaleY,
    scaleX,
    scaleY,
    zoom,
    tableHeight: tableHeight / zoom,
  };
}

/** The largest tables for which there is room. A floor that is too full for it scrolls. */
export function viewToServe(tables: Placed[], room: Size): FloorView {
  for (const area of [room, { ...room, height: Infinity }]) {
    for (let zoom = LARGEST_ZOOM; zoom >= SMALLEST_ZOOM; zoom -= ZOOM_STEP) {
      const view = viewAt(zoom / 100, tables, area);
      if (view.scaleX > 0 && view.scaleY > 0 && isClear(view, tables, GAP)) return view;
    }
  }
  return viewAt(SMALLEST_ZOOM / 100, tables, { width: Infinity, height: Infinity });
}

/** The whole floor, true to scale, with room to move tables to. */
export function viewToArrange(tables: Placed[], room: Size): FloorView {
  const floor = getFloorSize(tables, { width: 1000, height: 604 });
  const zoom = Math.min(room.width / floor.width, room.height / floor.height);
  const corner = { left: 0, top: 0 };
  return { ...room, ...corner, scaleX: zoom, scaleY: zoom, zoom, tableHeight: TABLE_TILE_HEIGHT };
}

/**
 * Whether the plan can stay as it is drawn. Somebody may be about to tap a table, so it is only drawn
 * anew when tables have left the picture, cover each other, or could be much larger.
 */
export function isStillGood(view: FloorView, best: FloorView, tables: Placed[]) {
  const isInside = (table: Placed) => {
    const { x, y } = drawnAt(view, table);
    const right = x + TABLE_TILE_WIDTH * view.zoom;
    const bottom = y + view.tableHeight * view.zoom;
    return x >= 0 && y >= 0 && right <= view.width && bottom <= view.height;
  };
  return (
    best.zoom < view.zoom * MUCH_LARGER && tables.every(isInside) && isClear(view, tables, 0.98)
  );
}
