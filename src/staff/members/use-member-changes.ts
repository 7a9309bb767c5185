import { queryKeys } from '../../data/query-keys';
import { useAuthStore } from '../../session/auth-store';
import type { AppRole } from '../../session/permissions';
import { membersService } from '../members-service';
import { type OverridesChange, withStoredOverrides } from '../permissions/overrides-service';
import { useStaffChange } from '../use-staff-change';
import { createOrReactivateMember, type MemberFormValues } from './create-member';

/** The lists here and the tiles of the operator switch. */
const MEMBERS = [queryKeys.organizationMembersAll];

export const useCreateMember = () =>
  useStaffChange(
    async (values: MemberFormValues, organizationId) => {
      const user = useAuthStore.getState().user;
      if (!user) throw new Error('User not authenticated');
      return createOrReactivateMember(organizationId, user.id, values);
    },
    MEMBERS,
    'Error creating/reactivating member:',
  );

export const useUpdateMemberRole = () =>
  useStaffChange(
    ({ id, role }: { id: string; role: AppRole }) => membersService.updateMemberRole(id, role),
    MEMBERS,
  );

/** Their access ends at once. Their faces follow, see `former-member-faces.ts`. */
export const useRemoveMember = () =>
  useStaffChange(
    (id: string) => membersService.removeMember(id),
    MEMBERS,
    'Error removing member:',
  );

export const useUpdateMemberPermissions = () =>
  useStaffChange(
    async ({ role, ...change }: OverridesChange & { role: AppRole }) =>
      membersService.updateMemberPermissionOverrides(
        change.id,
        role,
        await withStoredOverrides('organization_memberships', change),
      ),
    MEMBERS,
  );
