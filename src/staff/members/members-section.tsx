import { UserPlus, Users } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { usePermissions } from '../../session/use-permissions';
import { Alert, AlertDescription } from '../../ui/alert';
import { Button } from '../../ui/button';
import { PageLoading } from '../../ui/page-loading';
import { Panel } from '../../ui/panel';
import { ReadFailure } from '../../ui/read-failure';
import { StateMessage } from '../../ui/state-message';
import { SimpleUsersSection } from '../pin-users/simple-users-section';
import { useOrganizationMembers } from '../use-organization-members';
import { CreateMemberDialog } from './create-member-dialog';
import { useFormerMemberFaces } from './former-member-faces';
import { MemberPermissions } from './member-permissions';
import { MembersTable } from './members-table';
import { RolePermissionsDialog } from './role-permissions-dialog';

/** Who works here, and what each of them may do. */
export function MembersSection() {
  const translator = useTranslator();
  const { isAdmin } = usePermissions();
  const [isCreating, setIsCreating] = useState(false);
  return (
    <div className="grid min-w-0 gap-4">
      <RemainingFaces />
      <Panel
        flush
        description={translator('Settings.organizationMembersDesc')}
        actions={
          <div className="flex flex-wrap gap-2">
            <RolePermissionsDialog />
            <Button onClick={() => setIsCreating(true)}>
              <UserPlus />
              {translator('User.createUser')}
            </Button>
          </div>
        }
      >
        <MemberList onCreate={() => setIsCreating(true)} />
      </Panel>
      {isAdmin() && <SimpleUsersSection />}
      {isCreating && <CreateMemberDialog onClose={() => setIsCreating(false)} />}
    </div>
  );
}

/** Of people who left, while the face service can't be reached. */
function RemainingFaces() {
  const translator = useTranslator();
  const { data: people = [] } = useFormerMemberFaces();
  if (people.length === 0) return null;
  const names = people.map(({ name }) => name || translator('Settings.unknownUser'));
  return (
    <Alert variant="destructive">
      <AlertDescription>
        {translator('Settings.formerMemberFacesNotDeleted', { members: names.join(', ') })}
      </AlertDescription>
    </Alert>
  );
}

function MemberList({ onCreate }: { onCreate: () => void }) {
  const translator = useTranslator();
  const { members, isLoading, error, refetch } = useOrganizationMembers();
  const [customizedId, setCustomizedId] = useState('');
  const customized = members.find(({ id }) => id === customizedId);

  if (isLoading) return <PageLoading />;
  if (error && members.length === 0) return <ReadFailure onRetry={refetch} />;
  if (members.length === 0) {
    return (
      <StateMessage
        icon={<Users />}
        title={translator('Settings.noMembersFound')}
        text={translator('Settings.startInvitingUsers')}
      >
        <Button onClick={onCreate}>{translator('User.CreateFirstUser')}</Button>
      </StateMessage>
    );
  }
  return (
    <>
      <MembersTable members={members} onCustomizePermissions={({ id }) => setCustomizedId(id)} />
      {customized && (
        <MemberPermissions
          key={customized.id}
          member={customized}
          onClose={() => setCustomizedId('')}
        />
      )}
    </>
  );
}
