import { onNavy } from '../../../platform/workbook/report-look';
import type { Cell, CellStyle } from '../../../platform/workbook/workbook';
import { currencySymbolOf } from '../../../session/currency';

export const GREEN = 'FF16A34A';
export const RED = 'FFDC2626';

export const mediumBorder = { style: 'medium', color: 'FF000000' } as const;

export const TOTAL: CellStyle = { ...onNavy, border: mediumBorder };

export const PERCENT = '0.00"%"';
export const SHARE = '0.00%';
export const moneyFormat = (currency: string) => `"${currencySymbolOf(currency)}"#,##0.00`;

/** The writer knows a style by its identity, so each pair of stripes is made once for a column. */
export function stripes(style: CellStyle): [CellStyle, CellStyle] {
  const plain: CellStyle = { ...style, border: { style: 'thin', color: 'FFD1D5DB' } };
  return [{ ...plain, fill: 'FFF9FAFB' }, plain];
}

/** A value over several columns. All of them need the style, or the frame has gaps. */
export const across = (columns: number, v: Cell['v'], s: CellStyle): Cell[] => [
  { v, s },
  ...Array.from({ length: columns - 1 }, () => ({ s })),
];
