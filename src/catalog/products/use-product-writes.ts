import { queryKeys } from '../../data/query-keys';
import type { IngredientAmount } from '../ingredients/ingredient';
import { explainDuplicateSku, isStillUsed } from '../refusals';
import { useCatalogWrite } from '../use-catalog-write';
import { type ProductInput, productsService } from './products-service';

type ProductSave = {
  isNew: boolean;
  product: ProductInput;
  /** Left out, the recipe stays. */
  recipe?: readonly IngredientAmount[];
};

export const useSaveProduct = () =>
  useCatalogWrite({
    write: ({ isNew, product, recipe }: ProductSave, organizationId) =>
      (isNew ? productsService.createProduct : productsService.updateProduct)(
        product,
        organizationId,
        recipe,
      ),
    refreshes: [queryKeys.products, queryKeys.productIngredientsCatalog, queryKeys.promotions],
    explain: explainDuplicateSku,
  });

export const useDeleteProduct = () =>
  useCatalogWrite({
    write: productsService.deleteProduct,
    // What a bundle or a configurable product offers goes with it.
    refreshes: [
      queryKeys.products,
      queryKeys.productIngredientsCatalog,
      queryKeys.promotions,
      queryKeys.configurations,
    ],
    done: { title: 'Products.successDelete', description: 'Products.successDeleteDescription' },
    explain: (error) =>
      isStillUsed(error)
        ? {
            title: 'Products.productCannotBeRemoved',
            description: 'Products.productHasAlreadyBeenSold',
          }
        : undefined,
  });

export const usePinProduct = () =>
  useCatalogWrite({
    write: ({ productId, isPinned }: { productId: string; isPinned: boolean }) =>
      productsService.togglePinProduct(productId, isPinned),
    refreshes: [queryKeys.products],
  });

export const useAdjustProductStock = () =>
  useCatalogWrite({
    write: ({ productId, delta }: { productId: string; delta: number }) =>
      productsService.updateProductStockByDelta(productId, delta),
    refreshes: [queryKeys.products],
  });
