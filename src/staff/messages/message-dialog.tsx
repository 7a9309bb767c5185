import { format } from 'date-fns';
import { useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { useAuthStore } from '../../session/auth-store';
import { useOrganization } from '../../session/use-organization';
import { Alert, AlertDescription } from '../../ui/alert';
import { Button } from '../../ui/button';
import { DateTimePicker } from '../../ui/date-time-picker';
import { DATE_TIME_PATTERN } from '../../ui/date-time-value';
import { FormDialog } from '../../ui/form-dialog';
import { Label } from '../../ui/label';
import { SwitchRow } from '../../ui/switch-row';
import { Textarea } from '../../ui/textarea';
import type { OrganizationMessage } from './organization-message';
import { type MessageContent, organizationMessagesService } from './organization-messages-service';
import { useMessageChange } from './use-organization-messages';

const MAX_LENGTH = 200;

type MessageDialogProps = {
  /** Missing for a new one. */
  message?: OrganizationMessage;
  onClose: () => void;
};

export function MessageDialog({ message, onClose }: MessageDialogProps) {
  const translator = useTranslator();
  const [form, setForm] = useState({
    messageText: message?.messageText ?? '',
    expiresAt: message ? format(message.expiresAt, DATE_TIME_PATTERN) : '',
    isActive: message?.isActive ?? true,
    isUrgent: message?.isUrgent ?? false,
  });
  const { mutate, isPending, error } = useSaveMessage(message);
  const change = (changes: Partial<typeof form>) => setForm({ ...form, ...changes });
  const isComplete = form.messageText.trim() !== '' && form.expiresAt !== '';

  const submit = () => {
    if (!isComplete || isPending) return;
    const content = {
      ...form,
      messageText: form.messageText.trim(),
      expiresAt: new Date(form.expiresAt),
    };
    mutate(content, { onSuccess: onClose });
  };
  const saveLabel = () => {
    if (message) return translator(isPending ? 'Global.updating' : 'Messages.update');
    return translator(isPending ? 'Messages.creating' : 'Messages.create');
  };
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator(message ? 'Messages.editMessage' : 'Messages.createMessage')}
      description={translator(
        message ? 'Messages.editMessageDescription' : 'Messages.createMessageDescription',
      )}
      onSubmit={submit}
      footer={
        <>
          <Button type="button" variant="outline" onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={isPending || (!message && !isComplete)}>
            {saveLabel()}
          </Button>
        </>
      }
    >
      <div className="grid gap-2">
        <div className="flex justify-between">
          <Label htmlFor="message-text">{translator('Messages.messageText')}</Label>
          <span className="text-muted-foreground text-xs">
            {form.messageText.length}/{MAX_LENGTH}
          </span>
        </div>
        <Textarea
          id="message-text"
          rows={3}
          placeholder={translator('Messages.messageTextPlaceholder')}
          value={form.messageText}
          onChange={({ target }) => {
            // Half a pasted notice may say the opposite of the whole.
            if (target.value.length <= MAX_LENGTH) change({ messageText: target.value });
          }}
        />
      </div>
      <DateTimePicker
        label={translator('Messages.expiresAt')}
        value={form.expiresAt}
        onChange={(expiresAt) => change({ expiresAt })}
      />
      {!form.expiresAt && (
        <p className="text-muted-foreground text-sm">{translator('Messages.chooseExpiry')}</p>
      )}
      <SwitchRow
        id="message-active"
        label={translator('Messages.isActive')}
        note={translator('Messages.isActiveTooltip')}
        checked={form.isActive}
        onCheckedChange={(isActive) => change({ isActive })}
      />
      <SwitchRow
        id="message-urgent"
        label={translator('Messages.urgent')}
        note={translator('Messages.urgentTooltip')}
        checked={form.isUrgent}
        onCheckedChange={(isUrgent) => change({ isUrgent })}
      />
      {error && (
        <Alert variant="destructive">
          <AlertDescription>
            {describeFailure(error, translator) ?? translator('Errors.unexpectedError')}
          </AlertDescription>
        </Alert>
      )}
    </FormDialog>
  );
}

function useSaveMessage(message: OrganizationMessage | undefined) {
  const { currentOrganization } = useOrganization();
  const userId = useAuthStore((state) => state.user?.id);
  const [newId] = useState(generateUuid);
  return useMessageChange(message ? 'update' : 'create', async (content: MessageContent) => {
    if (message) return organizationMessagesService.updateMessage(message, content);
    if (!currentOrganization || !userId) throw new Error('No organization selected');
    return organizationMessagesService.createMessage({
      ...content,
      id: newId,
      organizationId: currentOrganization.id,
      createdBy: userId,
    });
  });
}
