import { useEffect } from 'react';
import { modifierCategoriesQuery, productModifiersQuery } from '../../catalog/catalog-queries';
import {
  configurationsQuery,
  ingredientsQuery,
  productsQuery,
  promotionsQuery,
} from '../../catalog/order-definitions';
import { queryClient } from '../../data/query-client';
import { afterPaint } from '../../platform/after-paint';
import { clientsQuery } from '../../sales/customers/use-clients';
import { paymentMethodsQuery } from '../../tabs/payments/use-payment-methods';

/**
 * Reads what a tab, an order and a payment need while the register opens: the connection may be gone when
 * the first guest wants something.
 */
export function useCatalogAtHand(organizationId: string | undefined) {
  useEffect(() => {
    if (!organizationId) return;
    afterPaint(() => {
      void queryClient.prefetchQuery(productsQuery(organizationId));
      void queryClient.prefetchQuery(promotionsQuery(organizationId));
      void queryClient.prefetchQuery(configurationsQuery(organizationId));
      void queryClient.prefetchQuery(ingredientsQuery(organizationId));
      void queryClient.prefetchQuery(productModifiersQuery(organizationId));
      void queryClient.prefetchQuery(modifierCategoriesQuery(organizationId));
      void queryClient.prefetchQuery(paymentMethodsQuery(organizationId));
      void queryClient.prefetchQuery(clientsQuery(organizationId));
    });
  }, [organizationId]);
}
