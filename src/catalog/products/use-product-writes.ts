import { queryKeys } from '../../data/query-keys';
import { isStillUsed } from '../../platform/failures';
import type { StockChange } from '../articles/stock-adjust-dialog';
import type { IngredientAmount } from '../ingredients/ingredient';
import { explainDuplicateSku } from '../refusals';
import { useCatalogWrite } from '../use-catalog-write';
import type { Product } from './product';
import { type ProductInput, productsService } from './products-service';

type ProductSave = {
  /** As it was when the form opened; none for a new one. */
  opened?: Product;
  product: ProductInput;
  /** Left out, the recipe stays. */
  recipe?: readonly IngredientAmount[];
};

export const useSaveProduct = () =>
  useCatalogWrite({
    write: ({ opened, product, recipe }: ProductSave, organizationId) =>
      (opened ? productsService.updateProduct : productsService.createProduct)(
        product,
        organizationId,
        recipe,
        opened,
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
    write: ({ productId, delta, writeId }: StockChange & { productId: string }) =>
      productsService.updateProductStockByDelta(productId, delta, writeId),
    refreshes: [queryKeys.products],
  });
