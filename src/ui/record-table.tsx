import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { cn } from './cn';
import { pressRow } from './press-row';
import { TableBase } from './table-base';

export type RecordColumn<Row> = {
  id: string;
  header: ReactNode;
  cell: (row: Row) => ReactNode;
  align?: 'left' | 'center' | 'right';
};

export type RecordTableProps<Row> = {
  /** First what one searches by, last the total. */
  columns: RecordColumn<Row>[];
  rows: Row[];
  getRowKey: (row: Row, index: number) => string | number;
  /**
   * A row where the columns have no room: name and amount, below them the rest. Left out, the first
   * and the last column stand above the others.
   */
  renderNarrow?: (row: Row) => ReactNode;
  /** Above such rows, in place of the headers. */
  narrowHead?: ReactNode;
  /** The least width of a table, in pixels. */
  tableFrom?: number;
  onRowClick?: (row: Row) => void;
  /** The one that the rest of the page shows. */
  isRowChosen?: (row: Row) => boolean;
};

const ALIGN = { left: '', center: 'text-center', right: 'text-right whitespace-nowrap' };

/** Records as a table, or as a list where the table would have to scroll sideways to its total. */
export function RecordTable<Row>({
  columns,
  rows,
  getRowKey,
  renderNarrow,
  narrowHead,
  tableFrom = 640,
  onRowClick,
  isRowChosen,
}: RecordTableProps<Row>) {
  const frame = useRef<HTMLDivElement>(null);
  const [isNarrow, setNarrow] = useState(false);
  useLayoutEffect(() => {
    const element = frame.current;
    if (!element) return;
    const measure = () => setNarrow(element.clientWidth < tableFrom);
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [tableFrom]);

  const chosen = (row: Row) => (isRowChosen?.(row) ? 'bg-primary/12' : undefined);
  const alignOf = (index: number) => ALIGN[columns[index]?.align ?? 'left'];
  return (
    <div ref={frame} className="min-w-0">
      {isNarrow ? (
        <ul className="divide-y text-sm">
          {narrowHead && <li className="px-4 py-3">{narrowHead}</li>}
          {rows.map((row, index) => (
            <li
              key={getRowKey(row, index)}
              className={cn(
                'px-4 py-3',
                onRowClick && 'cursor-pointer hover:bg-muted/50',
                chosen(row),
              )}
              {...(onRowClick && pressRow(() => onRowClick(row)))}
            >
              {renderNarrow ? renderNarrow(row) : <NarrowRow columns={columns} row={row} />}
            </li>
          ))}
        </ul>
      ) : (
        <TableBase
          columns={columns}
          rows={rows}
          getRowKey={getRowKey}
          renderCells={(row) => columns.map((column) => column.cell(row))}
          onRowClick={onRowClick}
          clickableRows={Boolean(onRowClick)}
          rowClassName={chosen}
          headerCellClassName={(_, index) =>
            cn('h-9 px-3 text-xs first:pl-4 last:pr-4', alignOf(index))
          }
          cellClassName={(_, __, index) =>
            cn('h-11 px-3 py-1.5 first:pl-4 last:pr-4', alignOf(index))
          }
        />
      )}
    </div>
  );
}

function NarrowRow<Row>({ columns, row }: { columns: RecordColumn<Row>[]; row: Row }) {
  const [first, ...others] = columns;
  const last = others.pop();
  return (
    <div className="grid gap-1">
      <div className="flex items-baseline justify-between gap-3">
        <div className="min-w-0 break-words font-medium text-base">{first?.cell(row)}</div>
        <div className="shrink-0 text-right">{last?.cell(row)}</div>
      </div>
      {others.map((column) => (
        <div key={column.id} className="flex items-baseline gap-2 text-muted-foreground">
          <span className="shrink-0">{column.header}</span>
          <span className="min-w-0 break-words">{column.cell(row)}</span>
        </div>
      ))}
    </div>
  );
}
