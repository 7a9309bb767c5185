import { expect, test } from 'vitest';
import { pageSteps } from './page-window';

test.each([
  [1, 10, 5, '1 2 3 4 5 gap 10'],
  [4, 10, 5, '1 2 3 4 5 6 gap 10'],
  [5, 10, 5, '1 gap 3 4 5 6 7 gap 10'],
  [10, 10, 5, '1 gap 6 7 8 9 10'],
  [2, 2, 5, '1 2'],
  [5, 10, 1, '1 gap 5 gap 10'],
  [10, 10, 1, '1 gap 10'],
])('page %i of %i, %i at a time: %s', (current, total, size, steps) => {
  expect(pageSteps(current, total, size).join(' ')).toBe(steps);
});
