import { ArrowUpDown } from 'lucide-react';
import { type ReactNode, useMemo, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { Checkbox } from '../../../ui/checkbox';
import { Input } from '../../../ui/input';
import { type RecordColumn, RecordTable } from '../../../ui/record-table';
import { usePagedList } from '../../../ui/use-paged-list';
import { priceText } from '../../amounts/price-text';
import type { CatalogKind } from './catalog-kind';
import { ItemOfLine } from './item-of-line';
import { QuantityField } from './quantity-field';
import type { ReceivedLine } from './use-received-lines';

const LINES_A_PAGE = 10;

type SortKey = 'name' | 'cost' | 'stock';

export type DeliveryLinesTableProps = {
  catalog: CatalogKind;
  lines: ReceivedLine[];
  onPick: (ids: string[], isPicked: boolean) => void;
  onCorrect: (line: ReceivedLine, values: { stock?: number; cost?: number }) => void;
  /** Makes an article of it, or links it to another one. */
  onLink: (line: ReceivedLine) => void;
};

/** What was delivered: staff correct it, add what is new, and pick what goes into stock. */
export function DeliveryLinesTable({ lines, ...actions }: DeliveryLinesTableProps) {
  const translator = useTranslator();
  const { sorted, sortBy } = useSorted(lines);
  const pages = usePagedList(sorted, { itemsPerPage: LINES_A_PAGE });
  const { currentPage, totalPages, setCurrentPage, paginatedItems } = pages;
  const selectAll = <SelectAll lines={paginatedItems} onPick={actions.onPick} />;
  const columns = useColumns(selectAll, sortBy, actions);
  const picked = lines.filter((line) => line.isPicked).length;
  return (
    <>
      <RecordTable
        columns={columns}
        rows={paginatedItems}
        getRowKey={(line) => line.id}
        narrowHead={
          <div className="flex items-center justify-end gap-3 text-muted-foreground *:mr-0">
            {translator('ProductsXML.selectAll')}
            {selectAll}
          </div>
        }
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

type NarrowLineProps = { columns: RecordColumn<ReceivedLine>[]; line: ReceivedLine };

/** The name and its tick, below them what can be corrected. */
function NarrowLine({ columns, line }: NarrowLineProps) {
  const translator = useTranslator();
  const [name, cost, stock, exists, select] = columns.map((column) => column.cell(line));
  const labelled = (label: string, field: ReactNode) => (
    <div className="grid gap-1 *:ml-0 [&>div]:justify-items-start">
      <span className="text-muted-foreground text-xs">{label}</span>
      {field}
    </div>
  );
  return (
    <div className="grid gap-2">
      <div className="flex items-center justify-between gap-3">
        <span className="min-w-0 break-words font-medium text-base">{name}</span>
        <span className="*:mr-0">{select}</span>
      </div>
      <div>{exists}</div>
      <div className="flex items-start gap-3">
        {labelled(translator('Global.cost'), cost)}
        {labelled(translator('ProductsXML.quantity'), stock)}
      </div>
    </div>
  );
}

/** By the values at the moment of the press: a line must not jump away while it is corrected. */
function useSorted(lines: ReceivedLine[]) {
  const [sort, setSort] = useState<{ key: SortKey; isUp: boolean; ids: string[] }>();
  const sorted = useMemo(() => {
    if (!sort) return lines;
    const places = new Map(sort.ids.map((id, place) => [id, place]));
    return lines.toSorted((a, b) => (places.get(a.id) ?? 0) - (places.get(b.id) ?? 0));
  }, [lines, sort]);

  const sortBy = (key: SortKey) => {
    const isUp = sort?.key !== key || !sort.isUp;
    const compare = (a: ReceivedLine, b: ReceivedLine) =>
      key === 'name' ? a.name.localeCompare(b.name) : (a[key] ?? 0) - (b[key] ?? 0);
    const ids = lines
      .toSorted((a, b) => (isUp ? compare(a, b) : compare(b, a)))
      .map(({ id }) => id);
    setSort({ key, isUp, ids });
  };
  return { sorted, sortBy };
}

/** Of the page that is shown. */
function SelectAll({ lines, onPick }: Pick<DeliveryLinesTableProps, 'lines' | 'onPick'>) {
  const translator = useTranslator();
  const known = lines.filter((line) => line.canBePicked);
  const picked = known.filter((line) => line.isPicked).length;
  const isAllPicked = known.length > 0 && picked === known.length;
  return (
    <Checkbox
      aria-label={translator('ProductsXML.selectAll')}
      className="mr-4 align-middle"
      disabled={known.length === 0}
      checked={isAllPicked || (picked > 0 && 'indeterminate')}
      onCheckedChange={() =>
        onPick(
          known.map(({ id }) => id),
          !isAllPicked,
        )
      }
    />
  );
}

function useColumns(
  selectAll: ReactNode,
  sortBy: (key: SortKey) => void,
  { catalog, onPick, onCorrect, onLink }: Omit<DeliveryLinesTableProps, 'lines'>,
): RecordColumn<ReceivedLine>[] {
  const translator = useTranslator();
  const sortable = (key: SortKey, label: string) => (
    <button
      type="button"
      className="touch-area inline-flex cursor-pointer items-center gap-1 text-left hover:text-foreground"
      onClick={() => sortBy(key)}
    >
      {label}
      <ArrowUpDown aria-hidden className="size-3" />
    </button>
  );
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
          onValueChange={(cost) => onCorrect(line, { cost })}
        />
      ),
    },
    {
      id: 'stock',
      header: sortable('stock', translator('ProductsXML.quantity')),
      align: 'right',
      cell: (line) => <QuantityField catalog={catalog} line={line} onCorrect={onCorrect} />,
    },
    {
      id: 'exists',
      header: translator('ProductsXML.inStock'),
      cell: (line) => <ItemOfLine catalog={catalog} line={line} onLink={() => onLink(line)} />,
    },
    {
      id: 'select',
      align: 'right',
      header: selectAll,
      cell: (line) => (
        <Checkbox
          aria-label={`${translator('ProductsXML.selectRow')}: ${line.name}`}
          className="mr-4 align-middle"
          disabled={!line.canBePicked}
          checked={line.isPicked}
          onCheckedChange={(checked) => onPick([line.id], checked === true)}
        />
      ),
    },
  ];
}
