/*
 * Checks reading, formatting and pricing of weights, above all around zero and the step from grams
 * to kilograms.
 */
import { expect, test } from 'vitest';
import {
  calculateWeightLinePrice,
  formatWeight,
  formatWeightKgG,
  getPricePerKg,
  parseWeightInputToKg,
  parseWeightToKg,
} from './weights';

// "0.4" g is above zero and so a weight, though it rounds to 0 kg; "0" is turned away before any
// rounding.
test.each([
  ['1,5', 'kg', 1.5],
  ['250', 'g', 0.25],
  ['1.500', 'g', 1.5],
  ['1.500', 'kg', 1.5],
  ['0.4', 'g', 0],
  ['0', 'g', undefined],
  [-2, 'kg', undefined],
  ['', 'kg', undefined],
] as const)('"%s" %s weighs %s kg', (text, unit, kg) => {
  expect(parseWeightToKg(text, unit)).toBe(kg);
});

test('an entered zero is a weight, an empty field is none', () => {
  expect([parseWeightInputToKg('0', 'g'), parseWeightInputToKg('', 'g')]).toEqual([0, undefined]);
});

// 0.9996 is below 1, so the short form stays in grams and rounds to 1000 g; the long form rounds
// first and reaches 1 kg.
test.each([
  [0.25, '250 g', '250 g'],
  [1.25, '1.25 kg', '1 kg 250 g'],
  [2, '2 kg', '2 kg'],
  [0.9996, '1000 g', '1 kg'],
  [Number.NaN, '0 g', '0 g'],
])('%d kg reads as %s or %s', (kg, short, long) => {
  expect([formatWeight(kg), formatWeightKgG(kg)]).toEqual([short, long]);
});

test('the price of a weight follows the catalog, or else what the line was charged', () => {
  // A catalog price of 0 counts as none, so the line decides: 4 / 0.5 is 8.
  expect(getPricePerKg(4, 0.5, 0)).toBe(8);
  expect(getPricePerKg(4, 0.5, 9.5)).toBe(9.5);
  expect(calculateWeightLinePrice(12.5, 0.75)).toBe(9.375);
});
