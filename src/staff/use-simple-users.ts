import { queryOptions, useQuery } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { simpleUsersService } from '../session/simple-users-service';

const simpleUsersQuery = (organizationId: string, scope: 'active' | 'all') =>
  queryOptions({
    queryKey: queryKeys.simpleUsers(organizationId, scope, true),
    queryFn: () => simpleUsersService.listSimpleUsers(organizationId, scope === 'all', true),
  });

/** The PIN users; "all" takes the deactivated ones in. */
export const useSimpleUsers = (
  organizationId: string | undefined,
  scope: 'active' | 'all',
  // Whoever was given a PIN a moment ago wants to start working.
  staleTime = 0,
) =>
  useQuery({
    ...simpleUsersQuery(organizationId ?? '', scope),
    enabled: Boolean(organizationId),
    staleTime,
  });
