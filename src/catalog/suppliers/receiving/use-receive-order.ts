import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../../data/query-keys';
import { isDuplicate } from '../../../platform/failures';
import { useOrganizationQuery } from '../../../session/use-organization-query';
import { useCatalogWrite } from '../../use-catalog-write';
import type { OrderInformation } from '../invoice-files/imported-invoice';
import type { CatalogKind } from './catalog-kind';
import { deliveriesService } from './deliveries-service';

const orderExistsQuery =
  (order: OrderInformation, catalog: CatalogKind) => (organizationId: string) =>
    queryOptions({
      queryKey: queryKeys.orderExists(order, catalog, organizationId),
      queryFn: () => deliveriesService.orderExists(order, catalog, organizationId),
      // Another device may be accepting the same order.
      staleTime: 0,
      gcTime: 0,
    });

/** Whether an order was accepted before; undecided until the answer is there. */
export function useDuplicateOrder(order: OrderInformation | undefined, catalog: CatalogKind) {
  const { data, isFetching } = useOrganizationQuery(
    orderExistsQuery(order ?? { orderId: '', providerName: '' }, catalog),
    { enabled: order !== undefined },
  );
  return { isDuplicateOrder: data === true, isUndecided: data === undefined && isFetching };
}

export function useReceiveOrder(catalog: CatalogKind) {
  const failed =
    catalog === 'products'
      ? 'ProductsXML.errorSavingProducts'
      : 'ProductsXML.errorSavingIngredients';
  return useCatalogWrite({
    write: deliveriesService.receive,
    refreshes: [
      queryKeys[catalog],
      queryKeys.acceptedOrdersHistoryAll,
      queryKeys.providerOrders,
      queryKeys.orderExistsAll,
    ],
    failed,
    explain: (error) =>
      isDuplicate(error)
        ? { title: failed, description: 'ProductsXML.orderAlreadyAccepted' }
        : undefined,
  });
}
