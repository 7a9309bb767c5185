/*
 * Wraps the writes of ingredientsService in hooks for components. Each hands useCatalogWrite the
 * write and the query keys to refresh, and some add a success message and a function that explains
 * a known refusal. Creating, updating and adjusting stock refresh the ingredients alone; deleting
 * also refreshes the data that builds on them.
 */
import { queryKeys } from '../../data/query-keys';
import { isStillUsed } from '../../platform/failures';
import type { StockChange } from '../articles/stock-adjust-dialog';
import { explainDuplicateSku } from '../refusals';
import { useCatalogWrite } from '../use-catalog-write';
import type { Ingredient } from './ingredient';
import { type IngredientInput, ingredientsService } from './ingredients-service';

export const useCreateIngredient = () =>
  useCatalogWrite({
    write: ingredientsService.createIngredient,
    refreshes: [queryKeys.ingredients],
    done: {
      title: 'Ingredients.successCreateIngredient',
      description: 'Ingredients.successCreateIngredientDescription',
    },
    explain: explainDuplicateSku,
  });

export const useUpdateIngredient = () =>
  useCatalogWrite({
    // The form's input and the ingredient as it was opened travel in one argument, because the
    // service needs both to work out the changed columns.
    write: (
      { ingredient, opened }: { ingredient: IngredientInput; opened: Ingredient },
      organizationId,
    ) => ingredientsService.updateIngredient(ingredient, opened, organizationId),
    refreshes: [queryKeys.ingredients],
    done: {
      title: 'Ingredients.successUpdateIngredient',
      description: 'Ingredients.successUpdateIngredientDescription',
    },
    explain: explainDuplicateSku,
  });

export const useDeleteIngredient = () =>
  useCatalogWrite({
    write: ingredientsService.deleteIngredient,
    // Every recipe that used it has lost a line.
    refreshes: [
      queryKeys.ingredients,
      queryKeys.productIngredientsCatalog,
      queryKeys.products,
      queryKeys.productModifiers,
      queryKeys.configurations,
    ],
    done: {
      title: 'Ingredients.successDeleteIngredient',
      description: 'Ingredients.successDeleteIngredientDescription',
    },
    // Gives a refusal for an ingredient still in use its own words; for other errors it returns
    // undefined.
    explain: (error) =>
      isStillUsed(error)
        ? {
            title: 'Ingredients.ingredientCannotBeRemoved',
            description: 'Ingredients.ingredientUsedInRecipes',
          }
        : undefined,
  });

export const useAdjustIngredientStock = () =>
  useCatalogWrite({
    // Passes on the writeId of the change. Without one the service would make a new id per call,
    // and a repeat would look like a second change.
    write: ({ ingredientId, delta, writeId }: StockChange & { ingredientId: string }) =>
      ingredientsService.updateIngredientStockByDelta(ingredientId, delta, writeId),
    refreshes: [queryKeys.ingredients],
  });
