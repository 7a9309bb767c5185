/*
 * Makes the hourly sales workbook: one sheet with a row per chosen hour and a total row. The rows
 * are summed once, and those sums serve both as totals and as the base of each row's share. The
 * columns are only described here, with header, cell value and total, and tableSheet lays them
 * out; the export then saves the sheet under a name made of the two dates.
 */
import { sumBy } from '../../../catalog/amounts/sum-by';
import { HEADER } from '../../../platform/workbook/report-look';
import { saveWorkbook } from '../../../platform/workbook/save-workbook';
import type { HourlySalesRow } from '../hourly-sales';
import { dayText, periodText, reportFileName } from './file-names';
import type { ReportFrame } from './report-frame';
import { moneyFormat, SHARE } from './report-styles';
import { type ReportColumn, tableSheet } from './table-sheet';

type HourlySalesReport = {
  /** The hours that were chosen. */
  data: HourlySalesRow[];
  startDate: Date;
  endDate: Date;
  /**
   * When false, the column with the average per day is left out.
   */
  showDailyAverage: boolean;
  hourRangeLabel: string;
};

export function hourlySalesSheet(
  { data, startDate, endDate, showDailyAverage, hourRangeLabel }: HourlySalesReport,
  { translator, organizationName, currency }: ReportFrame,
) {
  const revenue = sumBy(data, (row) => row.revenue);
  const salesCount = sumBy(data, (row) => row.salesCount);
  // Compared as day texts, so the time does not matter and a single day is written once.
  const isOneDay = dayText(startDate) === dayText(endDate);
  const dates = isOneDay ? dayText(startDate) : periodText(startDate, endDate);
  const money = { width: 20, h: 'right', numFmt: moneyFormat(currency) } as const;
  // The order counts: the filter below finds the average per day by its position, index 3, so a
  // column put before it has to move that number too.
  const columns: ReportColumn<HourlySalesRow>[] = [
    {
      header: translator('Sales.hour'),
      width: 14,
      h: 'center',
      value: ({ label }) => label,
      total: translator('Sales.excelTotal'),
    },
    {
      header: translator('Sales.salesCount'),
      width: 14,
      h: 'center',
      value: (row) => row.salesCount,
      total: salesCount,
    },
    {
      ...money,
      header: translator('Sales.revenue'),
      value: (row) => row.revenue,
      total: revenue,
    },
    {
      ...money,
      header: translator('Sales.perDayAverage'),
      value: ({ avgRevenuePerDay }) => avgRevenuePerDay,
      total: sumBy(data, ({ avgRevenuePerDay }) => avgRevenuePerDay),
    },
    {
      ...money,
      header: translator('Sales.avgTicket'),
      // The total divides all revenue by all sales and does not average the rows. 100 from 1 sale
      // and 100 from 4 sales give 200 / 5 = 40, where the mean of 100 and 25 would be 62.5.
      value: ({ avgTicket }) => avgTicket,
      total: salesCount > 0 ? revenue / salesCount : 0,
    },
    {
      header: translator('Sales.excelPercentage'),
      width: 12,
      h: 'center',
      numFmt: SHARE,
      // A fraction of the chosen hours' revenue, not of the whole day's: 50 out of 200 gives 0.25.
      // Without revenue each row gets 0, as 0 / 0 would be NaN.
      value: (row) => (revenue === 0 ? 0 : row.revenue / revenue),
      total: revenue > 0 ? 1 : 0,
    },
  ];
  return tableSheet({
    title: translator('Sales.hourlyReport'),
    organizationName,
    period: `${translator('Sales.excelDate')}: ${dates} · ${translator('Sales.hourRange')}: ${hourRangeLabel}`,
    items: data,
    columns: columns.filter((_, index) => showDailyAverage || index !== 3),
    titleStyle: { ...HEADER, size: 16 },
    totalStyle: HEADER,
  });
}

export const exportHourlySalesReport = (report: HourlySalesReport, frame: ReportFrame) =>
  saveWorkbook(
    frame.organizationName,
    [hourlySalesSheet(report, frame)],
    reportFileName('Hourly_Sales_Report', report.startDate, report.endDate),
  );
