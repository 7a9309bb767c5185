import { expect, test } from 'vitest';
import { type CashBalance, type CashDayOpening, getDayOpenStatus } from './cash-day';
import { getOpenDate } from './close-out-dates';
import { getDifference } from './money';

const closed = (id: string, date: string, startingCash = 50_000) =>
  ({ id, date, startingCash }) as CashBalance;
const openedAfter = (previousCashBalanceId: string | null) =>
  ({ previousCashBalanceId }) as CashDayOpening;

test.each([
  ['nobody has opened yet', [], [], { isDayClosed: true, isFirstOpening: true, expectedCash: 0 }],
  ['the very first day', [], [openedAfter(null)], { isDayClosed: false, isFirstOpening: true }],
  [
    'after a close-out',
    [closed('monday', '2026-03-09')],
    [openedAfter(null)],
    { isDayClosed: true, isFirstOpening: false, expectedCash: 50_000 },
  ],
  [
    'a forgotten day closed later leaves today open',
    [closed('tuesday', '2026-03-10'), closed('monday', '2026-03-09')],
    [openedAfter('tuesday')],
    { isDayClosed: false },
  ],
])('%s', (_, balances, openings, status) => {
  expect(getDayOpenStatus(balances, openings)).toMatchObject(status);
});

test('a difference is counted in whole cents', () => {
  expect(getDifference(0.3, 0.1 + 0.2)).toBe(0);
  expect(getDifference(48_500, 50_000)).toBe(-1500);
});

test.each([
  ['closed, and not opened again', [closed('d14', '2026-03-14')], [], '2026-03-14'],
  ['closed and opened again', [closed('d14', '2026-03-14')], ['d14'], '2026-03-15'],
  [
    'closed twice',
    [closed('d14', '2026-03-14'), closed('d15', '2026-03-15')],
    ['d14'],
    '2026-03-15',
  ],
  [
    'closed twice and opened again',
    [closed('d14', '2026-03-14'), closed('d15', '2026-03-15')],
    ['d14', 'd15'],
    '2026-03-16',
  ],
  ['open since yesterday was closed', [closed('d13', '2026-03-13')], ['d13'], '2026-03-14'],
])('at half past one in the night of the 14th, %s', (_, balances, opened, date) => {
  const night = new Date(2026, 2, 15, 1, 30);
  expect(getOpenDate(balances, opened.map(openedAfter), night)).toBe(date);
});
