import type { OrganizationMember } from '../members-service';
import { PersonPermissions } from '../permissions/person-permissions';
import { useUpdateMemberPermissions } from './use-member-changes';

type MemberPermissionsProps = { member: OrganizationMember; onClose: () => void };

export function MemberPermissions({ member, onClose }: MemberPermissionsProps) {
  const { id, role, profile, permissionOverrides } = member;
  const name = profile?.full_name || profile?.username || '';
  return (
    <PersonPermissions
      person={{ id, name, role, overrides: permissionOverrides }}
      update={useUpdateMemberPermissions()}
      onClose={onClose}
    />
  );
}
