import { plainText } from '../../i18n/plain-text';
import type { Article } from './article';

/** Stands for "no restriction". */
export const ALL = 'All';

export type FilterType = 'categories' | 'providers';

export type ArticleFilter = {
  search: string;
  /** Only the choice of this kind restricts the list. */
  type: FilterType;
  category: string;
  provider: string;
};

export const NO_FILTER: ArticleFilter = {
  search: '',
  type: 'categories',
  category: ALL,
  provider: ALL,
};

export const chosenOption = ({ type, category, provider }: ArticleFilter) =>
  type === 'categories' ? category : provider;

export const chooseOption = (filter: ArticleFilter, value: string): ArticleFilter =>
  filter.type === 'categories' ? { ...filter, category: value } : { ...filter, provider: value };

/** The other kind's choice is forgotten. */
export const chooseFilterType = (filter: ArticleFilter, type: FilterType): ArticleFilter =>
  type === 'categories' ? { ...filter, type, provider: ALL } : { ...filter, type, category: ALL };

/** An article with what the filter looks at, worked out once for all the letters of a search. */
export type FilteredArticle<Item> = { item: Item; category?: string; text: string };

export const toFiltered = <Item extends Article>(
  item: Item,
  category: string | undefined,
  ...words: (string | undefined)[]
): FilteredArticle<Item> => ({
  item,
  category,
  text: plainText([item.name, item.provider?.name, item.sku, ...words].join('\n')),
});

export function filterArticles<Item extends Article>(
  articles: readonly FilteredArticle<Item>[],
  filter: ArticleFilter,
): Item[] {
  const search = plainText(filter.search);
  const option = chosenOption(filter);
  return articles
    .filter(
      ({ item, category, text }) =>
        text.includes(search) &&
        (option === ALL ||
          option === (filter.type === 'categories' ? category : (item.providerId ?? undefined))),
    )
    .map(({ item }) => item);
}
