import { useCallback, useMemo, useState } from 'react';
import type { Article } from './article';
import {
  type ArticleFilter,
  type FilteredArticle,
  filterArticles,
  NO_FILTER,
} from './article-filter';

/** The filter of a page, what it lets through, and which part of that is shown. */
export function useArticleList<Item extends Article>(articles: readonly FilteredArticle<Item>[]) {
  const [filter, setFilter] = useState(NO_FILTER);
  const [page, setPage] = useState(1);
  const found = useMemo(() => filterArticles(articles, filter), [articles, filter]);
  const changeFilter = useCallback((change: (known: ArticleFilter) => ArticleFilter) => {
    setFilter(change);
    setPage(1);
  }, []);
  const clearFilter = useCallback(() => changeFilter(() => NO_FILTER), [changeFilter]);
  return { filter, changeFilter, clearFilter, found, page, setPage };
}
