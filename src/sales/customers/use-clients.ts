import { keepPreviousData, queryOptions, useInfiniteQuery } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useShownRead } from '../../data/use-shown-read';
import { useOrganizationContext } from '../../session/organization-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import type { Client } from './client';
import { clientsService } from './clients-service';

const PAGE_SIZE = 40;
const noClients: Client[] = [];

export const clientsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.clients(organizationId),
    queryFn: () => clientsService.getClients(organizationId),
    staleTime: 5 * 60_000,
  });

/** Every saved customer. */
export function useClients() {
  const { data, isLoading, error } = useOrganizationQuery(clientsQuery);
  return { clients: data ?? noClients, isLoading, error };
}

/** The customers that a search finds, page by page as somebody scrolls. */
export function useClientsList(search = '') {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const list = useInfiniteQuery({
    queryKey: queryKeys.clientsList(organizationId ?? '', search),
    queryFn: ({ pageParam }) =>
      clientsService.getClientsPage(organizationId ?? '', {
        page: pageParam,
        search,
        pageSize: PAGE_SIZE,
      }),
    initialPageParam: 1,
    getNextPageParam: (last, pages) => {
      const loaded = pages.reduce((sum, { clients }) => sum + clients.length, 0);
      return last.clients.length === 0 || loaded >= last.total ? undefined : pages.length + 1;
    },
    enabled: organizationId !== undefined,
    placeholderData: keepPreviousData,
  });
  const { data, ...query } = useShownRead(list);
  return {
    ...query,
    clients: data?.pages.flatMap(({ clients }) => clients) ?? noClients,
    total: data?.pages.at(-1)?.total ?? 0,
  };
}
