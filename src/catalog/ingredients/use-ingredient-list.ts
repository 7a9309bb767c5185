import { useMemo } from 'react';
import { ALL, toFiltered } from '../articles/article-filter';
import { useArticleList } from '../articles/use-article-list';
import { useIngredientCategories, useIngredients } from '../use-catalog';

/** The ingredients of the page, found by the names of their categories as well. */
export function useIngredientList() {
  const { ingredients, isLoading, error } = useIngredients(true, { refetchOnMount: 'always' });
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
  const options = useMemo(
    () => categories.map(({ id, name }) => ({ value: id, label: name })),
    [categories],
  );
  const list = useArticleList(searchable);

  // A category that somebody deleted holds nothing back.
  const { category } = list.filter;
  if (category !== ALL && categories.length > 0 && !categoryNames.has(category)) {
    list.changeFilter((filter) => ({ ...filter, category: ALL }));
  }
  return { ...list, ingredients, categories: options, categoryNames, isLoading, error };
}

export type IngredientList = ReturnType<typeof useIngredientList>;
