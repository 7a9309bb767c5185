import { useMemo } from 'react';
import { toFiltered } from '../articles/article-filter';
import type { ListStore } from '../articles/list-store';
import { useArticleList } from '../articles/use-article-list';
import { useIngredientCategories, useIngredients } from '../use-catalog';

/** Phones put a blank after every word that they complete. */
const withoutBlanks = (typed: string) => typed.trim();

/** The ingredients of the page, found by the names of their categories as well. */
export function useIngredientList(store: ListStore) {
  const { ingredients, isLoading, error, refetch } = useIngredients();
  const { categories } = useIngredientCategories();
  const categoryNames = useMemo(
    () => new Map(categories.map(({ id, name }) => [id, name])),
    [categories],
  );
  const searchable = useMemo(
    () =>
      ingredients.map((ingredient) =>
        toFiltered(
          ingredient,
          ingredient.categoryId,
          categoryNames.get(ingredient.categoryId ?? ''),
        ),
      ),
    [ingredients, categoryNames],
  );
  const list = useArticleList(
    store,
    searchable,
    (category) => categoryNames.has(category),
    withoutBlanks,
  );

  return { ...list, ingredients, categoryNames, isLoading, error, refetch };
}
