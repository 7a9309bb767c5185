import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { PaginationComponent } from '../../ui/pagination-component';

export const PAGE_SIZE = 24;

type ArticleGridProps<Item> = {
  id: string;
  items: readonly Item[];
  page: number;
  onPageChange: (page: number) => void;
  renderCard: (item: Item) => ReactNode;
};

/** As many cards as a person looks through, and the way to the others. */
export function ArticleGrid<Item>({
  id,
  items,
  page,
  onPageChange,
  renderCard,
}: ArticleGridProps<Item>) {
  const translator = useTranslator();
  const pages = Math.max(1, Math.ceil(items.length / PAGE_SIZE));
  // A search may have left fewer pages than were there.
  const shownPage = Math.min(Math.max(page, 1), pages);
  const goTo = (chosen: number) => {
    onPageChange(chosen);
    document.getElementById(id)?.scrollIntoView({ behavior: 'smooth' });
  };

  return (
    <div className="@container grid gap-4">
      <div
        id={id}
        className="grid scroll-mt-40 gap-3 @xl:grid-cols-2 @4xl:grid-cols-3 @6xl:grid-cols-4"
      >
        {items.slice((shownPage - 1) * PAGE_SIZE, shownPage * PAGE_SIZE).map(renderCard)}
      </div>
      <PaginationComponent
        currentPage={shownPage}
        totalPages={pages}
        itemsPerPage={PAGE_SIZE}
        totalItems={items.length}
        onPageChange={goTo}
        previousLabel={translator('Sales.previous')}
        nextLabel={translator('Sales.next')}
        renderItemsInfo={({ startItem, endItem, totalItems }) =>
          `${startItem}–${endItem} / ${totalItems}`
        }
      />
    </div>
  );
}
