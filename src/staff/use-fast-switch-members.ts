import { queryOptions, useQuery } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { useAuthStore } from '../session/auth-store';
import { unlessShutOut } from '../session/member-access';
import { membersService } from './members-service';

const fastSwitchMembersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.organizationMembersFastSwitch(organizationId, true),
    queryFn: () => unlessShutOut(membersService.listOrganizationMembersPublic(organizationId)),
    staleTime: 60_000,
  });

/** The members as tiles to choose from; without a sign-in, those that the device knows. */
export function useFastSwitchMembers(organizationId: string | undefined) {
  const isSignedIn = useAuthStore((state) => state.user !== null);
  return useQuery({
    ...fastSwitchMembersQuery(organizationId ?? ''),
    enabled: isSignedIn && Boolean(organizationId),
  });
}
