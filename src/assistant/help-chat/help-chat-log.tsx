import type { UIMessage } from 'ai';
import { MessageCircleQuestion } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { StateMessage } from '../../ui/state-message';
import { HelpChatMessageBubble, HelpChatTypingIndicator } from './help-chat-messages';
import { getMessageText } from './use-help-chat';

const CHAT_AUTO_SCROLL_THRESHOLD_PX = 80;

type LogProps = { messages: UIMessage[]; isReplying: boolean; isShown: boolean };

/** What was said. It follows a growing reply unless somebody has scrolled up to read. */
export function HelpChatLog({ messages, isReplying, isShown }: LogProps) {
  const translator = useTranslator();
  const log = useRef<HTMLDivElement>(null);
  const follows = useRef(true);
  const lastTop = useRef(0);
  const last = messages.at(-1);
  const isWaiting = isReplying && !(last?.role === 'assistant' && getMessageText(last).trim());

  useEffect(() => {
    if (isShown) follows.current = true;
  }, [isShown]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each part of a reply makes it longer.
  useEffect(() => {
    if (isReplying && last?.role === 'user') follows.current = true;
    if (!isShown || !follows.current) return;
    log.current?.scrollTo({ top: log.current.scrollHeight, behavior: 'smooth' });
  }, [messages, isReplying, isShown]);

  return (
    <div
      ref={log}
      role="log"
      aria-live="polite"
      aria-label={translator('HelpChat.conversationLabel')}
      className="flex min-h-0 grow flex-col gap-3 overflow-y-auto overscroll-contain p-4"
      onScroll={({ currentTarget: { scrollHeight, scrollTop, clientHeight } }) => {
        const below = scrollHeight - scrollTop - clientHeight;
        if (below <= CHAT_AUTO_SCROLL_THRESHOLD_PX) follows.current = true;
        // On its own way down, after a reply that grew by a whole paragraph, it is far from the end too.
        else if (scrollTop < lastTop.current) follows.current = false;
        lastTop.current = scrollTop;
      }}
    >
      {messages.length === 0 && !isReplying && (
        <StateMessage
          icon={<MessageCircleQuestion />}
          title={translator('HelpChat.emptyTitle')}
          text={translator('HelpChat.emptyDescription')}
        />
      )}
      {messages.map((message) => (
        <HelpChatMessageBubble key={message.id} message={message} />
      ))}
      {isWaiting && <HelpChatTypingIndicator />}
    </div>
  );
}
