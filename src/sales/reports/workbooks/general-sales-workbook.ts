/*
 * Produces the sheets of the general sales report one by one, the summary before the days.
 */
import type { Sheet } from '../../../platform/workbook/workbook';
import { dailySheet } from './daily-sheet';
import type { GeneralSalesTexts } from './general-sales-texts';
import { groupSalesByDay, type ReportedSale } from './reported-days';
import { summarySheet } from './summary-sheet';

export type GeneralSalesReport = {
  sales: ReportedSale[];
  startDate: Date;
  endDate: Date;
  organizationName: string;
  currency: string;
  language: string;
  texts: GeneralSalesTexts;
};

/** A summary whose rows lead to a sheet for each day. */
export function* generalSalesSheets(report: GeneralSalesReport): Generator<Sheet> {
  // Grouped once, so the summary and the daily sheets work from the same days.
  const days = groupSalesByDay(report.sales, report.startDate, report.endDate);
  yield summarySheet(report, days);
  // Each sheet is built only when the consumer asks for the next one.
  for (const day of days) yield dailySheet(report, day);
}
