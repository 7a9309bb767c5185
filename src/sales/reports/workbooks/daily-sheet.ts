/*
 * Builds the sheet of one day: three heading rows, a table of the sales with an invoice, a table
 * of those without, and the day's total. Rows are appended from top to bottom, and merged ranges
 * are taken from the number of rows so far, so the order of the calls decides the layout. The
 * totals come from totalsOf, not from the cells written.
 */
import { formatDateLocalized, parseLocalDate } from '../../../i18n/dates';
import { HEADER, PERIOD, TITLE } from '../../../platform/workbook/report-look';
import type { CellStyle, Row, Sheet } from '../../../platform/workbook/workbook';
import { COLUMNS, stylesOf } from './daily-look';
import type { GeneralSalesReport } from './general-sales-workbook';
import { across } from './report-styles';
import { type ReportedDay, type ReportedSale, totalsOf } from './reported-days';

/**
 * A key that cannot be parsed becomes an invalid Date, so callers get a Date in either case.
 */
export const toDate = (dayKey: string) => parseLocalDate(dayKey) ?? new Date(Number.NaN);

/** "03-Dec-2026": the day's sheet is called so, and the summary leads to it by this name. */
export const dayName = (day: Date, language: string) =>
  formatDateLocalized(day, 'dd-MMM-yyyy', language);

/**
 * With twelve columns this is 11: a label covers the first eleven and the amount takes the
 * twelfth.
 */
const LAST_LABEL = COLUMNS.length - 1;

/** The sales of one day: first those with an electronic document, then the others. */
export function dailySheet(
  { texts, organizationName, currency, language }: GeneralSalesReport,
  { date, sales }: ReportedDay,
): Sheet {
  const name = dayName(toDate(date), language);
  const styles = stylesOf(currency);
  const rows: Row[] = [
    {
      height: 30,
      cells: across(COLUMNS.length, `${texts.salesReport} - ${organizationName}`, TITLE),
    },
    { height: 25, cells: across(COLUMNS.length, `${texts.period}: ${name}`, PERIOD) },
    { height: 5, cells: [] },
  ];
  // The two headings span the full width, A to L; rows added through addMerged stop at K and leave
  // L free for an amount.
  const merges = ['A1:L1', 'A2:L2'];
  // The row has to be pushed before its range is written. After the three heading rows the next
  // push makes the length 4, and sheet rows count from 1, so the range is A4:K4.
  const addMerged = (row: Row) => {
    rows.push(row);
    merges.push(`A${rows.length}:K${rows.length}`);
  };
  const addTotal = (
    label: string,
    amount: number,
    look: ReturnType<typeof stylesOf>['dayTotal'],
    height: number,
  ) =>
    addMerged({
      height,
      cells: [...across(LAST_LABEL, label, look.label), { v: amount, s: look.amount }],
    });

  // Without sales the whole table is left out, with its title and total.
  const addTable = (title: string, look: CellStyle, listed: ReportedSale[], amount: number) => {
    if (listed.length === 0) return;
    addMerged({ height: 25, cells: across(LAST_LABEL, title, look) });
    rows.push({ height: 25, cells: COLUMNS.map(({ text }) => ({ v: texts[text], s: HEADER })) });
    // The stripes start again with each table, as the row counts from 0 within its own list.
    listed.forEach((sale, row) => {
      rows.push({
        cells: COLUMNS.map(({ value }, column) => ({
          v: value(sale) ?? 0,
          s: styles.cells[column]?.[row % 2],
        })),
      });
    });
    addTotal(texts.tableTotal, amount, styles.tableTotal, 25);
    rows.push({ height: 10, cells: [] });
  };

  const totals = totalsOf(sales);
  // An empty invoiceId counts like a missing one, so each sale lands in exactly one table.
  const [withDocument, without] = [
    sales.filter(({ invoiceId }) => invoiceId),
    sales.filter(({ invoiceId }) => !invoiceId),
  ];
  addTable(texts.declaredSales, styles.declared, withDocument, totals.declared);
  addTable(texts.undeclaredSales, styles.undeclared, without, totals.undeclared);
  // Written even for a day without sales, where it follows the headings directly as row 4.
  addTotal(texts.globalTotal, totals.daily, styles.dayTotal, 30);

  return {
    name,
    landscape: true,
    widths: COLUMNS.map(({ width }) => width),
    merges,
    rows,
  };
}
