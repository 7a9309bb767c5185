import { BUSINESS_DAY_START_HOUR } from '../../tabs/business-day';
import type { Sale } from '../sale';
import { daysBetween, filterSalesInRange, getSaleRevenue } from './sales-range';

export type HourlySalesRow = {
  hour: number;
  /** "07:00" */
  label: string;
  revenue: number;
  salesCount: number;
  avgTicket: number;
  avgRevenuePerDay: number;
};

const HOURS = Array.from({ length: 24 }, (_, index) => (BUSINESS_DAY_START_HOUR + index) % 24);

/** As a night out has them: 4, 5, …, 23, 0, 1, 2, 3. */
export const getBusinessDayHours = () => HOURS;

export const formatHourLabel = (hour: number) => `${String(hour).padStart(2, '0')}:00`;

/** Empty when the start comes after the end in the business day. */
export function getHourlySales(
  sales: Sale[],
  from: Date,
  to: Date,
  startHour = 4,
  endHour = 3,
): HourlySalesRow[] {
  const [first, last] = [HOURS.indexOf(startHour), HOURS.indexOf(endHour)];
  if (first < 0 || last < 0) return [];

  const revenues = HOURS.map(() => 0);
  const counts = HOURS.map(() => 0);
  for (const sale of filterSalesInRange(sales, from, to)) {
    const hour = sale.saleDate.getHours();
    revenues[hour] = (revenues[hour] ?? 0) + getSaleRevenue(sale);
    counts[hour] = (counts[hour] ?? 0) + 1;
  }
  const days = daysBetween(from, to).length;
  return HOURS.slice(first, last + 1).map((hour) => {
    const [revenue = 0, salesCount = 0] = [revenues[hour], counts[hour]];
    return {
      hour,
      label: formatHourLabel(hour),
      revenue,
      salesCount,
      avgTicket: salesCount > 0 ? revenue / salesCount : 0,
      avgRevenuePerDay: revenue / days,
    };
  });
}
