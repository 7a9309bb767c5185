/*
 * Pins down how typed text becomes a number, how money differs from that, and how bounds limit it.
 */
import { expect, test } from 'vitest';
import { clampToBounds, parseInputNumber, parseMoney } from './input-number';

test.each([
  ['2,5', 2.5],
  ['1,000', 1],
  [' 5. ', 5],
  ['.5', 0.5],
  ['-3.7', -3.7],
  ['1e3', 1000],
  ['1,5,2', null],
  ['12a', null],
  ['-', null],
  ['', null],
  ['1e999', null],
])('"%s" reads as %s', (text, number) => {
  expect(parseInputNumber(text)).toBe(number);
});

// Groups of three count as thousands only after one to three digits that do not begin with zero.
// So "30.000" becomes 30000, while "0.500" and "1234.567" keep their decimals.
test.each([
  ['30.000', 30_000],
  ['30,000', 30_000],
  ['1.250.000', 1_250_000],
  ['1,250.50', 1250.5],
  ['1.250,5', 1250.5],
  ['2,50', 2.5],
  ['0.500', 0.5],
  ['1234.567', 1234.567],
  ['12a', null],
])('money typed as "%s" is %s', (text, amount) => {
  expect(parseMoney(text)).toBe(amount);
});

test('a whole number loses its decimals toward zero', () => {
  expect([parseInputNumber('3.7', true), parseInputNumber('-3.7', true)]).toEqual([3, -3]);
});

test('a bound that is empty or no number does not limit', () => {
  expect(clampToBounds(50, '', 'x')).toBe(50);
  expect(clampToBounds(50, '60', undefined)).toBe(60);
  expect(clampToBounds(50, 1, '10')).toBe(10);
});
