import { useState } from 'react';
import { createStore, type StoreApi } from 'zustand';
import { type ArticleFilter, NO_FILTER } from './article-filter';

export type ListStore = StoreApi<{ filter: ArticleFilter; page: number; showDisabled: boolean }>;

const FROM_THE_START = { filter: NO_FILTER, page: 1, showDisabled: false };

/** What a page shows of its list. A letter of the search concerns the list, not all of the page. */
export const useListStore = (): ListStore => useState(() => createStore(() => FROM_THE_START))[0];

/** Another list begins at its first page. */
export const changeFilter = (store: ListStore, change: (known: ArticleFilter) => ArticleFilter) =>
  store.setState(({ filter }) => ({ filter: change(filter), page: 1 }));
