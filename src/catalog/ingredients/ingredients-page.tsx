/*
 * Builds the ingredients screen: an inventory view with filters and actions, a history view of
 * accepted orders, and at most one dialog on top. The list store made here is shared by the filter
 * bar, the inventory and the create dialog, so the bar narrows the grid and its chosen category is
 * handed to a new ingredient. Page actions and card actions both set the opened state,
 * OpenedDialog turns that value into a dialog, and closing sets it back to null.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useBackendReachable } from '../../platform/reachability';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { usePermissions } from '../../session/use-permissions';
import { ALL } from '../articles/article-filter';
import { CatalogFilterBar } from '../articles/catalog-filter-bar';
import { CatalogPage } from '../articles/catalog-page';
import { FullScreenModal } from '../articles/full-screen-modal';
import { useListStore } from '../articles/list-store';
import { providersQuery } from '../catalog-queries';
import { INGREDIENT_CATEGORIES } from '../categories/named-category-kinds';
import { NamedCategoryManager } from '../categories/named-category-manager';
import type { Provider } from '../products/product';
import { AcceptedOrdersHistoryView } from '../suppliers/history/accepted-orders-view';
import { ReceiveOrderDialog } from '../suppliers/receiving/receive-order-dialog';
import { useIngredientCategories, useIngredients } from '../use-catalog';
import type { Ingredient } from './ingredient';
import { type IngredientTask, ingredientActions } from './ingredient-actions';
import { IngredientDialog } from './ingredient-dialog';
import { IngredientDialogs } from './ingredient-dialogs';
import { IngredientsInventory } from './ingredients-inventory';

/**
 * Tasks on one ingredient carry it along, the three page-wide ones don't. Switching on task
 * therefore also settles whether opened.ingredient may be read.
 */
type Opened =
  { task: IngredientTask; ingredient: Ingredient } | { task: 'create' | 'categories' | 'receive' };

/**
 * One array for all renders while no providers are loaded. A literal [] as the default would hand
 * the filter bar a new value each time.
 */
const NO_PROVIDERS: Provider[] = [];

/** What the dishes are made of. */
export function IngredientsPage() {
  const translator = useTranslator();
  // Without this right the page has no actions and the empty inventory no button for adding; the
  // card menus get the flag through ingredientActions.
  const canEdit = usePermissions().isAdminOrManager();
  const isOffline = !useBackendReachable();
  const list = useListStore();
  // Asks for a refetch whenever the page mounts, even if the cached rows still count as fresh. The
  // rows are used here to keep an open dialog up to date.
  const { ingredients } = useIngredients(true, { refetchOnMount: 'always' });
  const { categories } = useIngredientCategories();
  const options = useMemo(
    () => categories.map(({ id, name }) => ({ value: id, label: name })),
    [categories],
  );
  const { data: providers = NO_PROVIDERS } = useOrganizationQuery(providersQuery);
  const [opened, setOpened] = useState<Opened | null>(null);
  const create = () => setOpened({ task: 'create' });
  // Keeps its identity until the language, the right to edit or the connection changes. setOpened
  // is stable in React, so it is not among the dependencies.
  const getActions = useCallback(
    (ingredient: Ingredient) =>
      ingredientActions(ingredient, {
        translator,
        canEdit,
        isOffline,
        // The ingredient is the one the card had at that moment; OpenedDialog looks up its current
        // state by id.
        open: (task) => setOpened({ task, ingredient }),
      }),
    [translator, canEdit, isOffline],
  );

  return (
    <>
      <CatalogPage
        title={translator('Ingredients.ingredients')}
        storageKey="ingredientsManagementViewMode"
        views={[
          {
            id: 'ingredients',
            label: translator('Ingredients.ingredients'),
            description: translator('Ingredients.ingredientsDesc'),
            actions: canEdit
              ? [
                  { label: translator('Ingredients.addIngredient'), onSelect: create },
                  {
                    label: translator('Ingredients.manageCategories'),
                    onSelect: () => setOpened({ task: 'categories' }),
                  },
                  {
                    label: translator('Products.acceptOrder'),
                    onSelect: () => setOpened({ task: 'receive' }),
                  },
                ]
              : [],
            filters: (
              <CatalogFilterBar
                list={list}
                placeholder={translator('Ingredients.searchIngredientsWithSkuPlaceholder')}
                categories={options}
                providers={providers}
              />
            ),
            content: (
              <IngredientsInventory
                list={list}
                getActions={getActions}
                onAdd={canEdit ? create : undefined}
              />
            ),
          },
          {
            id: 'history',
            label: translator('Products.importHistory'),
            description: translator('Products.ordersImportHistory'),
            content: <AcceptedOrdersHistoryView />,
          },
        ]}
      />
      {opened && (
        <OpenedDialog
          opened={opened}
          ingredients={ingredients}
          getCategoryId={() => list.getState().filter.category}
          onClose={() => setOpened(null)}
        />
      )}
    </>
  );
}

type OpenedDialogProps = {
  opened: Opened;
  ingredients: readonly Ingredient[];
  /** The one that the page shows. */
  getCategoryId: () => string;
  onClose: () => void;
};

/**
 * Picks the dialog for the opened task. The category comes through a function, so the store is
 * read when the create dialog renders and not for the other tasks.
 */
function OpenedDialog({ opened, ingredients, getCategoryId, onClose }: OpenedDialogProps) {
  switch (opened.task) {
    case 'create': {
      // ALL is the filter's marker for no chosen category, so it becomes undefined and is not
      // passed on as if it were an id. Any other value goes to the new ingredient as its category.
      const categoryId = getCategoryId();
      return (
        <IngredientDialog
          categoryId={categoryId === ALL ? undefined : categoryId}
          onClose={onClose}
        />
      );
    }
    case 'receive':
      return <ReceiveOrderDialog catalog="ingredients" onClose={onClose} />;
    case 'categories':
      return <IngredientCategoriesManager onClose={onClose} />;
    // Tasks on one ingredient end up here. Looking it up by id brings in refetched values, such as
    // a stock that changed while the dialog was open; the copy taken at the click serves only when
    // the list no longer has that id.
    default: {
      // Deleted on another device, it keeps its dialog: what was typed doesn't vanish without a word.
      const ingredient =
        ingredients.find(({ id }) => id === opened.ingredient.id) ?? opened.ingredient;
      return <IngredientDialogs task={opened.task} ingredient={ingredient} onClose={onClose} />;
    }
  }
}

/**
 * A component of its own, so that its hooks run only while the manager is open. The manager gets
 * the whole result of the category hook, not just the categories, and the ingredients as its
 * items.
 */
function IngredientCategoriesManager({ onClose }: { onClose: () => void }) {
  const translator = useTranslator();
  const list = useIngredientCategories();
  const { ingredients } = useIngredients();
  return (
    <FullScreenModal
      title={translator('Ingredients.categoriesTitle')}
      description={translator('Ingredients.categoriesDesc')}
      onClose={onClose}
    >
      <NamedCategoryManager kind={INGREDIENT_CATEGORIES} list={list} items={ingredients} />
    </FullScreenModal>
  );
}
