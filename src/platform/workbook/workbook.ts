export interface CellStyle {
  size?: number;
  bold?: boolean;
  underline?: boolean;
  color?: string;
  fill?: string;
  border?: { style: 'thin' | 'medium'; color: string };
  numFmt?: string;
  h?: 'left' | 'center' | 'right';
  wrap?: boolean;
  indent?: number;
}
/** `link` leads to a place in this workbook: `#'Sheet'!A1`. Share style objects between cells: each is looked up by identity. */
export interface Cell {
  v?: string | number;
  s?: CellStyle;
  link?: string;
}
export interface Row {
  height?: number;
  cells: (Cell | undefined)[];
}
export interface Sheet {
  /** At most 31 characters, none of : \\ / ? * [ ], and no two alike. */
  name: string;
  widths: number[];
  landscape?: boolean;
  frozenRows?: number;
  merges?: string[];
  /** Read once, while writing: a generator keeps memory small. */
  rows: Iterable<Row>;
}
