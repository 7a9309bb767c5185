/*
 * Gives components the catalog lists of the organization as React hooks. Each hook runs one query
 * definition through useOrganizationQuery, puts an empty list where there is no data yet, and
 * hands on the loading state, the error and refetch. Promotions and configurations also pass
 * through useActive, which turns their active definitions into a set of product ids and a lookup
 * by product.
 */
import { useMemo } from 'react';
import { useOrganizationQuery } from '../session/use-organization-query';
import {
  ingredientCategoriesQuery,
  modifierCategoriesQuery,
  productModifiersQuery,
} from './catalog-queries';
import type { ChoiceDefinition } from './choices/choice';
import {
  configurationsQuery,
  ingredientsQuery,
  productsQuery,
  promotionsQuery,
} from './order-definitions';
import { isForSale } from './products/product-availability';

/** Stock and prices change on other devices, and no channel tells of them. */
const REFRESH_MS = 5 * 60_000;

/**
 * One shared array: a new [] in each render would count as a changed dependency of the useMemo
 * calls below and make them compute again while there is no data. As never[] it fits a list of any
 * type.
 */
const NOTHING: never[] = [];

/** The organization's products, and those among them that the register offers. */
export function useProducts(
  enabled = true,
  { refetchOnMount }: { refetchOnMount?: 'always' } = {},
) {
  const {
    data: products = NOTHING,
    isLoading,
    error,
    refetch,
  } = useOrganizationQuery(productsQuery, {
    enabled,
    refetchInterval: REFRESH_MS,
    refetchOnMount,
  });
  // The same products array gives the same filtered array, so whatever depends on it doesn't run
  // again on each render.
  const productsForSales = useMemo(() => products.filter(isForSale), [products]);
  return { isLoading, error, refetch, products, productsForSales };
}

/**
 * Only refreshWhileMounted sets the timer, at 5 * 60_000 = 300,000 ms; otherwise the interval is
 * undefined.
 */
export function useIngredients(
  enabled = true,
  {
    refreshWhileMounted = false,
    refetchOnMount,
  }: { refreshWhileMounted?: boolean; refetchOnMount?: 'always' } = {},
) {
  const {
    data: ingredients = NOTHING,
    isLoading,
    error,
    refetch,
  } = useOrganizationQuery(ingredientsQuery, {
    enabled,
    refetchInterval: refreshWhileMounted ? REFRESH_MS : undefined,
    refetchOnMount,
  });
  return { isLoading, error, refetch, ingredients };
}

export function useProductModifiers(enabled = true) {
  const {
    data: productModifiers = NOTHING,
    isLoading,
    error,
    refetch,
  } = useOrganizationQuery(productModifiersQuery, { enabled });
  return { isLoading, error, refetch, productModifiers };
}

export function useModifierCategories() {
  const {
    data: categories = NOTHING,
    isLoading,
    error,
    refetch,
  } = useOrganizationQuery(modifierCategoriesQuery);
  return { isLoading, error, refetch, categories };
}

export function useIngredientCategories() {
  const {
    data: categories = NOTHING,
    isLoading,
    error,
    refetch,
  } = useOrganizationQuery(ingredientCategoriesQuery);
  return { isLoading, error, refetch, categories };
}

/** The bundles, and which products are one at the moment. */
export function usePromotions() {
  const {
    data: promotions = NOTHING,
    isLoading,
    error,
    refetch,
  } = useOrganizationQuery(promotionsQuery);
  const active = useActive(promotions);
  return {
    isLoading,
    error,
    refetch,
    promotions,
    activePromoProductIdSet: active.ids,
    getActivePromotionForPromoProduct: active.find,
  };
}

/** The definitions of configurable products, and which products are configurable at the moment. */
export function useConfigurations() {
  const {
    data: configurations = NOTHING,
    isLoading,
    error,
    refetch,
  } = useOrganizationQuery(configurationsQuery);
  const active = useActive(configurations);
  return {
    isLoading,
    error,
    refetch,
    configurations,
    activeConfigurationProductIdSet: active.ids,
    getActiveConfigurationForProduct: active.find,
  };
}

const useActive = (definitions: readonly ChoiceDefinition[]) =>
  useMemo(() => {
    const active = definitions.filter(({ isActive }) => isActive);
    // A later active definition replaces an earlier one of the same product: of A and B, both for
    // p1, find('p1') gives B and ids holds p1 once.
    const byProduct = new Map(active.map((definition) => [definition.productId, definition]));
    return {
      ids: new Set(byProduct.keys()),
      // Null for an unknown product as well as for one whose definition is switched off.
      find: (productId: string) => byProduct.get(productId) ?? null,
    };
  }, [definitions]);
