import { QueryCache, QueryClient } from '@tanstack/react-query';
import { isNetworkError, shouldRetryQuery } from '../platform/failures';
import { checkConnection } from '../platform/reachability';
import type { QueryName } from './query-keys';

/** Register data must outlive a long evening offline; see the persisted cache. */
export const CACHE_MAX_AGE_MS = 14 * 24 * 60 * 60 * 1000;

/**
 * What the register cannot open without. Everything else leaves the memory, and so the saved
 * copy, minutes after its screen closed: a month of sales is thousands of rows.
 */
export const REGISTER_DATA: QueryName[] = [
  'tabs',
  'organization',
  'organization-tables',
  'organization-rooms',
  'organization-members',
  'simpleUsers',
  'profile',
  'paymentMethods',
  'clients',
  'products',
  'productsForSales',
  'productModifiers',
  'productModifierCategories',
  'productCategories',
  'productCategoriesForSales',
  'productIngredientsCatalog',
  'promotions',
  'configurations',
  'ingredients',
  'ingredientCategories',
  'kitchenTickets',
  'cashDayOpenings',
  'companyRegime',
  'dollarValue',
];

export function createQueryClient(): QueryClient {
  const client = new QueryClient({
    queryCache: new QueryCache({
      onError: (error) => {
        // Held back meanwhile, a read that fails on a good connection would begin anew for good.
        if (isNetworkError(error)) void checkConnection();
      },
    }),
    defaultOptions: {
      queries: { retry: shouldRetryQuery, staleTime: 30_000, gcTime: 5 * 60_000 },
      // Without a connection a write fails at once, and its screen says so. Orders and payments wait
      // in a list of their own, see `src/outbox`.
      mutations: { networkMode: 'always' },
    },
  });
  for (const name of REGISTER_DATA) client.setQueryDefaults([name], { gcTime: CACHE_MAX_AGE_MS });
  return client;
}

/** The one cache of server data in the page. */
export const queryClient = createQueryClient();
