import { queryOptions, useMutation, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { queryKeys } from '../../../data/query-keys';
import { errorMessage } from '../../../platform/failures';
import { useOrganizationContext } from '../../../session/organization-context';
import { useOrganizationQuery } from '../../../session/use-organization-query';
import { useCatalogWrite } from '../../use-catalog-write';
import type { CatalogKind } from '../receiving/catalog-kind';
import { type ProviderOrder, providerOrdersService } from './provider-orders-service';

const NONE: ProviderOrder[] = [];

const pendingOrdersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.providerOrders(organizationId),
    queryFn: () => providerOrdersService.listPending(organizationId),
  });

/** The invoices that arrived by e-mail, and have something for this catalog. The mailbox is asked each time somebody comes to look. */
export function usePendingProviderOrders(catalog: CatalogKind) {
  const queryClient = useQueryClient();
  const organization = useOrganizationContext().currentOrganization;
  const { data: orders = NONE, isLoading } = useOrganizationQuery(pendingOrdersQuery, {
    refetchOnMount: 'always',
  });
  const { mutate: sync, isPending: isSyncing } = useMutation({
    mutationFn: providerOrdersService.sync,
    onSuccess: (_, organizationId) =>
      queryClient.invalidateQueries({ queryKey: queryKeys.providerOrders(organizationId) }),
    // Nobody asked for it: the list shows what is known already.
    onError: (error) => console.warn('Supplier invoices were not fetched:', errorMessage(error)),
  });
  const asking = organization?.haciendaApiKey ? organization.id : undefined;
  useEffect(() => {
    if (asking) sync(asking);
  }, [asking, sync]);

  const pendingInvoices = orders.filter(({ receivedIn }) => receivedIn !== catalog);
  // What is there already need not wait for a service that may never answer.
  return { pendingInvoices, isLoading: pendingInvoices.length === 0 && (isLoading || isSyncing) };
}

export const useDismissProviderOrder = () =>
  useCatalogWrite({
    write: providerOrdersService.remove,
    refreshes: [queryKeys.providerOrders],
    done: { title: 'ProductsXML.orderDismissed' },
    explain: () => ({ title: 'ProductsXML.errorDismissingOrder' }),
  });
