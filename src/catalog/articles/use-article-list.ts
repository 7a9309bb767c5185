import { useEffect, useMemo } from 'react';
import { useStore } from 'zustand';
import type { Article } from './article';
import { ALL, type FilteredArticle, filterArticles, NO_FILTER } from './article-filter';
import { changeFilter, type ListStore } from './list-store';

/** What the filter of a page lets through, and which part of that is shown. */
export function useArticleList<Item extends Article>(
  store: ListStore,
  articles: readonly FilteredArticle<Item>[],
  isOffered: (category: string) => boolean,
  readSearch = (typed: string) => typed,
) {
  const { filter, page } = useStore(store);
  const found = useMemo(
    () => filterArticles(articles, { ...filter, search: readSearch(filter.search) }),
    [articles, filter, readSearch],
  );

  // A category that can no longer be chosen holds nothing back.
  const isGone = filter.category !== ALL && !isOffered(filter.category);
  useEffect(() => {
    if (isGone) changeFilter(store, (known) => ({ ...known, category: ALL }));
  }, [isGone, store]);

  return {
    filter,
    found,
    page,
    setPage: (chosen: number) => store.setState({ page: chosen }),
    clearFilter: () => changeFilter(store, () => NO_FILTER),
  };
}
