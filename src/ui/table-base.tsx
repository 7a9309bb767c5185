import type { ReactNode } from 'react';
import { cn } from './cn';
import { pressRow } from './press-row';
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from './table';

export type TableColumn = { id: string; header: ReactNode; className?: string };

type TableBaseProps<Row> = {
  columns: TableColumn[];
  rows: Row[];
  getRowKey: (row: Row, index: number) => string | number;
  /** The contents of one row's cells, in the order of the columns. */
  renderCells: (row: Row, index: number) => ReactNode[];
  onRowClick?: (row: Row) => void;
  clickableRows?: boolean;
  rowClassName?: (row: Row, index: number) => string | undefined;
  tableClassName?: string;
  headerRowClassName?: string;
  headerCellClassName?: (column: TableColumn, index: number) => string | undefined;
  cellClassName?: (row: Row, rowIndex: number, cellIndex: number) => string | undefined;
};

/** A whole table, from its columns and what each row shows in them. */
export function TableBase<Row>({
  columns,
  rows,
  getRowKey,
  renderCells,
  onRowClick,
  clickableRows = false,
  rowClassName,
  tableClassName,
  headerRowClassName,
  headerCellClassName,
  cellClassName,
}: TableBaseProps<Row>) {
  return (
    <Table className={tableClassName}>
      <TableHeader>
        <TableRow className={headerRowClassName}>
          {columns.map((column, index) => (
            <TableHead
              key={column.id}
              className={headerCellClassName?.(column, index) ?? column.className}
            >
              {column.header}
            </TableHead>
          ))}
        </TableRow>
      </TableHeader>
      <TableBody>
        {rows.map((row, rowIndex) => (
          <TableRow
            key={getRowKey(row, rowIndex)}
            className={cn(
              clickableRows && onRowClick && 'cursor-pointer',
              rowClassName?.(row, rowIndex),
            )}
            {...(clickableRows && onRowClick && pressRow(() => onRowClick(row)))}
          >
            {renderCells(row, rowIndex).map((cell, cellIndex) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a cell is known by its column.
              <TableCell key={cellIndex} className={cellClassName?.(row, rowIndex, cellIndex)}>
                {cell}
              </TableCell>
            ))}
          </TableRow>
        ))}
      </TableBody>
    </Table>
  );
}
