import { useTranslator } from '../i18n/language-context';
import { PaginationComponent } from './pagination-component';
import type { usePagedList } from './use-paged-list';

type ListPaginationProps = Omit<ReturnType<typeof usePagedList>, 'paginatedItems'> & {
  className?: string;
};

/** Leafs through a list that `usePagedList` splits. */
export function ListPagination({ setCurrentPage, ...pages }: ListPaginationProps) {
  const translator = useTranslator();
  return (
    <PaginationComponent
      {...pages}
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
  );
}
