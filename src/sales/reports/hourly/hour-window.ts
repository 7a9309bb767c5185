import { sumBy } from '../../../catalog/amounts/sum-by';
import { getBusinessDayHours, type HourlySalesRow } from '../hourly-sales';

export type HourWindow = { fromHour: number; toHour: number };

const placeOf = (hour: number) => getBusinessDayHours().indexOf(hour);

export const WHOLE_DAY: HourWindow = { fromHour: 4, toHour: 3 };

/** The other end follows where a window would end before it starts. */
export function moveWindow({ fromHour, toHour }: HourWindow, moved: Partial<HourWindow>) {
  const next = { fromHour, toHour, ...moved };
  if (placeOf(next.fromHour) <= placeOf(next.toHour)) return next;
  const hour = moved.fromHour ?? next.toHour;
  return { fromHour: hour, toHour: hour };
}

export const rowsInWindow = (rows: HourlySalesRow[], { fromHour, toHour }: HourWindow) =>
  rows.slice(placeOf(fromHour), placeOf(toHour) + 1);

export function summarizeHours(rows: HourlySalesRow[]) {
  const revenue = sumBy(rows, (row) => row.revenue);
  const salesCount = sumBy(rows, (row) => row.salesCount);
  const most = Math.max(0, ...rows.map((row) => row.revenue));
  return {
    revenue,
    salesCount,
    avgTicket: salesCount > 0 ? revenue / salesCount : 0,
    peak: most > 0 ? rows.find((row) => row.revenue === most) : undefined,
  };
}
