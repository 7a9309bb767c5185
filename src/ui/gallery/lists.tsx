/*
 * Shows a small table with page buttons, and a long virtual grid in two settings. The table's rows
 * are fixed, and its clicks and page changes only update state in TableSection. The grid's
 * customers are generated on demand: nearing the end raises a page count, which lengthens the list
 * that is handed back to the grid.
 */
import { useMemo, useState } from 'react';
import { Badge } from '../badge';
import { Button } from '../button';
import { Checkbox } from '../checkbox';
import { PaginationComponent } from '../pagination-component';
import { ScrollContainer } from '../scroll-container';
import { TableBase } from '../table-base';
import { VirtualGrid } from '../virtual-grid';
import { Section } from './section';

const SALES = [
  { id: 1, tab: 'Mesa 4', method: 'Card', total: '₡18 750' },
  { id: 2, tab: 'Barra', method: 'Cash', total: '₡3 200' },
  { id: 3, tab: 'Terraza 2', method: 'SINPE', total: '₡42 000' },
];

/**
 * The order here must match the array that renderCells returns, since cells are matched by
 * position. The total is at index 3, the index that cellClassName tests to align the amounts under
 * their header.
 */
const COLUMNS = [
  { id: 'pick', header: <Checkbox aria-label="All" /> },
  { id: 'tab', header: 'Tab' },
  { id: 'method', header: 'Paid by' },
  { id: 'total', header: 'Total', className: 'text-right' },
];

export function TableSection() {
  // Starts in the middle so that there are pages on both sides. The numbers given to the
  // pagination agree with each other: 95 items at 10 a page make 10 pages, the last one with 5.
  const [page, setPage] = useState(4);
  const [opened, setOpened] = useState('');
  return (
    <Section title="Table">
      <TableBase
        columns={COLUMNS}
        rows={SALES}
        getRowKey={({ id }) => id}
        clickableRows
        onRowClick={({ tab }) => setOpened(tab)}
        cellClassName={(_, __, cell) => (cell === 3 ? 'text-right font-medium' : undefined)}
        renderCells={({ tab, method, total }) => [
          <Checkbox key="pick" aria-label={tab} />,
          tab,
          <Badge key="method" variant="outline">
            {method}
          </Badge>,
          total,
        ]}
      />
      <output className="text-muted-foreground text-sm">{opened && `Opened ${opened}`}</output>
      <PaginationComponent
        currentPage={page}
        totalPages={10}
        itemsPerPage={10}
        totalItems={95}
        onPageChange={setPage}
      />
    </Section>
  );
}

const PAGE_SIZE = 100;

/** A long list, first in an element that scrolls by itself, then in the window. */
export function GridSection() {
  // State instead of a ref object, because attaching the element has to cause another render. On
  // the first render it is null and the inner list is left out; once set, the list mounts with its
  // scrolling element already known.
  const [content, setContent] = useState<HTMLElement | null>(null);
  return (
    <>
      <div
        ref={setContent}
        data-testid="content-area"
        className="mt-4 h-96 overflow-y-auto rounded-lg border p-4"
      >
        <ScrollContainer value={content}>{content && <Customers name="Area" />}</ScrollContainer>
      </div>
      <div className="mt-4">
        <Customers name="Window" />
      </div>
    </>
  );
}

/**
 * Each use keeps its own page count and search count, so scrolling one list does not lengthen the
 * other.
 */
function Customers({ name }: { name: string }) {
  const [pages, setPages] = useState(1);
  // Only a counter: each click gives the grid a new scrollKey while the customers stay the same.
  const [search, setSearch] = useState(0);
  // Page 1 gives 100 names and the cap of 10 pages gives 1000. The memo keeps the same array when
  // only the search count changes. Names such as "Area 1" are unique within a list, as getItemKey
  // needs.
  const customers = useMemo(
    () => Array.from({ length: pages * PAGE_SIZE }, (_, index) => `${name} ${index + 1}`),
    [name, pages],
  );
  return (
    <>
      <h2 className="mb-3 flex items-center gap-3 font-semibold text-sm">
        {name}: {customers.length} customers
        <Button size="sm" variant="outline" onClick={() => setSearch(search + 1)}>
          Search anew
        </Button>
      </h2>
      <VirtualGrid
        items={customers}
        columns={3}
        estimateSize={60}
        scrollKey={search}
        getItemKey={(customer) => customer}
        renderItem={(customer) => (
          <div className="rounded-md border bg-card p-4 text-sm">{customer}</div>
        )}
        onNearEnd={() => setPages((loaded) => Math.min(loaded + 1, 10))}
      />
    </>
  );
}
