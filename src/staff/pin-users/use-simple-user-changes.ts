import { queryKeys } from '../../data/query-keys';
import type { SimpleUserRole } from '../../session/permissions';
import { simpleUsersService } from '../../session/simple-users-service';
import { type OverridesChange, withStoredOverrides } from '../permissions/overrides-service';
import { useStaffChange } from '../use-staff-change';

/** Every list of PIN users, those of the operator switch and the register too. */
const PIN_USERS = [queryKeys.simpleUsersRoot];

export const useCreateSimpleUser = () =>
  useStaffChange(
    (values: { id: string; username: string; pin: string }, organizationId) =>
      simpleUsersService.createSimpleUser({ ...values, organizationId }),
    PIN_USERS,
  );

export const useUpdateSimpleUserRole = () =>
  useStaffChange(
    ({ id, role }: { id: string; role: SimpleUserRole }, organizationId) =>
      simpleUsersService.updateSimpleUserRole(id, role, organizationId),
    PIN_USERS,
  );

export const useRenameSimpleUser = () =>
  useStaffChange(
    ({ id, username }: { id: string; username: string }, organizationId) =>
      simpleUsersService.updateSimpleUserUsername(id, username, organizationId),
    PIN_USERS,
  );

export const useResetPin = () =>
  useStaffChange(
    ({ id, pin }: { id: string; pin: string }) => simpleUsersService.resetPIN(id, pin),
    PIN_USERS,
  );

export const useActivateSimpleUser = () =>
  useStaffChange(
    ({ id, isActive }: { id: string; isActive: boolean }) =>
      isActive
        ? simpleUsersService.activateSimpleUser(id)
        : simpleUsersService.deactivateSimpleUser(id),
    PIN_USERS,
  );

export const useUpdateSimpleUserPermissions = () =>
  useStaffChange(
    async ({ role, ...change }: OverridesChange & { role: SimpleUserRole }, organizationId) =>
      simpleUsersService.updateSimpleUserPermissionOverrides(
        change.id,
        role,
        await withStoredOverrides('simple_users', change),
        organizationId,
      ),
    PIN_USERS,
  );
