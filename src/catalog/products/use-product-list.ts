import { useMemo, useState } from 'react';
import { toFiltered } from '../articles/article-filter';
import { useArticleList } from '../articles/use-article-list';
import { useProducts } from '../use-catalog';

/** The products of the page: what is pinned leads, and what is off sale is left out until it is asked for. */
export function useProductList() {
  const { products, isLoading, error } = useProducts(true, { refetchOnMount: 'always' });
  const [showDisabled, setShowDisabled] = useState(false);
  const offered = useMemo(
    () =>
      products
        .filter(({ isEnabled }) => showDisabled || isEnabled !== false)
        .toSorted((one, other) => Number(other.isPinned ?? false) - Number(one.isPinned ?? false))
        .map((product) => toFiltered(product, product.category)),
    [products, showDisabled],
  );
  const categories = useMemo(
    () =>
      [...new Set(products.map(({ category }) => category))]
        .toSorted((one, other) => one.localeCompare(other))
        .map((name) => ({ value: name, label: name })),
    [products],
  );
  const list = useArticleList(offered);
  return {
    ...list,
    products,
    categories,
    isLoading,
    error,
    showDisabled,
    setShowDisabled: (show: boolean) => {
      setShowDisabled(show);
      list.setPage(1);
    },
  };
}

export type ProductList = ReturnType<typeof useProductList>;
