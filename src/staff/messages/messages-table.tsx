/*
 * Lists an organization's messages for the people who manage them, as a table or, where space is
 * narrow, as cards built from the same pieces for expiry, status and menu. Rows come in as props
 * and editing is handed up through onEdit, while toggling and deleting go through
 * useMessageChange, which has the list read again after a success. Each row's menu owns its
 * mutations and its delete dialog, so work on one row does not mark another as pending.
 */
import { Clock, EllipsisVertical } from 'lucide-react';
import { useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { notify } from '../../ui/notify';
import { RecordTable } from '../../ui/record-table';
import { Status } from '../../ui/status';
import { isExpired, type OrganizationMessage } from './organization-message';
import { organizationMessagesService } from './organization-messages-service';
import { useMessageChange } from './use-organization-messages';

type MessagesTableProps = {
  messages: OrganizationMessage[];
  onEdit: (message: OrganizationMessage) => void;
};

export function MessagesTable({ messages, onEdit }: MessagesTableProps) {
  const translator = useTranslator();
  const { formatShortDate } = useDateFormatter();
  return (
    <RecordTable
      tableFrom={980}
      rows={messages}
      getRowKey={({ id }) => id}
      columns={[
        {
          id: 'message',
          header: translator('Messages.message'),
          // Cut to one line here; the title attribute keeps the full text within reach. The narrow
          // layout wraps the text instead.
          cell: ({ messageText }) => (
            <p className="max-w-md truncate" title={messageText}>
              {messageText}
            </p>
          ),
        },
        {
          id: 'expires',
          header: translator('Messages.expiresAt'),
          cell: (message) => <Expiry message={message} />,
        },
        {
          id: 'status',
          header: translator('Messages.status'),
          cell: (message) => <MessageStatus message={message} />,
        },
        {
          id: 'created',
          header: translator('Messages.createdAt'),
          cell: ({ createdAt }) => formatShortDate(createdAt),
        },
        {
          id: 'menu',
          header: <span className="sr-only">{translator('Navigation.menu')}</span>,
          align: 'right',
          cell: (message) => <MessageMenu message={message} onEdit={() => onEdit(message)} />,
        },
      ]}
      renderNarrow={(message) => (
        <div className="flex items-start gap-2">
          <div className="grid min-w-0 grow gap-1">
            <p className="break-words font-medium text-base">{message.messageText}</p>
            <div className="flex flex-wrap items-center justify-between gap-2">
              <Expiry message={message} />
              <MessageStatus message={message} />
            </div>
          </div>
          <MessageMenu message={message} onEdit={() => onEdit(message)} />
        </div>
      )}
    />
  );
}

/**
 * The time is muted once it has passed. isExpired compares with the clock at render, so a message
 * that runs out while the table is open changes its look at the next render, not at that moment.
 */
function Expiry({ message }: { message: OrganizationMessage }) {
  const { formatDateTime } = useDateFormatter();
  return (
    <span
      className={cn(
        'inline-flex items-center gap-1.5 whitespace-nowrap',
        isExpired(message) && 'text-muted-foreground',
      )}
    >
      <Clock aria-hidden className="size-4" />
      {formatDateTime(message.expiresAt)}
    </span>
  );
}

function MessageStatus({ message }: { message: OrganizationMessage }) {
  const translator = useTranslator();
  // The active flag alone is not enough: a message with isActive true that expired an hour ago
  // reads as inactive, just as the header query leaves it out. The urgent badge does not depend on
  // this and stays on expired messages too.
  const isShown = message.isActive && !isExpired(message);
  return (
    <span className="inline-flex gap-1">
      <Status tone={isShown ? 'success' : 'neutral'}>
        {translator(isShown ? 'Messages.active' : 'Messages.inactive')}
      </Status>
      {message.isUrgent && <Status tone="destructive">{translator('Messages.urgent')}</Status>}
    </span>
  );
}

/**
 * Offers edit, toggle and delete for one message. An expired message gets no toggle, because its
 * expiry would keep it hidden whatever the flag says; it has to be edited first.
 */
function MessageMenu({ message, onEdit }: { message: OrganizationMessage; onEdit: () => void }) {
  const translator = useTranslator();
  const { id, isActive } = message;
  // Sends the wanted value, not a request to flip. While the row still shows isActive true, a
  // second click sends false again and does not undo the first.
  const toggle = useMessageChange('toggle status', () =>
    organizationMessagesService.toggleMessageStatus(id, !isActive),
  );
  const remove = useMessageChange('delete', () => organizationMessagesService.deleteMessage(id));
  // The dialog's state and the dialog itself sit beside the menu, not inside its content, so the
  // question does not depend on the menu staying open.
  const [isAsking, setAsking] = useState(false);
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="ghost" size="icon" aria-label={translator('Navigation.menu')}>
            <EllipsisVertical />
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          <DropdownMenuItem onSelect={onEdit}>{translator('Messages.edit')}</DropdownMenuItem>
          {!isExpired(message) && (
            <DropdownMenuItem onSelect={() => toggle.mutate(undefined)}>
              {translator(isActive ? 'Messages.deactivate' : 'Messages.activate')}
            </DropdownMenuItem>
          )}
          <DropdownMenuItem className="text-destructive" onSelect={() => setAsking(true)}>
            {translator('Global.delete')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={translator('Messages.confirmDeleteTitle')}
        description={translator('Messages.confirmDelete')}
        confirmLabel={translator('Global.delete')}
        cancelLabel={translator('Global.cancel')}
        confirmVariant="destructive"
        isConfirming={remove.isPending}
        onConfirm={() =>
          remove.mutate(undefined, {
            // Runs in addition to the onError in useMessageChange, which only writes to the
            // console; this one tells the user.
            onError: (error) =>
              notify.error(translator('Errors.unexpectedError'), {
                description: describeFailure(error, translator),
              }),
            // Closes the dialog after failure as well as success. On success the hook first waits
            // for the list to be read again, so the button shows as confirming until then, and the
            // row may already have left the table together with this dialog.
            onSettled: () => setAsking(false),
          })
        }
      />
    </>
  );
}
