import { expect, test } from 'vitest';
import { line, sale } from '../../testing/sale';
import { getHourlySales } from '../hourly-sales';
import { moveWindow, rowsInWindow, summarizeHours, WHOLE_DAY } from './hour-window';

test('a window crosses midnight, and never ends before it starts', () => {
  const night = moveWindow(moveWindow(WHOLE_DAY, { fromHour: 22 }), { toHour: 2 });
  expect(night).toEqual({ fromHour: 22, toHour: 2 });
  expect(moveWindow(night, { toHour: 10 })).toEqual({ fromHour: 10, toHour: 10 });
  expect(moveWindow(night, { fromHour: 3 })).toEqual({ fromHour: 3, toHour: 3 });

  const day = new Date(2024, 4, 4);
  const sales = [new Date(2024, 4, 4, 23), new Date(2024, 4, 5, 1), new Date(2024, 4, 4, 12)].map(
    (saleDate) => sale({ saleDate, total: 500, items: [line('Café')] }),
  );
  const rows = rowsInWindow(getHourlySales(sales, day, day), night);
  expect(rows.map(({ label }) => label)).toEqual(['22:00', '23:00', '00:00', '01:00', '02:00']);
  expect(summarizeHours(rows)).toMatchObject({
    revenue: 1000,
    salesCount: 2,
    avgTicket: 500,
    peak: { label: '23:00' },
  });
  expect(summarizeHours([])).toMatchObject({ avgTicket: 0, peak: undefined });
});
