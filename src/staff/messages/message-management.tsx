import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useAuthStore } from '../../session/auth-store';
import { isSimpleUserOperator } from '../../session/operator';
import { usePermissions } from '../../session/use-permissions';
import { Button } from '../../ui/button';
import { OfficePage } from '../../ui/office-page';
import { PageLoading } from '../../ui/page-loading';
import { Panel } from '../../ui/panel';
import { ReadFailure } from '../../ui/read-failure';
import { RestrictedAccess } from '../../ui/restricted-access';
import { StateMessage } from '../../ui/state-message';
import { MessageDialog } from './message-dialog';
import { MessagesTable } from './messages-table';
import type { OrganizationMessage } from './organization-message';
import { useOrganizationMessages } from './use-organization-messages';

/** Where managers write what everybody reads in the header. */
export function MessageManagement() {
  const translator = useTranslator();
  const isPinUser = useAuthStore((state) => isSimpleUserOperator(state.activeOperator));
  const { isAdminOrManager } = usePermissions();
  const [edited, setEdited] = useState<OrganizationMessage | 'new' | null>(null);

  if (isPinUser || !isAdminOrManager()) return <RestrictedAccess />;
  return (
    <OfficePage
      title={translator('Messages.title')}
      description={translator('Messages.description')}
      actions={
        <Button onClick={() => setEdited('new')}>
          <Plus />
          {translator('Messages.createMessage')}
        </Button>
      }
    >
      <Panel flush>
        <MessageList onCreate={() => setEdited('new')} onEdit={setEdited} />
      </Panel>
      {edited && (
        <MessageDialog
          message={edited === 'new' ? undefined : edited}
          onClose={() => setEdited(null)}
        />
      )}
    </OfficePage>
  );
}

type MessageListProps = { onCreate: () => void; onEdit: (message: OrganizationMessage) => void };

function MessageList({ onCreate, onEdit }: MessageListProps) {
  const translator = useTranslator();
  const { data: messages, isPending, refetch } = useOrganizationMessages();
  if (isPending) return <PageLoading />;
  if (!messages) return <ReadFailure onRetry={refetch} />;
  if (messages.length === 0) {
    return (
      <StateMessage title={translator('Messages.noMessages')}>
        <Button variant="outline" onClick={onCreate}>
          <Plus />
          {translator('Messages.createMessage')}
        </Button>
      </StateMessage>
    );
  }
  return <MessagesTable messages={messages} onEdit={onEdit} />;
}
