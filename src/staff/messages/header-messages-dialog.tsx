import { TriangleAlert } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { cn } from '../../ui/cn';
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '../../ui/dialog';
import { type HeaderMessage, headerMessageKey } from './header-message';
import { messageTone } from './message-tone';

type HeaderMessagesDialogProps = {
  onClose: () => void;
  messages: readonly HeaderMessage[];
};

export function HeaderMessagesDialog({ onClose, messages }: HeaderMessagesDialogProps) {
  const translator = useTranslator();
  const { formatDateTime } = useDateFormatter();
  const isAnyUrgent = messages.some(({ isUrgent }) => isUrgent);
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-2xl" aria-describedby={undefined}>
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2 pr-10">
            <TriangleAlert
              aria-hidden
              className={cn('size-5', isAnyUrgent ? 'text-destructive' : 'text-warning')}
            />
            {translator(isAnyUrgent ? 'Messages.urgentMessage' : 'Messages.message')}
          </DialogTitle>
        </DialogHeader>
        {messages.map((message) => (
          <div key={headerMessageKey(message)} className="grid gap-1">
            <p
              className={cn(
                'whitespace-pre-line rounded-lg border p-4',
                messageTone(message.isUrgent),
              )}
            >
              {message.messageText}
            </p>
            <p className="text-muted-foreground text-xs">
              {translator('Messages.expiresAt')}: {formatDateTime(message.expiresAt)}
            </p>
          </div>
        ))}
      </DialogContent>
    </Dialog>
  );
}
