import { Fragment, type ReactNode, startTransition, useEffect, useMemo, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { PaginationComponent } from '../../ui/pagination-component';

const PAGE_SIZE = 24;
const AT_ONCE = 12;
/** In which a slow register has painted them, and a fast hand typed the next letter. */
const PAINT_MS = 150;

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
  const shown = useMemo(
    () => items.slice((shownPage - 1) * PAGE_SIZE, shownPage * PAGE_SIZE),
    [items, shownPage],
  );
  const below = useAfterPaint(shown);
  const cards = [
    ...shown.slice(0, AT_ONCE),
    ...(shown.length > AT_ONCE ? below.slice(AT_ONCE) : []),
  ];
  const goTo = (chosen: number) => {
    onPageChange(chosen);
    document.getElementById(id)?.scrollIntoView({ behavior: 'smooth' });
  };

  return (
    <div className="@container space-y-4">
      <div
        id={id}
        className="grid scroll-mt-40 gap-3 @md:grid-cols-2 @min-[45rem]:grid-cols-3 @min-[60rem]:grid-cols-4"
      >
        {cards.map((item, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: by its place, a card takes on the next find of a search, which is much faster than a new card.
          <Fragment key={place}>{renderCard(item)}</Fragment>
        ))}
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

/** What lies below the screen follows once the rest can be seen: a search answers to each letter. */
function useAfterPaint<Value>(value: Value) {
  const [painted, setPainted] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setPainted(value)), PAINT_MS);
    return () => clearTimeout(timer);
  }, [value]);
  return painted;
}
