/*
 * Draws the found products as a virtual grid of tiles inside its own scrolling box, or explains
 * why there are none. The box must exist before the grid can use it, so the grid appears from the
 * second render on. An empty list is handed to a separate component, which tells loading, a failed
 * read and a filter without matches apart.
 */
import { memo, useState } from 'react';
import type { Product } from '../../catalog/products/product';
import { useProducts } from '../../catalog/use-catalog';
import { useTranslator } from '../../i18n/language-context';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { ScrollContainer } from '../../ui/scroll-container';
import { VirtualGrid } from '../../ui/virtual-grid';
import { type ProductKind, ProductTile } from './product-tile';
import { useCatalogColumns } from './use-catalog-columns';

const CATALOG_ROW_ESTIMATE_PX = 96;
const CATALOG_ROW_GAP_PX = 8;
const CATALOG_ROW_OVERSCAN = 3;

type ProductGridProps = {
  products: Product[];
  /** Changes with what is searched, and then the grid starts at its top. */
  scrollKey: string;
  isFiltered: boolean;
  /**
   * This and onPick must keep their identity between renders of the parent; a new function each
   * time would defeat the memo and draw the tiles again.
   */
  kindOf: (product: Product) => ProductKind;
  onPick: (product: Product) => void;
};

/** The products to tap. It is not drawn again when one is staged. */
export const ProductGrid = memo(
  ({ products, scrollKey, isFiltered, kindOf, onPick }: ProductGridProps) => {
    // State and not a ref, because storing the element has to cause another render. On the first
    // one it is still null and the virtual grid is left out.
    const [container, setContainer] = useState<HTMLElement | null>(null);
    const columns = useCatalogColumns();
    return (
      <div
        ref={setContainer}
        className="mt-3 min-h-0 grow overflow-y-auto overscroll-contain px-3 pb-3"
      >
        {products.length === 0 && <NoProducts isFiltered={isFiltered} />}
        {container && products.length > 0 && (
          <ScrollContainer value={container}>
            <VirtualGrid
              items={products}
              columns={columns}
              estimateSize={CATALOG_ROW_ESTIMATE_PX}
              gap={CATALOG_ROW_GAP_PX}
              overscan={CATALOG_ROW_OVERSCAN}
              scrollKey={scrollKey}
              getItemKey={({ id }) => id}
              renderItem={(product) => (
                <ProductTile product={product} kind={kindOf(product)} onPick={onPick} />
              )}
            />
          </ScrollContainer>
        )}
      </div>
    );
  },
);

function NoProducts({ isFiltered }: { isFiltered: boolean }) {
  const translator = useTranslator();
  // These are the catalog's products before the filters of the day, category and search, unlike
  // the list given to the grid.
  const { products, isLoading, error, refetch } = useProducts();
  if (isLoading) return <PageLoading />;
  // An error counts only while no product was read at all. With products at hand, an empty grid
  // means that the filters left nothing, and the text below says so.
  if (error && products.length === 0) return <ReadFailure onRetry={refetch} />;
  return (
    <div className="grid h-full place-content-center gap-1 p-8 text-center">
      <p className="font-medium">{translator('ProductsCatalog.noProductsFound')}</p>
      <p className="text-muted-foreground text-sm">
        {translator(
          isFiltered
            ? 'ProductsCatalog.ajustSearchCriteria'
            : 'ProductsCatalog.noProductsAvailable',
        )}
      </p>
    </div>
  );
}
