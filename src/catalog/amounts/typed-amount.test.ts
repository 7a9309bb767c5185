/*
 * Checks how typed text becomes a number, whichever sign separates thousands and decimals.
 */
import { expect, test } from 'vitest';
import { isNonNegativeNumberText, parseDecimalInput, readTypedAmount } from './typed-amount';

// Three digits after a single point are thousands in "30.000", but decimals in "0.125", where a
// zero stands before it.
test.each([
  ['30.000', 30_000],
  ['30,000', 30_000],
  ['1.234.567,5', 1_234_567.5],
  // What a number field makes of "1,234.50".
  ['1.234.50', 1234.5],
  ['12,5', 12.5],
  ['0.125', 0.125],
  ['1219.5122', 1219.5122],
  ['', Number.NaN],
  ['abc', Number.NaN],
])('"%s" means %d', (text, number) => {
  expect(readTypedAmount(text)).toBe(number);
});

test('what is no number counts as nothing, and is no amount', () => {
  expect(parseDecimalInput('abc')).toBe(0);
  // Blank text passes before it is read, as its NaN would fail the comparison.
  expect(['', '0', '1,5', '-1', 'abc', '1.2.3'].map(isNonNegativeNumberText)).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
});
