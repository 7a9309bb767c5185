/*
 * Covers the three shapes of the text: pieces with weight, weight alone, and a zero that still
 * shows units.
 */
import { expect, test } from 'vitest';
import { formatUnitsAndWeight } from './units-and-weight';

test.each([
  [[3], [0.1, 0.2, 0.95], '3 u / 1.25 kg'],
  [[], [0.75], '750 g'],
  [[0], [], '0 u'],
])('pieces %j and kilograms %j are "%s"', (pieces, kilograms, text) => {
  const products = [
    ...pieces.map((quantity) => ({ quantity, soldByWeight: false })),
    ...kilograms.map((quantity) => ({ quantity, soldByWeight: true })),
  ];
  expect(formatUnitsAndWeight(products)).toBe(text);
});
