import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../../data/query-keys';
import { isDuplicate } from '../../../platform/failures';
import { useOrganizationQuery } from '../../../session/use-organization-query';
import { useCatalogWrite } from '../../use-catalog-write';
import { acceptedOrdersService } from '../history/accepted-orders-service';
import type { CatalogKind } from './catalog-kind';

const orderExistsQuery = (orderId: string) => (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.orderExists(orderId, organizationId),
    queryFn: () => acceptedOrdersService.orderExists(orderId, organizationId),
    // Another device may be accepting the same order.
    staleTime: 0,
    gcTime: 0,
  });

/** Whether an order was accepted before; undecided until the answer is there. */
export function useDuplicateOrder(orderId: string | undefined) {
  const { data, isFetching } = useOrganizationQuery(orderExistsQuery(orderId ?? ''), {
    enabled: orderId !== undefined,
  });
  return { isDuplicateOrder: data === true, isUndecided: data === undefined && isFetching };
}

export function useReceiveOrder(catalog: CatalogKind, orderId = '') {
  const failed =
    catalog === 'products'
      ? 'ProductsXML.errorSavingProducts'
      : 'ProductsXML.errorSavingIngredients';
  return useCatalogWrite({
    write: acceptedOrdersService.receive,
    refreshes: [
      queryKeys[catalog],
      queryKeys.acceptedOrdersHistoryAll,
      queryKeys.providerOrders,
      (organizationId) => queryKeys.orderExists(orderId, organizationId),
    ],
    failed,
    explain: (error) =>
      isDuplicate(error)
        ? { title: failed, description: 'ProductsXML.orderAlreadyAccepted' }
        : undefined,
  });
}
