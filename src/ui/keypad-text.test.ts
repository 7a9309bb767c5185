import { expect, test } from 'vitest';
import { deleteLast, pressKey, shownKeypadText } from './keypad-text';

const press = (start: string, keys: string, isPin = false) =>
  [...keys].reduce(
    (text, key) =>
      key === '<' ? deleteLast(text, isPin) : pressKey(text, key, { allowLeadingZeroes: isPin }),
    start,
  );

test.each([
  ['a first digit replaces the zero', '0', '7', '7'],
  ['and keeps its minus', '0', '-05', '-5'],
  ['one point and two decimals are enough', '0', '12.3.45', '12.34'],
  ['a zero stays before its point', '0', '.5', '0.5'],
  ['deleting passes over empty decimals', '12.0', '<', '1'],
  ['deleting the last digit leaves a zero', '5', '<<', '0'],
])('%s', (_, start, keys, text) => {
  expect(press(start, keys)).toBe(text);
});

test.each([
  ['30.000', '30000'],
  ['1.250.000', '1250000'],
  ['2.50', '2.50'],
  ['0.505', '0.50'],
])('tapped as money, %s is %s', (keys, text) => {
  expect([...keys].reduce((typed, key) => pressKey(typed, key, { isMoney: true }), '0')).toBe(text);
});

test('a PIN keeps its zeros, and none is left of a deleted digit', () => {
  expect(press('', '07', true)).toBe('07');
  expect(press('', '5<12', true)).toBe('12');
});

test.each([
  ['12.00', false, '12'],
  ['12.50', false, '12.50'],
  ['0', false, ''],
  ['', true, '0'],
])('the display shows "%s" (PIN: %s) as "%s"', (text, isPin, shown) => {
  expect(shownKeypadText(text, isPin)).toBe(shown);
});
