import { useTranslator } from '../i18n/language-context';
import { PaginationComponent } from './pagination-component';
import { RecordTable, type RecordTableProps } from './record-table';
import { usePagedList } from './use-paged-list';

/** A long list that was read as a whole, a page at a time. */
export function LogTable<Row>({
  rows,
  itemsPerPage,
  ...table
}: RecordTableProps<Row> & { itemsPerPage?: number }) {
  const translator = useTranslator();
  const { paginatedItems, setCurrentPage, ...pages } = usePagedList(rows, { itemsPerPage });
  return (
    <>
      <RecordTable rows={paginatedItems} {...table} />
      <PaginationComponent
        {...pages}
        className="border-t p-3"
        onPageChange={setCurrentPage}
        previousLabel={translator('Sales.previous')}
        nextLabel={translator('Sales.next')}
        renderItemsInfo={({ startItem, endItem, totalItems }) =>
          [
            translator('Sales.showing'),
            startItem,
            translator('Sales.to'),
            endItem,
            translator('Sales.of'),
            totalItems,
            translator('Sales.results'),
          ].join(' ')
        }
      />
    </>
  );
}
