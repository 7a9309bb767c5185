import { expect, test } from 'vitest';
import { clampToBounds, parseInputNumber } from './input-number';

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

test('a whole number loses its decimals toward zero', () => {
  expect([parseInputNumber('3.7', true), parseInputNumber('-3.7', true)]).toEqual([3, -3]);
});

test('a bound that is empty or no number does not limit', () => {
  expect(clampToBounds(50, '', 'x')).toBe(50);
  expect(clampToBounds(50, '60', undefined)).toBe(60);
  expect(clampToBounds(50, 1, '10')).toBe(10);
});
