import { useDeferredValue, useMemo, useState } from 'react';
import { usePagedList } from '../../../ui/use-paged-list';
import type { Sale } from '../../sale';
import {
  countFilters,
  filterChoices,
  filterSales,
  NO_FILTERS,
  type SalesFilters,
} from './sales-filters';

/** What is asked of a list of sales, and the page of the answer that shows. */
export function useSalesFilters({
  sales,
  itemsPerPage = 20,
}: {
  sales: Sale[];
  itemsPerPage?: number;
}) {
  const [filters, setFilters] = useState(NO_FILTERS);
  // A month has thousands of sales: typing must not wait for them.
  const applied = useDeferredValue(filters);
  const filteredSales = useMemo(() => filterSales(sales, applied), [sales, applied]);
  const choices = useMemo(() => filterChoices(sales), [sales]);
  const { setCurrentPage, ...pages } = usePagedList(filteredSales, { itemsPerPage });

  const change = (changes: Partial<SalesFilters>) => {
    setFilters((before) => ({ ...before, ...changes }));
    setCurrentPage(1);
  };
  return {
    ...choices,
    ...pages,
    setCurrentPage,
    filters,
    setFilters: change,
    clearFilters: () => change(NO_FILTERS),
    activeFilters: countFilters(filters),
    filteredSales,
  };
}

export type SalesFilterState = ReturnType<typeof useSalesFilters>;
