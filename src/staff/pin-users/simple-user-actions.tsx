import { EllipsisVertical } from 'lucide-react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { SimpleUser } from '../../session/operator';
import { SIMPLE_USER_ROLES, type SimpleUserRole } from '../../session/permissions';
import { Button } from '../../ui/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { notify } from '../../ui/notify';
import { RoleSelect } from '../roles/role-select';
import type { SimpleUserTask } from './simple-user-task';
import { useActivateSimpleUser, useUpdateSimpleUserRole } from './use-simple-user-changes';

type SimpleUserActionsProps = { user: SimpleUser; onOpen: (task: SimpleUserTask) => void };

const DURATION_MS = 5000;

export function SimpleUserActions({ user, onOpen }: SimpleUserActionsProps) {
  const translator = useTranslator();
  const { id, username, role, is_active } = user;
  const updateRole = useUpdateSimpleUserRole();

  const changeRole = (newRole: SimpleUserRole) =>
    updateRole.mutate(
      { id, role: newRole },
      {
        onSuccess: () =>
          notify.success(translator('SimpleUsers.roleUpdated'), {
            description: translator('SimpleUsers.roleUpdatedDescription', { username }),
            duration: DURATION_MS,
          }),
        onError: (error) =>
          notify.error(translator('SimpleUsers.roleUpdateError'), {
            description: describeFailure(error, translator),
            duration: DURATION_MS,
          }),
      },
    );
  return (
    <div className="inline-flex flex-wrap items-center gap-2">
      <RoleSelect
        label={translator('SimpleUsers.roleForUser', { username })}
        name={username}
        role={role}
        roles={SIMPLE_USER_ROLES}
        overrides={user.permission_overrides}
        isSaving={updateRole.isPending}
        onChange={changeRole}
      />
      {is_active && (
        <>
          <Button variant="outline" onClick={() => onOpen('permissions')}>
            {translator('Permissions.customize')}
          </Button>
          <Button variant="outline" onClick={() => onOpen('name')}>
            {translator('SimpleUsers.changeName')}
          </Button>
        </>
      )}
      <SimpleUserMenu user={user} onOpen={onOpen} />
    </div>
  );
}

function SimpleUserMenu({ user: { id, is_active }, onOpen }: SimpleUserActionsProps) {
  const translator = useTranslator();
  const { mutate: activate } = useActivateSimpleUser();

  const setActive = (isActive: boolean) =>
    activate(
      { id, isActive },
      {
        onSuccess: () =>
          notify.success(
            translator(isActive ? 'SimpleUsers.reactivated' : 'SimpleUsers.deactivated'),
          ),
        onError: (error) =>
          notify.error(
            translator(isActive ? 'SimpleUsers.reactivateError' : 'SimpleUsers.deactivateError'),
            { description: describeFailure(error, translator) },
          ),
      },
    );
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <Button variant="ghost" size="icon" aria-label={translator('SimpleUsers.actions')}>
          <EllipsisVertical />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuItem onSelect={() => onOpen('face')}>
          {translator('Settings.registerBiometrics')}
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        {is_active ? (
          <>
            <DropdownMenuItem onSelect={() => onOpen('pin')}>
              {translator('SimpleUsers.resetPin')}
            </DropdownMenuItem>
            <DropdownMenuItem className="text-destructive" onSelect={() => setActive(false)}>
              {translator('SimpleUsers.deactivate')}
            </DropdownMenuItem>
          </>
        ) : (
          <DropdownMenuItem className="text-success" onSelect={() => setActive(true)}>
            {translator('Global.activate')}
          </DropdownMenuItem>
        )}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
