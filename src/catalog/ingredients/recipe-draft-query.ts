import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import type { Product } from '../products/product';
import { productRecipeService } from './product-recipe-service';
import { toDraftLine } from './recipe-draft';

/** One product's recipe for editing: never an old copy, since the edited one replaces it whole. */
export const recipeDraftQuery = ({ id, organizationId }: Product) =>
  queryOptions({
    queryKey: [...queryKeys.productIngredientsCatalog(organizationId), id],
    queryFn: async () => {
      const lines = await productRecipeService.getWithIngredients(id);
      return lines.map(({ ingredient, quantity }) => toDraftLine(ingredient, quantity));
    },
    gcTime: 0,
    refetchOnWindowFocus: false,
  });
