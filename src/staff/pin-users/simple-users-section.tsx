import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useShownRead } from '../../data/use-shown-read';
import { useTranslator } from '../../i18n/language-context';
import type { SimpleUser } from '../../session/operator';
import { useOrganizationContext } from '../../session/organization-context';
import { Button } from '../../ui/button';
import { PageLoading } from '../../ui/page-loading';
import { Panel } from '../../ui/panel';
import { ReadFailure } from '../../ui/read-failure';
import { RecordTable } from '../../ui/record-table';
import { StateMessage } from '../../ui/state-message';
import { Status } from '../../ui/status';
import { OverrideCountBadge } from '../permissions/override-count-badge';
import { RoleStatus } from '../roles/role-status';
import { roleLabelKey } from '../roles/roles';
import { useSimpleUsers } from '../use-simple-users';
import { CreateSimpleUserDialog } from './create-simple-user-dialog';
import { SimpleUserActions } from './simple-user-actions';
import { SimpleUserDialog, type SimpleUserTask } from './simple-user-task';

/** The people who work under a member's sign-in, with a PIN of their own. */
export function SimpleUsersSection() {
  const translator = useTranslator();
  const [isCreating, setIsCreating] = useState(false);
  return (
    <Panel
      flush
      title={translator('SimpleUsers.sectionTitle')}
      description={translator('SimpleUsers.sectionDesc')}
      actions={
        <Button variant="outline" onClick={() => setIsCreating(true)}>
          <Plus />
          {translator('SimpleUsers.add')}
        </Button>
      }
    >
      <SimpleUserList />
      {isCreating && <CreateSimpleUserDialog onClose={() => setIsCreating(false)} />}
    </Panel>
  );
}

function SimpleUserList() {
  const translator = useTranslator();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { data: users, isPending, refetch } = useShownRead(useSimpleUsers(organizationId, 'all'));
  const [open, setOpen] = useState<{ task: SimpleUserTask; userId: string } | null>(null);
  const openedUser = users?.find(({ id }) => id === open?.userId);

  if (isPending) return <PageLoading />;
  if (!users) return <ReadFailure title={translator('SimpleUsers.loadError')} onRetry={refetch} />;
  if (users.length === 0) return <StateMessage title={translator('SimpleUsers.empty')} />;

  const actions = (user: SimpleUser) => (
    <SimpleUserActions user={user} onOpen={(task) => setOpen({ task, userId: user.id })} />
  );
  return (
    <>
      <RecordTable
        rows={users}
        getRowKey={({ id }) => id}
        tableFrom={820}
        columns={[
          {
            id: 'name',
            header: translator('SimpleUsers.username'),
            cell: ({ username }) => <span className="break-words font-medium">{username}</span>,
          },
          {
            id: 'role',
            header: translator('SimpleUsers.role'),
            cell: (user) => <SimpleUserRoleCell user={user} />,
          },
          {
            id: 'status',
            header: translator('SimpleUsers.status'),
            cell: (user) => <SimpleUserStatus user={user} />,
          },
          {
            id: 'actions',
            header: translator('SimpleUsers.actions'),
            align: 'right',
            cell: actions,
          },
        ]}
        renderNarrow={(user) => (
          <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
            <span className="min-w-0 flex-1 basis-24 break-words font-medium text-base">
              {user.username}
            </span>
            <span className="inline-flex flex-wrap gap-1">
              <SimpleUserRoleCell user={user} />
              <SimpleUserStatus user={user} />
            </span>
            {/* Below all names, not only below the longest. */}
            <div className="w-full">{actions(user)}</div>
          </div>
        )}
      />
      {open && openedUser && (
        <SimpleUserDialog task={open.task} user={openedUser} onClose={() => setOpen(null)} />
      )}
    </>
  );
}

function SimpleUserRoleCell({ user: { role, permission_overrides } }: { user: SimpleUser }) {
  const translator = useTranslator();
  return (
    <span className="inline-flex flex-wrap gap-1">
      <RoleStatus role={role}>{translator(roleLabelKey(role))}</RoleStatus>
      <OverrideCountBadge overrides={permission_overrides} />
    </span>
  );
}

function SimpleUserStatus({ user: { is_active } }: { user: SimpleUser }) {
  const translator = useTranslator();
  return (
    <Status tone={is_active ? 'success' : 'neutral'}>
      {translator(is_active ? 'SimpleUsers.active' : 'SimpleUsers.inactive')}
    </Status>
  );
}
