import { useMemo } from 'react';
import { useStore } from 'zustand';
import type { Article } from './article';
import { type FilteredArticle, filterArticles, NO_FILTER } from './article-filter';
import { changeFilter, type ListStore } from './list-store';

/** What the filter of a page lets through, and which part of that is shown. */
export function useArticleList<Item extends Article>(
  store: ListStore,
  articles: readonly FilteredArticle<Item>[],
  readSearch = (typed: string) => typed,
) {
  const { filter, page } = useStore(store);
  const found = useMemo(
    () => filterArticles(articles, { ...filter, search: readSearch(filter.search) }),
    [articles, filter, readSearch],
  );
  return {
    filter,
    found,
    page,
    setPage: (chosen: number) => store.setState({ page: chosen }),
    clearFilter: () => changeFilter(store, () => NO_FILTER),
  };
}
