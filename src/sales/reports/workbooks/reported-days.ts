/*
 * Prepares sales for the workbooks in three steps. Raw sales are first stripped of staff-only ones
 * and cut down to the reported fields, then grouped by business day, and the sales of a day can be
 * summed by totalsOf. Grouping and totals expect the reduced sales and don't filter again.
 */
import { sumBy } from '../../../catalog/amounts/sum-by';
import { PAYMENT_METHOD_STAFF } from '../../../tabs/payments/payment-method';
import type { Sale } from '../../sale';
import { businessDayOf, daysBetween } from '../sales-range';

/**
 * The length check matters because every() is true for an empty list, so a sale without payments
 * would count as staff-only and vanish.
 */
export const isStaffOnlySale = ({ paymentMethods }: Pick<Sale, 'paymentMethods'>) =>
  paymentMethods.length > 0 &&
  paymentMethods.every(
    ({ paymentMethod }) => paymentMethod.defaultPaymentMethodId === PAYMENT_METHOD_STAFF,
  );

/** Only what the report names: a whole sale takes twice as long to reach the worker. */
const toReportedSale = (sale: Sale) => ({
  saleDate: sale.saleDate,
  customerName: sale.customerName,
  methodNames: sale.paymentMethods.map(({ paymentMethod }) => paymentMethod.name).join(', '),
  subtotal: sale.subtotal,
  serviceChargeRate: sale.serviceChargeRate,
  serviceCharge: sale.serviceCharge,
  tip: sale.tip,
  discount: sale.discount,
  ivaRate: sale.ivaRate,
  iva: sale.iva,
  total: sale.total,
  invoiceId: sale.invoiceId,
});

export type ReportedSale = ReturnType<typeof toReportedSale>;

export const toReportedSales = (sales: Sale[]) =>
  sales.filter((sale) => !isStaffOnlySale(sale)).map(toReportedSale);

export type ReportedDay = { date: string; sales: ReportedSale[] };

/** Every day of the range, also one without sales. */
export function groupSalesByDay(sales: ReportedSale[], from: Date, to: Date): ReportedDay[] {
  // A reversed range gives no days at all. The map keeps insertion order, so the result follows
  // the order of daysBetween.
  const days = new Map<string, ReportedSale[]>(
    from > to ? [] : daysBetween(from, to).map((date) => [date, []]),
  );
  // A sale whose business day is outside the range finds no list and is dropped.
  for (const sale of sales) days.get(businessDayOf(sale))?.push(sale);
  return [...days].map(([date, ofDay]) => ({ date, sales: ofDay }));
}

export function totalsOf(sales: ReportedSale[]) {
  const sumOf = (amount: (sale: ReportedSale) => number | undefined) => sumBy(sales, amount);
  // The invoice id puts a sale in one of two sums, so 1230 with and 1000 without give a daily
  // 2230.
  const declared = sumOf(({ invoiceId, total }) => (invoiceId ? total : 0));
  const undeclared = sumOf(({ invoiceId, total }) => (invoiceId ? 0 : total));
  return {
    taxes: sumOf(({ iva }) => iva),
    service: sumOf(({ serviceCharge }) => serviceCharge),
    tips: sumOf(({ tip }) => tip),
    declared,
    undeclared,
    daily: declared + undeclared,
  };
}
