/*
 * Checks the general sales and hourly sales workbooks from end to end: sheets are built from
 * sample sales, written to real workbook bytes and read back with a separate reader. The expected
 * rows therefore cover the filtering, the grouping, the sums and the writer at once.
 */
import { strFromU8, unzipSync } from 'fflate';
import { readSheet } from 'read-excel-file/node';
import { expect, test } from 'vitest';
import type { Sheet } from '../../../platform/workbook/workbook';
import { writeWorkbook } from '../../../platform/workbook/write-workbook';
import { colones, sale, staff } from '../../testing/sale';
import { getHourlySales } from '../hourly-sales';
import { generalSalesTexts } from './general-sales-texts';
import { generalSalesSheets } from './general-sales-workbook';
import { hourlySalesSheet } from './hourly-sales-report';
import { toReportedSales } from './reported-days';

/**
 * Months count from zero, so 11 is December and the range runs from the 2nd to the end of the 4th:
 * three days.
 */
const [from, to] = [new Date(2026, 11, 2), new Date(2026, 11, 4, 23, 59)];
const frame = {
  organizationName: 'Soda',
  currency: 'CRC',
  language: 'es',
  // Strips the prefix, so expected headers are bare keys: 'Sales.excelPeriod' becomes 'Period' and
  // 'Sales.hourRange' becomes 'hourRange'.
  translator: (key: string) => key.replace(/^Sales\.(excel)?/, ''),
};
const write = async (sheets: Iterable<Sheet>) =>
  Buffer.from(await writeWorkbook('Soda', sheets).arrayBuffer());
/**
 * Styled cells without a value, such as the rest of a merged title, read back as null. Dropping
 * them and the empty spacer rows means that positions in the result are not sheet rows or columns.
 */
const cellsOf = (rows: unknown[][]) =>
  rows.map((row) => row.filter((cell) => cell !== null)).filter((row) => row.length > 0);

test('the night until four is one sheet, with and without documents, and the summary leads there', async () => {
  // Half past one on the 4th still belongs to the business day of the 3rd, which is where the
  // expected amounts appear.
  const saleDate = new Date(2026, 11, 4, 1, 30);
  // Staff and colones together keep a sale in the report. The slice further down leaves staff
  // alone, so the sale of 9999 must disappear.
  const half = [staff, colones].map((paymentMethod, id) => ({
    id: String(id),
    paymentMethod,
    amount: 500,
  }));
  const workbook = await write(
    generalSalesSheets({
      ...frame,
      texts: generalSalesTexts(frame.translator),
      startDate: from,
      endDate: to,
      sales: toReportedSales([
        sale({ saleDate, invoiceId: 'NC-7', customerName: '=1+1', total: 1230, iva: 130, tip: 50 }),
        sale({
          saleDate,
          customerName: '',
          discount: 15,
          paymentMethods: half,
          serviceCharge: 100,
        }),
        sale({ saleDate, total: 9999, paymentMethods: half.slice(0, 1) }),
        sale({ saleDate: new Date(2026, 11, 2, 3, 59), total: 7777 }),
      ]),
    }),
  );
  // The slice skips title and period. The 7777 sold at 03:59 on the 2nd belongs to the day before
  // the range and is in no row, so gross is 1230 + 1000.
  expect(cellsOf(await readSheet(workbook)).slice(2)).toEqual([
    [
      'GrossSales\n₡2,230.00',
      'NetSales\n₡2,000.00',
      'TotalTaxes\n₡130.00',
      'TotalServiceCharge\n₡100.00',
    ],
    [
      'Day',
      'TotalTaxesCollected',
      'TotalServiceChargeCollected',
      'TotalTipsCollected',
      'TotalDeclaredSales',
      'TotalUndeclaredSales',
      'TotalDailySales',
    ],
    ['02/12/2026', 0, 0, 0, 0, 0, 0],
    ['03/12/2026', 130, 100, 50, 1230, 1000, 2230],
    ['04/12/2026', 0, 0, 0, 0, 0, 0],
    ['TOTAL', 130, 100, 50, 1230, 1000, 2230],
  ]);
  const night = cellsOf(await readSheet(workbook, '03-dic-2026'));
  // The column header rows start with 'Date' and are left out. The sale keeps its calendar date of
  // the 4th on the sheet of the 3rd, and the customer name '=1+1' has to come back as that text.
  expect(night.slice(2).filter((row) => row[0] !== 'Date')).toEqual([
    ['DeclaredSales'],
    ['04/12/2026', '01:30', '=1+1', 'Colones', 1230, 0, 0, 50, 0, 0, 130, 1230],
    ['TableTotal', 1230],
    ['UndeclaredSales'],
    ['04/12/2026', '01:30', '-', 'Personal, Colones', 1000, 0, 100, 0, 15, 0, 0, 1000],
    ['TableTotal', 1000],
    ['GlobalTotal', 2230],
  ]);
  // A day without sales still has its own sheet, with a total of zero.
  expect(cellsOf(await readSheet(workbook, '02-dic-2026')).at(-1)).toEqual(['GlobalTotal', 0]);
  // The reader returns values without links, so the link is looked up in the XML of the first
  // sheet.
  const summary = unzipSync(workbook)['xl/worksheets/sheet1.xml'] as Uint8Array;
  expect(strFromU8(summary)).toContain(`location="'03-dic-2026'!A1"`);
});

test('hours are shares of the chosen ones; only a range has an average of its days', async () => {
  // Two sales at 20 and one at 21 make shares of 2/3 and 1/3.
  const data = getHourlySales(
    [20, 20, 21].map((hour) => sale({ saleDate: new Date(2026, 11, 3, hour) })),
    from,
    to,
    20,
    21,
  );
  const report = { data, startDate: from, endDate: to, hourRangeLabel: '20:00 - 21:00' };
  const rowsOf = async (showDailyAverage: boolean) =>
    cellsOf(
      await readSheet(await write([hourlySalesSheet({ ...report, showDailyAverage }, frame)])),
    );
  expect((await rowsOf(false)).slice(1)).toEqual([
    ['Date: 02/12/2026 - 04/12/2026 · hourRange: 20:00 - 21:00'],
    ['hour', 'salesCount', 'revenue', 'avgTicket', 'Percentage'],
    ['20:00', 2, 2000, 1000, 2 / 3],
    ['21:00', 1, 1000, 1000, 1 / 3],
    ['Total', 3, 3000, 1000, 1],
  ]);
  // The extra 1000 is the daily average, 3000 over the three days of the range. The 1000 before it
  // is the average ticket, 3000 over three sales.
  expect((await rowsOf(true)).at(-1)).toEqual(['Total', 3, 3000, 1000, 1000, 1]);
});
