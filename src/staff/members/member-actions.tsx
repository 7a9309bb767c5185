import { EllipsisVertical } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { errorCode } from '../../platform/failures';
import { type AppRole, canHaveOverrides } from '../../session/permissions';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { notify } from '../../ui/notify';
import { BiometricEnrollmentDialog } from '../faces/biometric-enrollment-dialog';
import type { OrganizationMember } from '../members-service';
import { RoleSelect } from '../roles/role-select';
import { organizationRoles, roleLabelKey } from '../roles/roles';
import { useRemoveMember, useUpdateMemberRole } from './use-member-changes';

type MemberActionsProps = { member: OrganizationMember; onCustomize: () => void };

/** The database keeps one, whatever managers do. */
const isLastAdmin = (error: Error) => errorCode(error) === 'PT409';

/** What can be done with another member. */
export function MemberActions({ member, onCustomize }: MemberActionsProps) {
  const translator = useTranslator();
  const { id, role, profile, permissionOverrides } = member;
  const name = profile?.full_name || translator('Settings.unknownUser');
  const [isEnrolling, setIsEnrolling] = useState(false);
  const [isRemoving, setIsRemoving] = useState(false);
  const updateRole = useUpdateMemberRole();
  const remove = useRemoveMember();

  const fail = (error: Error, text: TranslationKey) =>
    notify.error(translator('Settings.error'), {
      description: translator(isLastAdmin(error) ? 'Settings.lastAdmin' : text),
    });

  const changeRole = (newRole: AppRole) =>
    updateRole.mutate(
      { id, role: newRole },
      {
        onSuccess: () =>
          notify.success(translator('Settings.roleUpdated'), {
            description: translator('Settings.theRoleHasBeenUpdated', {
              user: name,
              role: translator(roleLabelKey(newRole)),
            }),
          }),
        onError: (error) => fail(error, 'Settings.errorUpdatingRole'),
      },
    );

  const removeMember = () =>
    remove.mutate(id, {
      onSuccess: () =>
        notify.success(translator('Settings.memberRemoved'), {
          description: translator('Settings.memberRemovedMessage', { member: name }),
        }),
      onError: (error) => fail(error, 'Settings.failureToRemoveMember'),
      onSettled: () => setIsRemoving(false),
    });

  return (
    <div className="inline-flex flex-wrap items-center gap-2">
      <RoleSelect
        label={`${translator('Settings.role')}: ${name}`}
        name={name}
        role={role}
        roles={organizationRoles}
        overrides={permissionOverrides}
        isSaving={updateRole.isPending}
        onChange={changeRole}
      />
      {canHaveOverrides(role) && (
        <Button variant="outline" onClick={onCustomize}>
          {translator('Permissions.customize')}
        </Button>
      )}
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="ghost" size="icon" aria-label={translator('Global.actions')}>
            <EllipsisVertical />
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          <DropdownMenuItem onSelect={() => setIsEnrolling(true)}>
            {translator('Settings.registerBiometrics')}
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem className="text-destructive" onSelect={() => setIsRemoving(true)}>
            {translator('Settings.removeMember')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      {isEnrolling && (
        <BiometricEnrollmentDialog
          person={{ kind: 'member', id: member.userId }}
          name={profile?.full_name || profile?.username || ''}
          hasAcceptedTerms={member.hasAcceptedBiometricTerms}
          onClose={() => setIsEnrolling(false)}
        />
      )}
      <ConfirmDialog
        open={isRemoving}
        onOpenChange={setIsRemoving}
        title={translator('Settings.removeMember')}
        description={
          <>
            {[
              translator('Settings.removeMemberDesc1'),
              profile?.full_name || translator('Settings.thisMember'),
              translator('Settings.removeMemberDesc2') + translator('Settings.removeMemberDesc3'),
            ].join(' ')}
            <span className="mt-2 block">{translator('Settings.removeMemberTablets')}</span>
          </>
        }
        confirmVariant="destructive"
        confirmLabel={translator(remove.isPending ? 'Settings.removing' : 'Settings.removeMember')}
        cancelLabel={translator('Global.cancel')}
        isConfirming={remove.isPending}
        onConfirm={removeMember}
      />
    </div>
  );
}
