import { format } from 'date-fns';
import { expect, test } from 'vitest';
import { changeDateMode, onDay, type SalesPeriod, today } from './sales-period';

const now = new Date(2026, 11, 19, 20, 30);
const write = ({ mode, from, to }: SalesPeriod) =>
  [mode, ...[from, to].map((time) => format(time, 'MM-dd HH:mm'))].join(' ');

test('until four in the morning, last night is today', () => {
  const night = new Date(2027, 0, 1, 2);
  expect(write(today(night))).toBe('single 12-31 00:00 12-31 02:00');
  expect(write(changeDateMode(today(night), 'range', night))).toBe('range 12-01 00:00 12-31 02:00');
});

test('a day becomes the month so far, and a range its last day', () => {
  expect(write(today(now))).toBe('single 12-19 00:00 12-19 20:30');
  const month = changeDateMode(today(now), 'range', now);
  expect(write(month)).toBe('range 12-01 00:00 12-19 20:30');
  const week = { ...month, from: new Date(2026, 11, 3), to: new Date(2026, 11, 9) };
  expect(write(changeDateMode(week, 'single', now))).toBe('single 12-09 00:00 12-09 23:59');
  expect(changeDateMode(week, 'range', now)).toBe(week);
  // This month starts after it: another start has to be picked.
  expect(write(changeDateMode(onDay(new Date(2026, 10, 5)), 'range', now))).toBe(
    'range 12-01 00:00 11-05 23:59',
  );
});
