import { queryOptions, useQuery } from '@tanstack/react-query';
import { queryKeys } from '../data/query-keys';
import { membersService } from './members-service';

const fastSwitchMembersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.organizationMembersFastSwitch(organizationId, true),
    queryFn: () => membersService.listOrganizationMembersPublic(organizationId),
    staleTime: 60_000,
  });

/** The members as tiles to choose from. */
export const useFastSwitchMembers = (organizationId: string | undefined) =>
  useQuery({ ...fastSwitchMembersQuery(organizationId ?? ''), enabled: Boolean(organizationId) });
