/*
 * Shows the product list with its summary, the switch for disabled products and a page of cards.
 * `useProductList` turns the shared list store into all `products` and the `found` ones that pass
 * the filter, and nearly every choice here depends on which of the two is empty. Adding and the
 * card actions are left to the caller through `onAdd` and `getActions`.
 */
import { PackageOpen, SearchX } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Label } from '../../ui/label';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { StateMessage } from '../../ui/state-message';
import { Switch } from '../../ui/switch';
import type { MenuAction } from '../articles/action-menu';
import { ArticleGrid } from '../articles/article-grid';
import { ArticleSummary } from '../articles/article-summary';
import type { ListStore } from '../articles/list-store';
import { usePromotions } from '../use-catalog';
import type { Product } from './product';
import { ProductCard } from './product-card';
import { useProductList } from './use-product-list';

type ProductCatalogViewProps = {
  list: ListStore;
  getActions: (product: Product) => MenuAction[];
  /** The product that was added last: the filter may hide it, or another page of the list. */
  addedId?: string;
  /** None for those who may not. */
  onAdd?: () => void;
};

export function ProductCatalogView({
  list: store,
  getActions,
  addedId,
  onAdd,
}: ProductCatalogViewProps) {
  const translator = useTranslator();
  const list = useProductList(store);
  const { activePromoProductIdSet } = usePromotions();
  const { products, found, filter } = list;

  if (list.isLoading) return <PageLoading />;
  // A failure replaces the view only when there is nothing to show. If a later read fails, the
  // products already at hand stay on the screen.
  if (list.error && products.length === 0) return <ReadFailure onRetry={list.refetch} />;
  // Looked up among all products and not among the found ones, so the message that it was saved
  // appears even when the filter hides its card. Without an `addedId`, or before the list contains
  // it, nothing is found and the message stays empty.
  const added = products.find(({ id }) => id === addedId);
  // The plural is made by adding an "s" for every number but 1, so 0 gets one too. The summary
  // receives the count only while there is search text other than spaces.
  const count = `${found.length} ${translator('Global.product')}${found.length === 1 ? '' : 's'}`;
  return (
    <>
      <ArticleSummary articles={products} found={filter.search.trim() ? count : undefined}>
        <output className="text-success empty:hidden">
          {added && translator('Products.saved', { name: added.name })}
        </output>
        <div className="flex items-center gap-2">
          <Switch
            id="show-disabled-products"
            checked={list.showDisabled}
            onCheckedChange={list.setShowDisabled}
          />
          <Label htmlFor="show-disabled-products">{translator('Products.showDisabled')}</Label>
        </div>
      </ArticleSummary>
      {found.length > 0 ? (
        <ArticleGrid
          id="products-grid"
          items={found}
          page={list.page}
          onPageChange={list.setPage}
          renderCard={(product) => (
            <ProductCard
              product={product}
              hasActivePromotion={activePromoProductIdSet.has(product.id)}
              getActions={getActions}
            />
          )}
        />
      ) : (
        <ProductsEmptyState
          isSearching={products.length > 0}
          clearSearch={list.clearFilter}
          onAdd={onAdd}
        />
      )}
    </>
  );
}

/**
 * `isSearching` is true whenever products exist but none is found, and so also when no text was
 * typed and the remaining filter hides them all.
 */
type ProductsEmptyStateProps = {
  isSearching: boolean;
  clearSearch: () => void;
  onAdd?: () => void;
};

function ProductsEmptyState({ isSearching, clearSearch, onAdd }: ProductsEmptyStateProps) {
  const translator = useTranslator();
  // With products behind the filter, the way out is to clear it; offering to add a first product
  // would be wrong here.
  if (isSearching) {
    return (
      <StateMessage
        icon={<SearchX />}
        title={translator('Products.noProductsFound')}
        text={translator('Products.noProductsMatch')}
      >
        <Button variant="outline" onClick={clearSearch}>
          {translator('Global.clearSearch')}
        </Button>
      </StateMessage>
    );
  }
  // Nothing exists yet. Those who may add get the button, the others a text that sends them to an
  // administrator, both decided by whether `onAdd` was passed.
  return (
    <StateMessage
      icon={<PackageOpen />}
      title={translator('Products.noProductsYet')}
      text={translator(
        onAdd ? 'Products.startBuildingYourInventory' : 'Products.contactAdminToAddProducts',
      )}
    >
      {onAdd && <Button onClick={onAdd}>{translator('Products.addyourFirstProduct')}</Button>}
    </StateMessage>
  );
}
