import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { productModifiersService } from './choices/modifiers-service';
import { ingredientCategoriesService, modifierCategoriesService } from './named-categories-service';

// Products, ingredients, bundles and configurable products are read in `pos`, which orders by them.

export const productModifiersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.productModifiers(organizationId),
    queryFn: () => productModifiersService.getProductModifiers(organizationId),
  });

export const modifierCategoriesQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.productModifierCategories(organizationId),
    queryFn: () => modifierCategoriesService.getCategories(organizationId),
  });

export const ingredientCategoriesQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.ingredientCategories(organizationId),
    queryFn: () => ingredientCategoriesService.getCategories(organizationId),
  });
