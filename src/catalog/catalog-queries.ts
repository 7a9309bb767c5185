/*
 * Describes how the catalogue lists of one organization are cached and read, pairing a cache key
 * with the service call that fills it. Keeping the two together means that whoever uses these
 * options for the same organization shares one cache entry. Nothing is fetched here: the options
 * take effect once a hook or a query client receives them.
 */
import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import {
  ingredientCategoriesService,
  modifierCategoriesService,
} from './categories/named-categories-service';
import { productCategoriesService } from './categories/product-categories-service';
import { productModifiersService } from './choices/modifiers-service';
import { providersService } from './suppliers/providers-service';

// What orders are written by is read in `order-definitions.ts`.

export const productModifiersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.productModifiers(organizationId),
    queryFn: () => productModifiersService.getProductModifiers(organizationId),
  });

/**
 * MODIFIER_CATEGORIES.key is this same key builder, so both have to go on naming the same cache
 * entry.
 */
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

export const productCategoriesQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.productCategories(organizationId),
    queryFn: () => productCategoriesService.getProductCategories(organizationId),
  });

export const providersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.providers(organizationId),
    queryFn: () => providersService.getProviders(organizationId),
  });
