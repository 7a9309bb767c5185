import { queryKeys } from '../../data/query-keys';
import { isStillUsed } from '../../platform/failures';
import type { ProductCategory } from '../products/product';
import { useCatalogWrite } from '../use-catalog-write';
import {
  CATEGORY_IN_USE,
  type ProductCategoryInput,
  productCategoriesService,
} from './product-categories-service';

/** Each product carries its category. */
const refreshes = [queryKeys.productCategories, queryKeys.products];

export const useCreateProductCategory = () =>
  useCatalogWrite({
    write: productCategoriesService.createProductCategory,
    refreshes,
    done: { title: 'Categories.successCreate', description: 'Categories.successCreateDescription' },
  });

export const useUpdateProductCategory = () =>
  useCatalogWrite({
    write: ({ category, opened }: { category: ProductCategoryInput; opened: ProductCategory }) =>
      productCategoriesService.updateProductCategory(category, opened),
    refreshes,
    done: { title: 'Categories.successUpdate', description: 'Categories.successUpdateDescription' },
  });

export const useDeleteProductCategory = () =>
  useCatalogWrite({
    write: productCategoriesService.deleteProductCategory,
    refreshes,
    done: { title: 'Categories.successDelete', description: 'Categories.successDeleteDescription' },
    explain: (error) =>
      error.message === CATEGORY_IN_USE || isStillUsed(error)
        ? {
            title: 'Categories.categoryCannotBeRemoved',
            description: 'Categories.categoryHasProducts',
          }
        : undefined,
  });
