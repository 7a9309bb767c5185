import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { useAuthStore } from '../../session/auth-store';
import { canHaveOverrides } from '../../session/permissions';
import { RecordTable } from '../../ui/record-table';
import { Status } from '../../ui/status';
import type { OrganizationMember } from '../members-service';
import { OverrideCountBadge } from '../permissions/override-count-badge';
import { RoleStatus } from '../roles/role-status';
import { MemberActions } from './member-actions';

type MembersTableProps = {
  members: OrganizationMember[];
  onCustomizePermissions: (member: OrganizationMember) => void;
};

export function MembersTable({ members, onCustomizePermissions }: MembersTableProps) {
  const translator = useTranslator();
  const { formatShortDate } = useDateFormatter();
  const userId = useAuthStore((state) => state.user?.id);

  const actionsOf = (member: OrganizationMember) =>
    member.userId === userId ? (
      <Status>{translator('Settings.currentUser')}</Status>
    ) : (
      <MemberActions member={member} onCustomize={() => onCustomizePermissions(member)} />
    );
  const person = (member: OrganizationMember) => (
    <Person member={member} isYou={member.userId === userId} />
  );
  return (
    <RecordTable
      rows={members}
      getRowKey={({ id }) => id}
      tableFrom={840}
      columns={[
        { id: 'member', header: translator('Settings.member'), cell: person },
        {
          id: 'role',
          header: translator('Settings.role'),
          cell: (member) => <MemberRole member={member} />,
        },
        {
          id: 'joined',
          header: translator('Settings.joined'),
          cell: ({ joinedAt }) => formatShortDate(joinedAt),
        },
        {
          id: 'actions',
          header: translator('Global.actions'),
          align: 'right',
          cell: actionsOf,
        },
      ]}
      renderNarrow={(member) => (
        <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
          <div className="min-w-0 flex-1 basis-40">
            {person(member)}
            <p className="text-muted-foreground text-xs">
              {translator('Settings.joined')} {formatShortDate(member.joinedAt)}
            </p>
          </div>
          <MemberRole member={member} />
          <div className="has-[button]:w-full">{actionsOf(member)}</div>
        </div>
      )}
    />
  );
}

function Person({ member, isYou }: { member: OrganizationMember; isYou: boolean }) {
  const translator = useTranslator();
  const { profile } = member;
  return (
    <div className="min-w-0">
      <p className="break-words font-medium">
        {profile?.full_name || profile?.username || translator('Settings.unknownUser')}
        {isYou && ` ${translator('Settings.you')}`}
      </p>
      <p className="break-all text-muted-foreground text-xs">
        {profile?.username || translator('Global.unknown')}
      </p>
    </div>
  );
}

function MemberRole({ member: { role, permissionOverrides } }: { member: OrganizationMember }) {
  const translator = useTranslator();
  return (
    <span className="inline-flex flex-wrap gap-1">
      <RoleStatus role={role}>{translator(`Settings.${role}`)}</RoleStatus>
      {canHaveOverrides(role) && <OverrideCountBadge overrides={permissionOverrides} />}
    </span>
  );
}
