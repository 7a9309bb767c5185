import { format } from 'date-fns';
import { formatDateLocalized, parseLocalDate } from '../../../i18n/dates';
import type { CellStyle, Row, Sheet } from '../../../platform/workbook/workbook';
import { dayText } from './file-names';
import type { GeneralSalesTexts } from './general-sales-texts';
import type { GeneralSalesReport } from './general-sales-workbook';
import {
  across,
  GREEN,
  HEADER,
  mediumBorder,
  moneyFormat,
  NAVY,
  PERCENT,
  PERIOD,
  RED,
  stripes,
  TITLE,
  WHITE,
} from './report-styles';
import { type ReportedDay, type ReportedSale, totalsOf } from './reported-days';

type Column = {
  text: keyof GeneralSalesTexts;
  width: number;
  kind?: 'money' | 'rate';
  value: (sale: ReportedSale) => string | number | undefined;
};

const COLUMNS: Column[] = [
  { text: 'date', width: 12, value: ({ saleDate }) => dayText(saleDate) },
  { text: 'time', width: 10, value: ({ saleDate }) => format(saleDate, 'HH:mm') },
  { text: 'customer', width: 25, value: ({ customerName }) => customerName || '-' },
  { text: 'paymentMethod', width: 18, value: ({ methodNames }) => methodNames || '-' },
  { text: 'subtotal', width: 15, kind: 'money', value: ({ subtotal }) => subtotal },
  { text: 'serviceChargeRate', width: 12, kind: 'rate', value: (sale) => sale.serviceChargeRate },
  { text: 'serviceCharge', width: 15, kind: 'money', value: ({ serviceCharge }) => serviceCharge },
  { text: 'tip', width: 12, kind: 'money', value: ({ tip }) => tip },
  { text: 'discount', width: 12, kind: 'rate', value: ({ discount }) => discount },
  { text: 'ivaRate', width: 12, kind: 'rate', value: ({ ivaRate }) => ivaRate },
  { text: 'iva', width: 12, kind: 'money', value: ({ iva }) => iva },
  { text: 'total', width: 15, kind: 'money', value: ({ total }) => total },
];

export const toDate = (dayKey: string) => parseLocalDate(dayKey) ?? new Date(Number.NaN);

/** "03-Dec-2026": the day's sheet is called so, and the summary leads to it by this name. */
export const dayName = (day: Date, language: string) =>
  formatDateLocalized(day, 'dd-MMM-yyyy', language);

/** The styles of all days: the writer knows them by identity, and a year has 365 sheets. */
const stylesFor = (currency: string) => {
  const formats = { money: moneyFormat(currency), rate: PERCENT };
  const bold: CellStyle = { bold: true, color: WHITE, h: 'right', border: mediumBorder };
  const withMoney = (s: CellStyle) => ({ label: s, amount: { ...s, numFmt: formats.money } });
  return {
    cells: COLUMNS.map(({ kind }) =>
      stripes(kind ? { numFmt: formats[kind], h: 'right' } : { h: 'left' }),
    ),
    declared: { bold: true, color: WHITE, fill: GREEN, h: 'center' } satisfies CellStyle,
    undeclared: { bold: true, color: WHITE, fill: RED, h: 'center' } satisfies CellStyle,
    tableTotal: withMoney({ ...bold, fill: 'FF6B7280' }),
    dayTotal: withMoney({ ...bold, fill: NAVY }),
  };
};
const known = new Map<string, ReturnType<typeof stylesFor>>();
function stylesOf(currency: string) {
  const styles = known.get(currency) ?? stylesFor(currency);
  known.set(currency, styles);
  return styles;
}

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
  const merges = ['A1:L1', 'A2:L2'];
  const addMerged = (row: Row) => {
    rows.push(row);
    merges.push(`A${rows.length}:K${rows.length}`);
  };
  const addTotal = (
    label: string,
    amount: number,
    look: (typeof styles)['dayTotal'],
    height: number,
  ) =>
    addMerged({
      height,
      cells: [...across(LAST_LABEL, label, look.label), { v: amount, s: look.amount }],
    });

  const addTable = (title: string, look: CellStyle, listed: ReportedSale[], amount: number) => {
    if (listed.length === 0) return;
    addMerged({ height: 25, cells: across(LAST_LABEL, title, look) });
    rows.push({ height: 25, cells: COLUMNS.map(({ text }) => ({ v: texts[text], s: HEADER })) });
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
  const [withDocument, without] = [
    sales.filter(({ invoiceId }) => invoiceId),
    sales.filter(({ invoiceId }) => !invoiceId),
  ];
  addTable(texts.declaredSales, styles.declared, withDocument, totals.declared);
  addTable(texts.undeclaredSales, styles.undeclared, without, totals.undeclared);
  addTotal(texts.globalTotal, totals.daily, styles.dayTotal, 30);

  return {
    name,
    landscape: true,
    widths: COLUMNS.map(({ width }) => width),
    merges,
    rows,
  };
}
