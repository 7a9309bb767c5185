import { queryOptions, useQuery } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { useAuthStore } from '../session/auth-store';
import { unlessShutOut } from '../session/member-access';
import { simpleUsersService } from '../session/simple-users-service';

const simpleUsersQuery = (organizationId: string, scope: 'active' | 'all') =>
  queryOptions({
    queryKey: queryKeys.simpleUsers(organizationId, scope, true),
    queryFn: () =>
      unlessShutOut(simpleUsersService.listSimpleUsers(organizationId, scope === 'all', true)),
  });

/**
 * The PIN users; "all" takes the deactivated ones in. Without a sign-in, those that the device knows.
 */
export function useSimpleUsers(
  organizationId: string | undefined,
  scope: 'active' | 'all',
  // Whoever was given a PIN a moment ago wants to start working.
  staleTime = 0,
) {
  const isSignedIn = useAuthStore((state) => state.user !== null);
  return useQuery({
    ...simpleUsersQuery(organizationId ?? '', scope),
    enabled: isSignedIn && Boolean(organizationId),
    staleTime,
  });
}
