import { sumBy } from '../../catalog/amounts/sum-by';
import { bookedAmount } from '../../tabs/payments/payments';
import type { Sale } from '../sale';
import {
  businessDayOf,
  daysBetween,
  excludeCreditNotes,
  filterSalesInRange,
  getSaleRevenue,
  toDayKey,
} from './sales-range';

export type PaymentMethodTotal = {
  count: number;
  /** In the organization's currency. */
  total: number;
  /** As it was paid: dollars stay dollars. */
  originalAmount: number;
};

export type SalesRangeSummary = {
  startDate: string;
  endDate: string;
  /** The annulled ones too, which count in no figure. */
  sales: Sale[];
  totalSales: number;
  totalRevenue: number;
  /** By the method's name, in the order in which they were first met. */
  paymentMethodBreakdown: Map<string, PaymentMethodTotal>;
};

export function summarizeSalesRange(
  sales: Sale[],
  from: Date,
  to: Date,
  exchangeRate: number,
): SalesRangeSummary {
  const inRange = filterSalesInRange(sales, from, to, false);
  const counted = excludeCreditNotes(inRange);
  return {
    startDate: toDayKey(from),
    endDate: toDayKey(to),
    sales: inRange,
    totalSales: counted.length,
    totalRevenue: sumBy(counted, getSaleRevenue),
    paymentMethodBreakdown: breakDownPayments(counted, exchangeRate),
  };
}

function breakDownPayments(sales: Sale[], exchangeRate: number) {
  const breakdown = new Map<string, PaymentMethodTotal>();
  for (const payment of sales.flatMap((sale) => sale.paymentMethods)) {
    const name = payment.paymentMethod.name || 'Unknown';
    const { count, total, originalAmount } = breakdown.get(name) ?? {
      count: 0,
      total: 0,
      originalAmount: 0,
    };
    breakdown.set(name, {
      count: count + 1,
      total: total + bookedAmount(payment, exchangeRate),
      originalAmount: originalAmount + (payment.amount || 0),
    });
  }
  return breakdown;
}

/** With what the staff consumed. */
export function getSalesTotals(sales: Sale[], from: Date, to: Date) {
  const inRange = filterSalesInRange(sales, from, to);
  const totalRevenue = sumBy(inRange, ({ total }) => total);
  return {
    totalSales: inRange.length,
    totalRevenue,
    averagePerDay: totalRevenue / daysBetween(from, to).length,
  };
}

/** With what the staff consumed, and with the days on which nothing was sold. */
export function getDailyRevenue(sales: Sale[], from: Date, to: Date) {
  const revenues = new Map<string, number>();
  for (const sale of filterSalesInRange(sales, from, to)) {
    const day = businessDayOf(sale);
    revenues.set(day, (revenues.get(day) ?? 0) + sale.total);
  }
  return daysBetween(from, to).map((date) => ({ date, revenue: revenues.get(date) ?? 0 }));
}

export const getServiceChargeTotal = (sales: Sale[], from: Date, to: Date) =>
  sumBy(filterSalesInRange(sales, from, to), ({ serviceCharge }) => serviceCharge);

export const getIvaTotal = (sales: Sale[], from: Date, to: Date) =>
  sumBy(filterSalesInRange(sales, from, to), ({ iva }) => iva);
