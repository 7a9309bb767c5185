/*
 * Checks that a date and time can be read, changed in one part and written back, with noon and
 * midnight among the cases.
 */
import { expect, test } from 'vitest';
import { readDateTime, type TimeOfDay, writeDateTime } from './date-time-value';

test.each<[string, Partial<TimeOfDay>, string]>([
  ['2026-03-07T00:30', { period: 'PM' }, '2026-03-07T12:30'],
  ['2026-03-07T12:00', { period: 'AM' }, '2026-03-07T00:00'],
  ['2026-03-07T11:00', { period: 'PM' }, '2026-03-07T23:00'],
  ['2026-03-07T19:45', { hour: '3' }, '2026-03-07T15:45'],
])('%s with %o is %s', (value, change, expected) => {
  const shown = readDateTime(value);
  // A null from the reader fails here too, because `&&` passes it on to the comparison.
  expect(shown && writeDateTime(shown.date, { ...shown, ...change })).toBe(expected);
});

test('an empty value shows now, an unreadable one nothing', () => {
  expect(readDateTime('', new Date(2026, 2, 7, 0, 5))).toMatchObject({
    hour: '12',
    minute: '05',
    period: 'AM',
  });
  expect(readDateTime('tomorrow')).toBeNull();
});
