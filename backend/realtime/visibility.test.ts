/*
 * Checks `isIncluded` at the edges of a snapshot and of an epoch.
 */
import { expect, test } from 'vitest';
import { isIncluded } from './visibility';

// An epoch has 4294967296 numbers: 5 stands for 4294967301, which has ended, and 9 for the listed
// 4294967305.
test.each([
  ['ended before all that is open', '740:745:741,743', 739, true],
  ['ended between open ones', '740:745:741,743', 742, true],
  ['still open', '740:745:741,743', 743, false],
  ['newer than the snapshot', '740:745:', 745, false],
  ['in a later epoch', '4294967300:4294967310:4294967305', 5, true],
  ['open in a later epoch', '4294967300:4294967310:4294967305', 9, false],
  ['from just before the count began again', '4294967290:4294967300:', -4, true],
])('a transaction %s', (_, snapshot, xid, expected) => {
  expect(isIncluded(snapshot, xid)).toBe(expected);
});
