/*
 * Lays out the opening sheet of the general sales workbook: coloured boxes with the main figures,
 * then a table with a linked row for each day and a closing total. Each day is summed once through
 * totalsOf, and both the boxes and the total row add up those day results, so they can't disagree
 * with the table. The column list drives widths, headers, day cells and totals together, while the
 * merged ranges are written out by hand and must be kept in step with it.
 */
import { sumBy } from '../../../catalog/amounts/sum-by';
import { HEADER, NAVY, PERIOD, TITLE, WHITE } from '../../../platform/workbook/report-look';
import { buildSheetLink } from '../../../platform/workbook/sheet-names';
import type { Cell, CellStyle, Row, Sheet } from '../../../platform/workbook/workbook';
import { formatCurrency } from '../../../session/currency';
import { dayName, toDate } from './daily-sheet';
import { dayText, periodText } from './file-names';
import type { GeneralSalesReport } from './general-sales-workbook';
import { across, GREEN, mediumBorder, moneyFormat, RED, stripes } from './report-styles';
import { type ReportedDay, totalsOf } from './reported-days';

/**
 * Each key must be a field of totalsOf and each text a key of the report texts. With the day
 * column these six fill A to G, so adding one also means changing the title merges and the 7
 * passed to across.
 */
const COLUMNS = [
  { key: 'taxes', text: 'totalTaxesCollected', width: 20 },
  { key: 'service', text: 'totalServiceChargeCollected', width: 22 },
  { key: 'tips', text: 'totalTipsCollected', width: 20 },
  { key: 'declared', text: 'totalDeclaredSales', width: 25, fill: GREEN },
  { key: 'undeclared', text: 'totalUndeclaredSales', width: 25, fill: RED },
  { key: 'daily', text: 'totalDailySales', width: 20, fill: NAVY },
] as const satisfies { key: string; text: string; width: number; fill?: string }[];

/** What the whole period came to, and a row for each of its days. */
export function summarySheet(report: GeneralSalesReport, days: ReportedDay[]): Sheet {
  const { texts, organizationName, currency, language } = report;
  const numFmt = moneyFormat(currency);
  const rows = days.map(({ date, sales }) => ({ day: toDate(date), totals: totalsOf(sales) }));
  // Sums one column over the days. With days of 0, 2230 and 0 the whole of 'daily' is 2230.
  const wholeOf = (key: (typeof COLUMNS)[number]['key']) =>
    sumBy(rows, ({ totals }) => totals[key]);
  const gross = wholeOf('daily');

  // Both stripe pairs are made here, outside the row loop, so that the day rows share them instead
  // of creating a style for each cell.
  const links = stripes({ color: 'FF0563C1', underline: true, h: 'left' });
  const amounts = stripes({ numFmt, h: 'right' });
  const wrappedHeader: CellStyle = { ...HEADER, wrap: true };
  const total: CellStyle = { bold: true, color: 'FF000000', fill: WHITE, border: mediumBorder };

  // The label and the amount share one cell, divided by a line break that needs wrap to show. The
  // amount is therefore formatted text here, not a number.
  const box = (columns: number, label: string, amount: number, fill: string, border: string) =>
    across(columns, `${label}\n${formatCurrency(amount, currency)}`, {
      size: 14,
      bold: true,
      color: WHITE,
      fill,
      border: { style: 'medium', color: border },
      h: 'center',
      wrap: true,
    });
  // Net is gross less service charge and taxes, as in 2230 - 100 - 130 = 2000; tips are not taken
  // off. The spans of 2, 2, 1 and 1 columns must match the merges from A4 to F8.
  const boxes: Cell[] = [
    ...box(2, texts.grossSales, gross, 'FF3B82F6', 'FF1E3A8A'),
    ...box(2, texts.netSales, gross - wholeOf('service') - wholeOf('taxes'), GREEN, 'FF15803D'),
    ...box(1, texts.totalTaxes, wholeOf('taxes'), 'FF8B5CF6', 'FF6D28D9'),
    ...box(1, texts.totalServiceCharge, wholeOf('service'), 'FFEF4444', RED),
  ];
  // The boxes start in row 4 and are five rows high, so four more rows repeat their styles without
  // values. Without them the merged boxes would have gaps in their fill and border.
  const belowBoxes: Row = { cells: boxes.map(({ s }) => ({ s })) };

  return {
    name: texts.dailySummary,
    landscape: true,
    widths: [15, ...COLUMNS.map(({ width }) => width)],
    merges: ['A1:G1', 'A2:G2', 'A4:B8', 'C4:D8', 'E4:E8', 'F4:F8'],
    rows: [
      { height: 30, cells: across(7, `${texts.dailySummary} - ${organizationName}`, TITLE) },
      {
        height: 25,
        cells: across(
          7,
          `${texts.period}: ${periodText(report.startDate, report.endDate)}`,
          PERIOD,
        ),
      },
      { height: 10, cells: [] },
      { cells: boxes },
      ...Array.from({ length: 4 }, () => belowBoxes),
      { height: 10, cells: [] },
      {
        height: 35,
        cells: [texts.day, ...COLUMNS.map(({ text }) => texts[text])].map((v) => ({
          v,
          s: wrappedHeader,
        })),
      },
      ...rows.map(({ day, totals }, row) => ({
        cells: [
          { v: dayText(day), s: links[row % 2], link: buildSheetLink(dayName(day, language)) },
          ...COLUMNS.map(({ key }) => ({ v: totals[key], s: amounts[row % 2] })),
        ],
      })),
      {
        height: 25,
        cells: [
          { v: 'TOTAL', s: { ...total, h: 'left' } },
          ...COLUMNS.map((column) => ({
            v: wholeOf(column.key),
            s: {
              ...total,
              ...('fill' in column && { fill: column.fill, color: WHITE }),
              numFmt,
              h: 'right' as const,
            },
          })),
        ],
      },
    ],
  };
}
