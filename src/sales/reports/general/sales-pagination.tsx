import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { pageButtons } from './page-buttons';

type SalesPaginationProps = {
  currentPage: number;
  totalPages: number;
  itemsPerPage: number;
  totalItems: number;
  onPageChange: (page: number) => void;
};

export function SalesPagination({
  currentPage,
  totalPages,
  itemsPerPage,
  totalItems,
  onPageChange,
}: SalesPaginationProps) {
  const translator = useTranslator();
  if (totalPages <= 1) return null;
  const last = currentPage * itemsPerPage;
  const range = [
    translator('Sales.showing'),
    last - itemsPerPage + 1,
    translator('Sales.to'),
    Math.min(last, totalItems),
    translator('Sales.of'),
    totalItems,
    translator('Sales.results'),
  ];
  return (
    <nav
      aria-label={translator('Sales.results')}
      className="flex flex-wrap items-center justify-between gap-3 border-t p-4 text-sm"
    >
      <p className="text-muted-foreground">{range.join(' ')}</p>
      <div className="flex flex-wrap items-center gap-1">
        <Button
          variant="outline"
          disabled={currentPage === 1}
          onClick={() => onPageChange(currentPage - 1)}
        >
          <ChevronLeft />
          <span className="max-md:sr-only">{translator('Sales.previous')}</span>
        </Button>
        {pageButtons(currentPage, totalPages).map((page, index, all) =>
          page === 'gap' ? (
            <span key={`after ${all[index - 1]}`} className="px-1 text-muted-foreground">
              ...
            </span>
          ) : (
            <Button
              key={page}
              variant={page === currentPage ? 'default' : 'outline'}
              aria-current={page === currentPage ? 'page' : undefined}
              className="min-w-9 px-2"
              onClick={() => onPageChange(page)}
            >
              {page}
            </Button>
          ),
        )}
        <Button
          variant="outline"
          disabled={currentPage === totalPages}
          onClick={() => onPageChange(currentPage + 1)}
        >
          <span className="max-md:sr-only">{translator('Sales.next')}</span>
          <ChevronRight />
        </Button>
      </div>
    </nav>
  );
}
