/*
 * Pins down the numbers of the floor geometry: where new tables are put, how a dragged table snaps
 * to the grid and how far the floor reaches.
 */
import { expect, test } from 'vitest';
import { findFreeSlot, getFloorSize, snapPoint, snapToFloor } from './floor-geometry';

const at = (x: number, y: number) => ({ positionX: x, positionY: y });
const screen = { width: 1000, height: 604 };

test('new tables stand in rows of six', () => {
  const tables: ReturnType<typeof at>[] = [];
  for (let count = 0; count < 13; count++) {
    const { x, y } = findFreeSlot(tables);
    tables.push(at(x, y));
  }
  // The seventh table is back at 12: slots begin at 16 and lie 108 apart, then snap to the grid of
  // 12, so 124 becomes 120.
  expect(tables.slice(0, 7).map(({ positionX }) => positionX)).toEqual([
    12, 120, 228, 336, 444, 552, 12,
  ]);
  expect([tables[6], tables[12]]).toEqual([at(12, 96), at(12, 180)]);
});

test('a new table covers no other, wherever that was moved to', () => {
  // Two tables make the search begin at the third slot, 228, which is taken, so 336 is next.
  expect(findFreeSlot([at(120, 12), at(228, 12)])).toEqual({ x: 336, y: 12 });
  // One table at 180 blocks both 120 and 228, each less than 100 away.
  expect(findFreeSlot([at(180, 40)])).toEqual({ x: 336, y: 12 });
});

test.each([
  ['halfway between two lines it goes to the next one', { x: 18, y: 17 }, { x: 24, y: 12 }],
  ['at the top left it keeps off the edge', { x: -40, y: -40 }, { x: 8, y: 8 }],
  ['at the bottom right, too', { x: 2000, y: 2000 }, { x: 892, y: 526 }],
])('a dragged table follows the grid: %s', (_, from, to) => {
  expect(snapToFloor(from, screen)).toEqual(to);
});

test('a table dropped at an edge is kept on the grid, and stays on the floor', () => {
  // The edge position 892 lies between grid lines and snaps to 888. The floor then has to reach
  // 888 + 100 + 16 = 1004, wider than the screen.
  expect(snapPoint({ x: 892, y: 526 })).toEqual({ x: 888, y: 528 });
  expect(getFloorSize([at(888, 528)], screen)).toEqual({ width: 1004, height: 604 });
  expect(getFloorSize([at(12, 588)], screen)).toEqual({ width: 1000, height: 662 });
});
