import { queryOptions } from '@tanstack/react-query';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import type { ChoiceDefinition } from './choices/choice';
import { productConfigurationsService, promotionsService } from './choices/choices-service';
import type { Ingredient } from './ingredients/ingredient';
import { ingredientsService } from './ingredients/ingredients-service';
import type { Product } from './products/product';
import { productsService } from './products/products-service';

/** What the catalog says about bundles and configurable products. */
export type OrderDefinitions = {
  /** Bundles first: a product that is both is sold as one. */
  choices: ChoiceDefinition[];
  products: Pick<Product, 'id' | 'name'>[];
  ingredients: Pick<Ingredient, 'id' | 'name' | 'unit'>[];
};

export const promotionsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.promotions(organizationId),
    queryFn: () => promotionsService.list(organizationId),
  });

export const configurationsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.configurations(organizationId),
    queryFn: () => productConfigurationsService.list(organizationId),
  });

export const productsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.products(organizationId),
    queryFn: () => productsService.getProducts(organizationId),
  });

export const ingredientsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.ingredients(organizationId),
    queryFn: () => ingredientsService.getIngredients(organizationId),
  });

/**
 * The catalog as this device shows it, read only where it isn't known yet: an order is written by
 * the definitions by which the cashier took it, and without a request for them.
 */
export async function readOrderDefinitions(organizationId: string): Promise<OrderDefinitions> {
  const [promotions, configurations, products, ingredients] = await Promise.all([
    queryClient.ensureQueryData(promotionsQuery(organizationId)),
    queryClient.ensureQueryData(configurationsQuery(organizationId)),
    queryClient.ensureQueryData(productsQuery(organizationId)),
    queryClient.ensureQueryData(ingredientsQuery(organizationId)),
  ]);
  return { choices: [...promotions, ...configurations], products, ingredients };
}

/** As much of it as the device has at hand. */
export function cachedOrderDefinitions(organizationId: string): OrderDefinitions {
  return {
    choices: [promotionsQuery, configurationsQuery].flatMap(
      (query) => queryClient.getQueryData(query(organizationId).queryKey) ?? [],
    ),
    products: queryClient.getQueryData(productsQuery(organizationId).queryKey) ?? [],
    ingredients: queryClient.getQueryData(ingredientsQuery(organizationId).queryKey) ?? [],
  };
}
