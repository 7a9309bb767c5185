/*
 * Turns a list of items and a description of its columns into a sheet: title, period, spacer,
 * header, a striped row for each item and a total row. Reports share this layout and differ in
 * their columns, where value reads a cell from an item and total is supplied ready-made.
 */
import { HEADER, PERIOD, TITLE } from '../../../platform/workbook/report-look';
import { sanitizeSheetName } from '../../../platform/workbook/sheet-names';
import { columnLetters } from '../../../platform/workbook/sheet-xml';
import type { CellStyle, Row, Sheet } from '../../../platform/workbook/workbook';
import { across, stripes, TOTAL } from './report-styles';

export type ReportColumn<Item> = {
  header: string;
  width: number;
  h?: CellStyle['h'];
  numFmt?: string;
  value: (item: Item) => string | number;
  /**
   * Nothing is added up here: the caller passes a finished sum, or a label for a column of text.
   */
  total: string | number;
};

type TableSheetProps<Item> = {
  title: string;
  organizationName: string;
  period: string;
  columns: ReportColumn<Item>[];
  items: Item[];
  titleStyle?: CellStyle;
  totalStyle?: CellStyle;
};

/** A sheet with a title, the period, and one table that ends in its total. */
export function tableSheet<Item>({
  title,
  organizationName,
  period,
  columns,
  items,
  titleStyle = TITLE,
  totalStyle = TOTAL,
}: TableSheetProps<Item>): Sheet {
  // Made once for each column, before the rows, so that all items reuse the same style objects.
  // Index 0 of body is the filled stripe, which the first item gets.
  const looks = columns.map(({ h = 'left', numFmt }) => ({
    body: stripes({ h, numFmt }),
    total: { ...totalStyle, h, numFmt },
  }));
  // The index counts from zero, so three columns give 2 and the title merges over A1:C1.
  const last = columnLetters(columns.length - 1);
  const rows: Row[] = [
    { height: 30, cells: across(columns.length, `${title} - ${organizationName}`, titleStyle) },
    { height: 25, cells: across(columns.length, period, PERIOD) },
    { height: 10, cells: [] },
    { height: 25, cells: columns.map(({ header }) => ({ v: header, s: HEADER })) },
    ...items.map((item, row) => ({
      cells: columns.map(({ value }, index) => ({
        v: value(item),
        s: looks[index]?.body[row % 2],
      })),
    })),
    {
      height: 25,
      cells: columns.map(({ total }, index) => ({ v: total, s: looks[index]?.total })),
    },
  ];
  return {
    name: sanitizeSheetName(title),
    widths: columns.map(({ width }) => width),
    merges: [`A1:${last}1`, `A2:${last}2`],
    rows,
  };
}
