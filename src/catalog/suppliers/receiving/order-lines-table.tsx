import { ArrowUpDown } from 'lucide-react';
import { type ReactNode, useMemo, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { Checkbox } from '../../../ui/checkbox';
import { Input } from '../../../ui/input';
import { type RecordColumn, RecordTable } from '../../../ui/record-table';
import { usePagedList } from '../../../ui/use-paged-list';
import { priceText } from '../../amounts/price-text';
import type { OrderLine } from './order-lines';

const LINES_A_PAGE = 10;

/** Of pieces there are no halves; in kilograms, "1.500" is one and a half. */
export type Measure = 'pieces' | 'kilograms' | 'units';

type SortKey = 'name' | 'cost' | 'stock';

export type OrderLinesTableProps = {
  lines: OrderLine[];
  isKnown: (line: OrderLine) => boolean;
  isPicked: (line: OrderLine) => boolean;
  measureOf: (line: OrderLine) => Measure;
  onPick: (lines: OrderLine[], isPicked: boolean) => void;
  onChange: (line: OrderLine) => void;
  onAdd: (line: OrderLine) => void;
};

/** What was delivered: staff correct it, add what is new, and pick what goes into stock. */
export function OrderLinesTable({ lines, ...actions }: OrderLinesTableProps) {
  const translator = useTranslator();
  const { sorted, sortBy } = useSorted(lines);
  const pages = usePagedList(sorted, { itemsPerPage: LINES_A_PAGE });
  const { currentPage, totalPages, setCurrentPage, paginatedItems } = pages;
  const columns = useColumns(paginatedItems, sortBy, actions);
  const picked = lines.filter(actions.isPicked).length;
  return (
    <>
      <RecordTable
        columns={columns}
        rows={paginatedItems}
        getRowKey={(line) => line.id}
        renderNarrow={(line) => <NarrowLine columns={columns} line={line} />}
      />
      <div className="flex flex-wrap items-center justify-between gap-3 border-t px-4 py-3">
        <output className="text-muted-foreground text-sm">
          {picked} {translator('ProductsXML.of')} {lines.length}{' '}
          {translator('ProductsXML.selectedRows')}
        </output>
        <div className="flex gap-2">
          <Button
            type="button"
            variant="outline"
            disabled={currentPage === 1}
            onClick={() => setCurrentPage(currentPage - 1)}
          >
            {translator('ProductsXML.previous')}
          </Button>
          <Button
            type="button"
            variant="outline"
            disabled={currentPage === totalPages}
            onClick={() => setCurrentPage(currentPage + 1)}
          >
            {translator('ProductsXML.next')}
          </Button>
        </div>
      </div>
    </>
  );
}

type NarrowLineProps = { columns: RecordColumn<OrderLine>[]; line: OrderLine };

/** The name and its tick, below them what can be corrected. */
function NarrowLine({ columns, line }: NarrowLineProps) {
  const translator = useTranslator();
  const [name, cost, stock, exists, select] = columns.map((column) => column.cell(line));
  const labelled = (label: string, field: ReactNode) => (
    <div className="grid gap-1 text-muted-foreground text-xs *:ml-0">
      {label}
      {field}
    </div>
  );
  return (
    <div className="grid gap-2">
      <div className="flex items-center justify-between gap-3">
        <span className="min-w-0 break-words font-medium text-base">{name}</span>
        <span className="*:mr-0">{select}</span>
      </div>
      <div className="flex items-end gap-3">
        {labelled(translator('Global.cost'), cost)}
        {labelled(translator('ProductsXML.quantity'), stock)}
        <span className="ml-auto flex h-9 pointer-coarse:h-11 items-center">{exists}</span>
      </div>
    </div>
  );
}

/** By the values at the moment of the press: a line must not jump away while it is corrected. */
function useSorted(lines: OrderLine[]) {
  const [sort, setSort] = useState<{ key: SortKey; isUp: boolean; ids: string[] }>();
  const sorted = useMemo(() => {
    if (!sort) return lines;
    const places = new Map(sort.ids.map((id, place) => [id, place]));
    return lines.toSorted((a, b) => (places.get(a.id) ?? 0) - (places.get(b.id) ?? 0));
  }, [lines, sort]);

  const sortBy = (key: SortKey) => {
    const isUp = sort?.key !== key || !sort.isUp;
    const compare = (a: OrderLine, b: OrderLine) =>
      key === 'name' ? a.name.localeCompare(b.name) : a[key] - b[key];
    const ids = lines
      .toSorted((a, b) => (isUp ? compare(a, b) : compare(b, a)))
      .map(({ id }) => id);
    setSort({ key, isUp, ids });
  };
  return { sorted, sortBy };
}

function useColumns(
  shown: OrderLine[],
  sortBy: (key: SortKey) => void,
  { isKnown, isPicked, measureOf, onPick, onChange, onAdd }: Omit<OrderLinesTableProps, 'lines'>,
): RecordColumn<OrderLine>[] {
  const translator = useTranslator();
  const sortable = (key: SortKey, label: string) => (
    <button
      type="button"
      className="inline-flex cursor-pointer items-center gap-1 hover:text-foreground"
      onClick={() => sortBy(key)}
    >
      {label}
      <ArrowUpDown aria-hidden className="size-3" />
    </button>
  );
  const known = shown.filter(isKnown);
  const pickedOnPage = known.filter(isPicked).length;
  const allPicked = known.length > 0 && pickedOnPage === known.length;

  return [
    {
      id: 'name',
      header: sortable('name', translator('Products.productName')),
      cell: (line) => line.name,
    },
    {
      id: 'cost',
      header: sortable('cost', translator('Global.cost')),
      align: 'right',
      cell: (line) => (
        <Input
          type="number"
          isMoney
          min={0}
          aria-label={`${translator('Global.cost')}: ${line.name}`}
          className="ml-auto h-9 pointer-coarse:h-11 w-28 text-right"
          value={priceText(line.cost)}
          onValueChange={(cost) => onChange({ ...line, cost })}
        />
      ),
    },
    {
      id: 'stock',
      header: sortable('stock', translator('ProductsXML.quantity')),
      align: 'right',
      cell: (line) => (
        <Input
          type="number"
          isMoney={measureOf(line) !== 'kilograms'}
          min={0}
          aria-label={`${translator('ProductsXML.quantity')}: ${line.name}`}
          className="ml-auto h-9 pointer-coarse:h-11 w-24 text-right"
          value={measureOf(line) === 'kilograms' ? line.stock : priceText(line.stock)}
          onValueChange={(stock) =>
            onChange({ ...line, stock: measureOf(line) === 'pieces' ? Math.trunc(stock) : stock })
          }
        />
      ),
    },
    {
      id: 'exists',
      header: translator('ProductsXML.inStock'),
      align: 'center',
      cell: (line) =>
        isKnown(line) ? (
          <span className="font-medium text-success">{translator('ProductsXML.exists')}</span>
        ) : (
          <Button
            type="button"
            variant="outline"
            size="sm"
            aria-label={`${translator('ProductsXML.add')}: ${line.name}`}
            onClick={() => onAdd(line)}
          >
            {translator('ProductsXML.add')}
          </Button>
        ),
    },
    {
      id: 'select',
      align: 'right',
      header: (
        <Checkbox
          aria-label={translator('ProductsXML.selectAll')}
          className="mr-4 align-middle"
          disabled={known.length === 0}
          checked={allPicked || (pickedOnPage > 0 && 'indeterminate')}
          onCheckedChange={() => onPick(known, !allPicked)}
        />
      ),
      cell: (line) => (
        <Checkbox
          aria-label={`${translator('ProductsXML.selectRow')}: ${line.name}`}
          className="mr-4 align-middle"
          disabled={!isKnown(line)}
          checked={isPicked(line)}
          onCheckedChange={(checked) => onPick([line], checked === true)}
        />
      ),
    },
  ];
}
