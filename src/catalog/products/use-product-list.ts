import { useMemo } from 'react';
import { useStore } from 'zustand';
import { toFiltered } from '../articles/article-filter';
import type { ListStore } from '../articles/list-store';
import { useArticleList } from '../articles/use-article-list';
import { useProducts } from '../use-catalog';
import type { Product } from './product';

/** What is off sale is left out until it is asked for. */
export const offeredProducts = (products: readonly Product[], showDisabled: boolean) =>
  products.filter(({ isEnabled }) => showDisabled || isEnabled !== false);

/** The products of the page: what is pinned leads. */
export function useProductList(store: ListStore) {
  const { products, isLoading, error, refetch } = useProducts();
  const showDisabled = useStore(store, (state) => state.showDisabled);
  const offered = useMemo(
    () =>
      offeredProducts(products, showDisabled)
        .toSorted((one, other) => Number(other.isPinned ?? false) - Number(one.isPinned ?? false))
        .map((product) => toFiltered(product, product.category)),
    [products, showDisabled],
  );
  return {
    ...useArticleList(store, offered, (name) => offered.some(({ category }) => category === name)),
    products,
    isLoading,
    error,
    refetch,
    showDisabled,
    setShowDisabled: (show: boolean) => store.setState({ showDisabled: show, page: 1 }),
  };
}
