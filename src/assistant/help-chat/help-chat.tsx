/*
 * Puts the help chat into the corner of the page as a panel, with a round button that takes its
 * place while it is minimized. HelpChat waits for the conversation of the current organization and
 * renders into document.body. HelpChatPanel keeps the draft and whether it is minimized, while
 * open belongs to the caller. Hiding the panel only changes its classes, so it stays mounted and
 * the draft outlasts closing. Messages come from useHelpChat and go to the log; typed text goes
 * from the composer to its sendMessage.
 */
import type { Chat } from '@ai-sdk/react';
import type { UIMessage } from 'ai';
import { MessageCircleQuestion, Minus, X } from 'lucide-react';
import { type RefObject, useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { HelpChatComposer } from './help-chat-composer';
import { HelpChatFailure } from './help-chat-failure';
import { HelpChatLog } from './help-chat-log';
import { useHelpChatStore } from './help-chat-store';
import { useApartFromDialogs } from './use-apart-from-dialogs';
import { useCurrentChat, useHelpChat } from './use-help-chat';

export type HelpChatProps = {
  open: boolean;
  /**
   * Called with false by the close button and by Escape. Minimizing does not call it, so open
   * stays true meanwhile.
   */
  onOpenChange: (open: boolean) => void;
  /** Gets the focus back when the chat closes. */
  returnFocusRef: RefObject<HTMLElement | null>;
};

/** Answers how the program is used, beside whatever is being done. */
export function HelpChat(props: HelpChatProps) {
  // Undefined while the store holds no session, or that of another organization; nothing is drawn
  // then. A change of organization therefore unmounts the panel, and its draft goes too.
  const chat = useCurrentChat();
  return chat && createPortal(<HelpChatPanel chat={chat} {...props} />, document.body);
}

/**
 * Shared by the panel and the launcher, so that one appears where the other was. Pointer events
 * are inherited in CSS, and pointer-events-auto keeps both clickable when the body has them turned
 * off.
 */
const corner =
  'pointer-events-auto fixed right-3 bottom-20 z-60 origin-bottom-right duration-180 sm:right-5 sm:bottom-5';
// Hidden only once it has faded; shown, it can take the focus at once.
const moves = (isShown: boolean) =>
  isShown
    ? 'transition-[opacity,translate,scale,height] starting:translate-y-4 starting:scale-97 starting:opacity-0'
    : 'invisible translate-y-4 scale-97 opacity-0 transition-[opacity,translate,scale,visibility]';

function HelpChatPanel({
  chat,
  open,
  onOpenChange,
  returnFocusRef,
}: HelpChatProps & { chat: Chat<UIMessage> }) {
  const translator = useTranslator();
  const { messages, isReplying, error, sendMessage, retry } = useHelpChat(chat);
  // Emptied only when sendMessage returns true, so a text that was refused stays in the field.
  const [text, setText] = useState('');
  const [isMinimized, setIsMinimized] = useState(false);
  const [wasOpen, setWasOpen] = useState(open);
  // Setting state while rendering makes React render again before it draws, so a panel that was
  // closed while minimized comes back at full size without a flash of the launcher. An effect
  // would come too late for that. The condition ends the loop, as wasOpen equals open the second
  // time.
  if (wasOpen !== open) {
    setWasOpen(open);
    setIsMinimized(false);
  }
  const isShown = open && !isMinimized;
  const panel = useRef<HTMLElement>(null);
  const launcher = useRef<HTMLButtonElement>(null);
  const textarea = useRef<HTMLTextAreaElement>(null);
  // Focus, wheel and touch events inside the panel are stopped at the body, before listeners on
  // the document can act on them.
  useApartFromDialogs(panel, isShown);

  // Whether the panel was shown when the effect last ran. Without it, a page that loads with the
  // chat closed would have its focus moved at once.
  const wasShown = useRef(false);
  useEffect(() => {
    if (isShown) {
      // On a touch screen the keyboard would come up with it.
      if (window.matchMedia('(pointer: fine)').matches) textarea.current?.focus();
    } else if (wasShown.current) {
      // If open is still true the panel was minimized, and the launcher takes the focus; otherwise
      // it goes back to the element the caller named.
      (open ? launcher : returnFocusRef).current?.focus();
    }
    wasShown.current = isShown;
  }, [isShown, open, returnFocusRef]);

  // The listener sits on the document, so Escape closes the chat wherever the focus is, but only
  // while the panel is shown and not when it is minimized.
  useEffect(() => {
    if (!isShown) return;
    const close = (event: KeyboardEvent) => {
      // Something else that has used this Escape, and marked it with preventDefault, keeps the
      // chat open.
      if (event.key === 'Escape' && !event.defaultPrevented) onOpenChange(false);
    };
    document.addEventListener('keydown', close);
    return () => document.removeEventListener('keydown', close);
  }, [isShown, onOpenChange]);

  return (
    <>
      <section
        ref={panel}
        aria-label={translator('HelpChat.title')}
        className={cn(
          corner,
          moves(isShown),
          'flex max-h-[calc(100dvh-14rem)] flex-col overflow-hidden rounded-2xl border bg-background text-foreground shadow-xl max-sm:left-3 sm:max-h-[calc(100dvh-8rem)] sm:w-96 lg:w-104',
          messages.length > 0 ? 'h-128' : 'h-92',
        )}
      >
        <header className="flex shrink-0 items-center gap-2 border-b bg-card px-4 py-2.5">
          <MessageCircleQuestion aria-hidden className="size-5 shrink-0 text-primary" />
          <div className="min-w-0 grow">
            <h2 className="font-semibold text-sm">{translator('HelpChat.title')}</h2>
            <p className="text-muted-foreground text-xs">{translator('HelpChat.aiDisclaimer')}</p>
          </div>
          <Button
            variant="ghost"
            size="icon"
            className="rounded-full"
            aria-label={translator('HelpChat.minimize')}
            onClick={() => setIsMinimized(true)}
          >
            <Minus />
          </Button>
          <Button
            variant="ghost"
            size="icon"
            className="rounded-full"
            aria-label={translator('Global.close')}
            onClick={() => onOpenChange(false)}
          >
            <X />
          </Button>
        </header>
        <HelpChatLog messages={messages} isReplying={isReplying} isShown={isShown} />
        {error && <HelpChatFailure error={error} retry={retry} />}
        <HelpChatComposer
          value={text}
          onChange={setText}
          onSend={() => sendMessage(text) && setText('')}
          isSending={isReplying}
          textareaRef={textarea}
          onClearSession={useHelpChatStore.getState().clearSession}
          hasMessages={messages.length > 0}
        />
      </section>
      <Button
        ref={launcher}
        size="icon"
        aria-label={translator('HelpChat.restore')}
        className={cn(corner, moves(open && isMinimized), 'size-14 rounded-full shadow-lg')}
        onClick={() => setIsMinimized(false)}
      >
        <MessageCircleQuestion className="size-6!" />
      </Button>
    </>
  );
}
