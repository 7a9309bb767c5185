import { useMemo, useState } from 'react';

/** Splits a list that is all there into pages. A list that got shorter shows its last page. */
export function usePagedList<Item>(items: Item[], { itemsPerPage = 20 } = {}) {
  const [page, setCurrentPage] = useState(1);
  const totalPages = Math.max(1, Math.ceil(items.length / itemsPerPage));
  const currentPage = Math.min(page, totalPages);
  const paginatedItems = useMemo(
    () => items.slice((currentPage - 1) * itemsPerPage, currentPage * itemsPerPage),
    [items, currentPage, itemsPerPage],
  );
  return {
    currentPage,
    setCurrentPage,
    paginatedItems,
    totalPages,
    itemsPerPage,
    totalItems: items.length,
  };
}
