import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { withFreshSession } from '../session/refresh-session';
import { useOrganizationQuery } from '../session/use-organization-query';
import { membersService, type OrganizationMember } from './members-service';

const NOBODY: OrganizationMember[] = [];

const membersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.organizationMembersSettings(organizationId),
    queryFn: () =>
      withFreshSession(() => membersService.listOrganizationMembersSettings(organizationId)),
    staleTime: 60_000,
  });

/** Who has an account in the current organization. */
export function useOrganizationMembers() {
  const { data: members = NOBODY, isLoading, error, refetch } = useOrganizationQuery(membersQuery);
  return { members, isLoading, error, refetch };
}
