export type PageButton = number | 'gap';

/** The first page, the last one, and those beside the current one. */
export function pageButtons(current: number, total: number): PageButton[] {
  return Array.from({ length: total }, (_, index) => index + 1).flatMap((page): PageButton[] => {
    if (page === 1 || page === total || Math.abs(page - current) <= 1) return [page];
    const isGap = (page === 2 && current > 4) || (page === total - 1 && current < total - 3);
    return isGap ? ['gap'] : [];
  });
}
