import { queryOptions, useQuery } from '@tanstack/react-query';
import { queryKeys } from '../cache/query-keys';
import { simpleUsersService } from '../session/simple-users-service';
import { membersService } from './members-service';

const fastSwitchMembersQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.organizationMembersFastSwitch(organizationId, true),
    queryFn: () => membersService.listOrganizationMembersPublic(organizationId),
    staleTime: 60_000,
  });

const simpleUsersQuery = (organizationId: string, scope: 'active' | 'all') =>
  queryOptions({
    queryKey: queryKeys.simpleUsers(organizationId, scope, true),
    queryFn: () => simpleUsersService.listSimpleUsers(organizationId, scope === 'all', true),
    // Whoever was given a PIN a moment ago wants to start working.
    staleTime: 0,
  });

export const useFastSwitchMembers = (organizationId: string | undefined) =>
  useQuery({ ...fastSwitchMembersQuery(organizationId ?? ''), enabled: Boolean(organizationId) });

/** The PIN users; "all" takes the deactivated ones in. */
export const useSimpleUsers = (organizationId: string | undefined, scope: 'active' | 'all') =>
  useQuery({ ...simpleUsersQuery(organizationId ?? '', scope), enabled: Boolean(organizationId) });
