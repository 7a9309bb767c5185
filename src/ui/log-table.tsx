import { ListPagination } from './list-pagination';
import { RecordTable, type RecordTableProps } from './record-table';
import { usePagedList } from './use-paged-list';

/** A long list that was read as a whole, a page at a time. */
export function LogTable<Row>({
  rows,
  itemsPerPage,
  ...table
}: RecordTableProps<Row> & { itemsPerPage?: number }) {
  const { paginatedItems, ...pages } = usePagedList(rows, { itemsPerPage });
  return (
    <>
      <RecordTable rows={paginatedItems} {...table} />
      <ListPagination {...pages} className="border-t p-3" />
    </>
  );
}
