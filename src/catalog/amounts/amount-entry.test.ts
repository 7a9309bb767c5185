import { expect, test } from 'vitest';
import { type AmountMode, canTypeAmount, readAmount, spellAmount } from './amount-entry';

test.each<[AmountMode, string, boolean]>([
  ['unit', '1.', false],
  ['decimal', '2.25', true],
  ['decimal', '2.255', false],
  ['weight', '0,125', true],
  ['weight', '0.1255', false],
  ['weight', '-1', false],
])('a %s field asked to take "%s" says %s', (mode, text, isTaken) => {
  expect(canTypeAmount(text, mode)).toBe(isTaken);
});

test.each<[AmountMode, string, string]>([
  ['decimal', '30.000', '30000'],
  ['decimal', '1,500', '1500'],
  ['decimal', '0.255', '0.255'],
  ['weight', '1.500', '1.500'],
])('a %s field spells "%s" as "%s"', (mode, typed, spelt) => {
  expect(spellAmount(typed, mode)).toBe(spelt);
});

test.each<[AmountMode, string, 'g' | 'kg', number]>([
  ['weight', '250', 'g', 0.25],
  ['weight', '0,5', 'kg', 0.5],
  ['weight', '', 'g', 0],
  ['unit', '3', 'g', 3],
])('in %s mode "%s" (%s) is %d', (mode, text, unit, amount) => {
  expect(readAmount(text, mode, unit)).toBe(amount);
});
