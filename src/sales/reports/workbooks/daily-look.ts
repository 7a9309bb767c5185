/*
 * Holds the columns and cell styles of a daily sales sheet. Each column carries its heading key,
 * its width, its kind of number and the way to read its cell from a sale. The cell styles are
 * built from that same list, so style and column match by index. stylesOf is the way in and hands
 * out one set of styles per currency.
 */
import { format } from 'date-fns';
import { NAVY, WHITE } from '../../../platform/workbook/report-look';
import type { CellStyle } from '../../../platform/workbook/workbook';
import { dayText } from './file-names';
import type { GeneralSalesTexts } from './general-sales-texts';
import { GREEN, mediumBorder, moneyFormat, PERCENT, RED, stripes } from './report-styles';
import type { ReportedSale } from './reported-days';

type Column = {
  text: keyof GeneralSalesTexts;
  width: number;
  /**
   * Sets the number format and aligns right; a column without it is aligned left.
   */
  kind?: 'money' | 'rate';
  /**
   * May give undefined when the sale lacks the figure; the daily sheet then writes 0.
   */
  value: (sale: ReportedSale) => string | number | undefined;
};

/**
 * The order here is the order on the sheet. The total has to stay last, because the total rows put
 * their amount under the last column, and the sheet's merged ranges are written for twelve
 * columns, A to L.
 */
export const COLUMNS: Column[] = [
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

/** The styles of all days: the writer knows them by identity, and a year has 365 sheets. */
const stylesFor = (currency: string) => {
  const formats = { money: moneyFormat(currency), rate: PERCENT };
  const bold: CellStyle = { bold: true, color: WHITE, h: 'right', border: mediumBorder };
  // Label and amount look the same, but only the amount takes the currency format.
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
/**
 * Filled on first use, one entry per currency, and kept as long as the module lives.
 */
const known = new Map<string, ReturnType<typeof stylesFor>>();
export function stylesOf(currency: string) {
  const styles = known.get(currency) ?? stylesFor(currency);
  known.set(currency, styles);
  return styles;
}
