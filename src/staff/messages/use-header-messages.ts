/*
 * Gives the header its messages: those of the platform and those of the organization, read
 * together and sorted as one list. Automatic reads wait for an organization with an id and a slug,
 * then repeat every 30 minutes. A messages:changed event on the window triggers a read in between.
 */
import { queryOptions, useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { queryKeys } from '../../data/query-keys';
import { useOrganizationContext } from '../../session/organization-context';
import { sortHeaderMessages } from './header-message';
import { headerMessagesService } from './messages-service';

const REFRESH_MS = 30 * 60_000;

const headerMessagesQuery = (organizationId: string, slug: string) =>
  queryOptions({
    queryKey: queryKeys.headerMessages(organizationId, slug),
    queryFn: async () => {
      // Both are asked at once. If one fails, the whole read fails, and half a list does not
      // replace the last good one.
      const messages = await Promise.all([
        headerMessagesService.getPlatformMessages(slug),
        headerMessagesService.getOrganizationMessages(organizationId),
      ]);
      return sortHeaderMessages(messages.flat());
    },
    staleTime: 0,
    refetchInterval: REFRESH_MS,
  });

export function useHeaderMessages() {
  const { currentOrganization } = useOrganizationContext();
  const { id = '', slug = '' } = currentOrganization ?? {};
  const { data = [], refetch } = useQuery({
    ...headerMessagesQuery(id, slug),
    enabled: Boolean(id && slug),
  });

  // The page on which managers write them says so.
  useEffect(() => {
    const read = () => void refetch();
    window.addEventListener('messages:changed', read);
    return () => window.removeEventListener('messages:changed', read);
  }, [refetch]);

  return data;
}
