/*
 * Checks how a plan is fitted to a screen, both for serving and for arranging, and when a drawn
 * plan may stay as it is. Layouts are built from plan positions and compared with the places that
 * drawnAt gives.
 */
import { expect, test } from 'vitest';
import { drawnAt, isStillGood, viewToArrange, viewToServe } from './floor-view';

const at = (positionX: number, positionY: number) => ({ positionX, positionY });
/**
 * Here columns is the number of tables in a row and count the number of rows; rows(4, 2, 156, 180)
 * gives x from 48 to 516 and y 72 and 252.
 */
const rows = (columns: number, count: number, across: number, down: number) =>
  Array.from({ length: columns * count }, (_, index) =>
    at(48 + (index % columns) * across, 72 + Math.floor(index / columns) * down),
  );
const salon = rows(4, 2, 156, 180);
const tablet = { width: 1256, height: 667 };
/**
 * A phone scrolls downwards, so its height sets no limit and the width alone decides the size.
 */
const phone = { width: 364, height: Infinity };

test.each([
  ['two rows on a tablet', salon, tablet, 2.4],
  ['five full rows on a tablet', rows(6, 5, 108, 84), tablet, 1.3],
  ['two rows on a phone', salon, phone, 0.8],
  ['five full rows on a phone', rows(6, 5, 108, 84), phone, 0.5],
  ['one table', [at(900, 12)], tablet, 2.4],
  ['two tables on one spot', [at(12, 12), at(12, 12)], tablet, 2.4],
])('%s are drawn as large as they fit, side by side', (_, tables, room, zoom) => {
  const view = viewToServe(tables, room);
  expect(view.zoom).toBeGreaterThanOrEqual(zoom);
  expect(view.width).toBe(room.width);
  const places = tables.map((table) => drawnAt(view, table));
  for (const { x, y } of places) {
    expect(Math.min(x, y)).toBeGreaterThan(0);
    expect(x + 100 * view.zoom).toBeLessThan(view.width);
    // The height in the view is that before zooming, so it is multiplied here.
    expect(y + view.tableHeight * view.zoom).toBeLessThan(view.height);
  }
});

test('the plan stays where it is until a table leaves the picture or covers another', () => {
  const view = viewToServe(salon, tablet);
  const isGoodWith = (moved: ReturnType<typeof at>) => {
    const tables = [moved, ...salon.slice(1)];
    return isStillGood(view, viewToServe(tables, tablet), tables);
  };
  // Moved by 12 each way, which is just the margin around the tables, so it touches the corner of
  // the picture but stays inside.
  expect(isGoodWith(at(36, 60))).toBe(true);
  // Now 96 from its neighbour at 204, less than the width of a table.
  expect(isGoodWith(at(108, 72))).toBe(false);
  // Moved up by 60, far past the margin of 12.
  expect(isGoodWith(at(48, 12))).toBe(false);
});

test('a floor that is arranged is true to scale, with room around its tables', () => {
  const view = viewToArrange(salon, tablet);
  expect(view.scaleX).toBe(view.scaleY);
  // The tablet's height decides: 667 / 604 is about 1.10, which leaves some 1137 plan pixels
  // across.
  expect(view.width / view.zoom).toBeGreaterThanOrEqual(1000);
  expect(drawnAt(view, at(100, 200)).x).toBeCloseTo(100 * view.zoom);
});
