import { TriangleAlert, X } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { lazyPart } from '../../ui/lazy-page';
import { SAME_PRESS_MS, useProcessingGuard } from '../../ui/use-processing-guard';
import { headerMessageKey } from './header-message';
import { messageTone } from './message-tone';
import { MovingText } from './moving-text';
import { useHeaderMessages } from './use-header-messages';

const HeaderMessagesDialog = lazyPart(
  'HeaderMessagesDialog',
  () => import('./header-messages-dialog'),
);

/** The most important notice on one line; pressed, it opens all of them. */
export function HeaderMessagesMarquee({ className }: { className?: string }) {
  const translator = useTranslator();
  const messages = useHeaderMessages();
  const [dismissed, setDismissed] = useState<readonly string[]>([]);
  const [read, setRead] = useState<readonly string[]>([]);
  const [isOpen, setIsOpen] = useState(false);
  // The next notice takes its place: a double tap would dismiss that one unread.
  const { handleAction } = useProcessingGuard({ delay: SAME_PRESS_MS });

  const visible = messages.filter(
    (message) => !message.isDismissible || !dismissed.includes(headerMessageKey(message)),
  );
  const [first] = visible;
  if (!first) return null;

  return (
    <div
      className={cn(
        'flex h-control min-w-0 items-center rounded-md border text-sm',
        messageTone(first.isUrgent),
        // A phone has better use for the room once somebody read it.
        read.includes(headerMessageKey(first)) && 'max-md:h-7 max-md:text-xs',
        className,
      )}
    >
      <button
        type="button"
        onClick={() => {
          setIsOpen(true);
          setRead(visible.map(headerMessageKey));
        }}
        className="flex h-full min-w-0 grow items-center gap-2 px-3"
      >
        <TriangleAlert aria-hidden className="size-4 shrink-0" />
        <MovingText key={headerMessageKey(first)} text={first.messageText} />
      </button>
      {first.isDismissible && (
        <button
          type="button"
          aria-label={translator('Global.close')}
          onClick={() => handleAction(() => setDismissed([...dismissed, headerMessageKey(first)]))}
          className="grid h-full w-11 shrink-0 place-items-center"
        >
          <X aria-hidden className="size-4" />
        </button>
      )}
      {isOpen && <HeaderMessagesDialog onClose={() => setIsOpen(false)} messages={visible} />}
    </div>
  );
}
