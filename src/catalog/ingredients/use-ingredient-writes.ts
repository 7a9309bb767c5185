import { queryKeys } from '../../data/query-keys';
import { explainDuplicateSku, isStillUsed } from '../refusals';
import { useCatalogWrite } from '../use-catalog-write';
import { ingredientsService } from './ingredients-service';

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
    write: ingredientsService.updateIngredient,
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
    write: ({ ingredientId, delta }: { ingredientId: string; delta: number }) =>
      ingredientsService.updateIngredientStockByDelta(ingredientId, delta),
    refreshes: [queryKeys.ingredients],
  });
