import { afterEach, expect, test, vi } from 'vitest';
import { getBusinessDayKey, getNextBusinessDayStart } from '../tabs/business-day';
import { formatLongDate, formatRelativeDay, parseLocalDate, parseTimestamp } from './dates';

afterEach(() => vi.useRealTimers());

test('the business day ends at four in the morning', () => {
  expect(getBusinessDayKey(new Date(2024, 4, 1, 3, 59))).toBe('2024-04-30');
  expect(getBusinessDayKey(new Date(2024, 4, 1, 4, 0))).toBe('2024-05-01');
  expect(getNextBusinessDayStart('2024-12-31')).toEqual(new Date(2025, 0, 1, 4));
});

test.each([
  ['2024-05-01 10:00:00+00', '2024-05-01T10:00:00.000Z'],
  ['2024-05-01T10:00:00.123456-06:00', '2024-05-01T16:00:00.123Z'],
  ['20', undefined],
  ['', undefined],
])('the stored time "%s" is read as %s', (text, time) => {
  expect(parseTimestamp(text)?.toISOString()).toBe(time);
});

test.each([
  ['20240501', new Date(2024, 4, 1)],
  ['2024-05-01', new Date(2024, 4, 1)],
  ['2024-02-30', new Date(2024, 2, 1)],
  ['2024-05-01 18:30', new Date(2024, 4, 1, 18, 30)],
  ['mayo', undefined],
])('the date "%s" means that day here', (text, date) => {
  expect(parseLocalDate(text)).toEqual(date);
});

test('near days are called by name, in both languages', () => {
  vi.useFakeTimers({ now: new Date(2024, 4, 2, 0, 30) });
  expect(formatRelativeDay(new Date(2024, 4, 1, 23), 'es')).toBe('Ayer');
  expect(formatRelativeDay(new Date(2024, 4, 2, 23), 'en')).toBe('Today');
  expect(formatRelativeDay(new Date(2024, 4, 4), 'es')).toBe('04/05/2024');
  expect(formatLongDate(new Date(2024, 4, 4), 'es')).toBe('4 de mayo de 2024');
});
