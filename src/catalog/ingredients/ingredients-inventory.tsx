/*
 * Shows the ingredient stock as a loading screen, a read failure, an empty-catalog message, a
 * no-match message, or a summary above a paged grid of cards. useIngredientList joins the caller's
 * list store with the loaded ingredients, so search, category and page come from that store and
 * the rows from the query. The early returns look at all ingredients, the later choice only at
 * those found; this is how an empty catalog is told apart from a filter that matches nothing.
 */
import { Carrot, SearchX } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { StateMessage } from '../../ui/state-message';
import type { MenuAction } from '../articles/action-menu';
import { ALL, chosenOption } from '../articles/article-filter';
import { ArticleGrid } from '../articles/article-grid';
import { ArticleSummary } from '../articles/article-summary';
import type { ListStore } from '../articles/list-store';
import type { Ingredient } from './ingredient';
import { IngredientCard } from './ingredient-card';
import { useIngredientList } from './use-ingredient-list';

type IngredientsInventoryProps = {
  list: ListStore;
  getActions: (ingredient: Ingredient) => MenuAction[];
  /** None for those who may not. */
  onAdd?: () => void;
};

export function IngredientsInventory({
  list: store,
  getActions,
  onAdd,
}: IngredientsInventoryProps) {
  const translator = useTranslator();
  const list = useIngredientList(store);
  const { ingredients, found, filter, categoryNames } = list;

  if (list.isLoading) return <PageLoading />;
  // An error with rows already in hand falls through and keeps showing them. This check has to
  // come before the one for an empty catalog, or a failed first read would claim that there are no
  // ingredients yet.
  if (list.error && ingredients.length === 0) return <ReadFailure onRetry={list.refetch} />;
  if (ingredients.length === 0) {
    return (
      <StateMessage
        icon={<Carrot />}
        title={translator('Ingredients.noIngredientsYet')}
        text={translator('Ingredients.startAddingIngredients')}
      >
        {onAdd && (
          <Button onClick={onAdd}>{translator('Ingredients.addYourFirstIngredient')}</Button>
        )}
      </StateMessage>
    );
  }

  // Blanks alone don't count as a search, so the summary then gets no found count. With a filter
  // on, one match takes the singular noun, while 0 and 2 take the plural.
  const isFiltered = filter.search.trim() !== '' || chosenOption(filter) !== ALL;
  const noun = translator(found.length === 1 ? 'Global.item' : 'Global.items');
  return (
    <>
      <ArticleSummary
        articles={ingredients}
        found={isFiltered ? `${found.length} ${noun}` : undefined}
      />
      {found.length > 0 ? (
        <ArticleGrid
          id="ingredients-grid"
          items={found}
          page={list.page}
          onPageChange={list.setPage}
          renderCard={(ingredient) => (
            <IngredientCard
              ingredient={ingredient}
              categoryName={categoryNames.get(ingredient.categoryId ?? '')}
              getActions={getActions}
            />
          )}
        />
      ) : (
        <StateMessage icon={<SearchX />} title={translator('Ingredients.noIngredientsMatch')}>
          <Button variant="outline" onClick={list.clearFilter}>
            {translator('Ingredients.clearIngredientSearch')}
          </Button>
        </StateMessage>
      )}
    </>
  );
}
