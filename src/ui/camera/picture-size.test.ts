import { expect, test } from 'vitest';
import { centerCropRect, scaleToMaxDimension } from './picture-size';

test.each([
  [1280, 960, { x: 280, y: 0, width: 720, height: 960 }],
  [1920, 1080, { x: 555, y: 0, width: 810, height: 1080 }],
  [720, 1280, { x: 0, y: 160, width: 720, height: 960 }],
])('a preview of %d × %d is cut to the portrait in its middle', (width, height, rect) => {
  expect(centerCropRect({ width, height })).toEqual(rect);
});

test.each([
  [4000, 3000, 1280, 960],
  [1000, 800, 1000, 800],
])('a picture of %d × %d is sent as %d × %d', (width, height, sentWidth, sentHeight) => {
  expect(scaleToMaxDimension({ width, height })).toEqual({ width: sentWidth, height: sentHeight });
});
