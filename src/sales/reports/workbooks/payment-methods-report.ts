/*
 * Makes the payment methods workbook: a single sheet with a row per method, showing its
 * transactions, revenue and share, and a total row. The sheet is described as columns with their
 * cell values and totals, and tableSheet turns that into cells. The export wraps it in a workbook
 * and saves it with both dates in the file name.
 */
import { sumBy } from '../../../catalog/amounts/sum-by';
import { saveWorkbook } from '../../../platform/workbook/save-workbook';
import type { PaymentMethodBreakdownRow } from '../payment-method-rows';
import { periodText, reportFileName } from './file-names';
import type { ReportFrame } from './report-frame';
import { moneyFormat, SHARE } from './report-styles';
import { tableSheet } from './table-sheet';

type PaymentMethodsReport = { data: PaymentMethodBreakdownRow[]; startDate: Date; endDate: Date };

export const paymentMethodsSheet = (
  { data, startDate, endDate }: PaymentMethodsReport,
  { translator, organizationName, currency }: ReportFrame,
) =>
  tableSheet({
    title: translator('Sales.paymentMethodBreakdown'),
    organizationName,
    period: `${translator('Sales.excelPeriod')}: ${periodText(startDate, endDate)}`,
    items: data,
    columns: [
      {
        header: translator('Sales.excelPaymentMethod'),
        width: 30,
        value: ({ name }) => name,
        total: translator('Sales.excelTotal'),
      },
      {
        header: translator('Sales.transactions'),
        width: 15,
        h: 'center',
        value: ({ transactions }) => transactions,
        total: sumBy(data, ({ transactions }) => transactions),
      },
      {
        header: translator('Sales.totalRevenue'),
        width: 20,
        h: 'right',
        numFmt: moneyFormat(currency),
        value: ({ total }) => total,
        total: sumBy(data, ({ total }) => total),
      },
      {
        header: translator('Sales.excelPercentage'),
        width: 12,
        h: 'center',
        numFmt: SHARE,
        // The percentage arrives on a scale of 100 and is stored as a fraction, so 25 becomes
        // 0.25. The total is set to 1 when there are rows and not added up, so rounded shares
        // cannot turn it into 0.99; without rows it is 0, like the other sums.
        value: ({ percentage }) => percentage / 100,
        total: data.length > 0 ? 1 : 0,
      },
    ],
  });

export const exportPaymentMethodsReport = (report: PaymentMethodsReport, frame: ReportFrame) =>
  saveWorkbook(
    frame.organizationName,
    [paymentMethodsSheet(report, frame)],
    reportFileName('Payment_Methods_Report', report.startDate, report.endDate),
  );
