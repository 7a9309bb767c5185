/*
 * Draws the messages as bubbles, the user's on the right and the assistant's on the left, and
 * three pulsing dots while a reply is awaited. The user's text appears as typed, while the
 * assistant's goes through ChatMarkdown. The side alone shows who speaks, so a hidden label tells
 * it to screen readers.
 */
import type { UIMessage } from 'ai';
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { ChatMarkdown } from './chat-markdown';
import { getMessageText } from './use-help-chat';

const Bubble = ({ isOwn, children }: { isOwn: boolean; children: ReactNode }) => (
  <div
    className={cn(
      'fade-in slide-in-from-bottom-2 max-w-[85%] animate-in rounded-2xl px-3.5 py-2 text-sm duration-180',
      isOwn
        ? 'ml-auto whitespace-pre-wrap rounded-br-sm bg-primary text-primary-foreground [overflow-wrap:anywhere]'
        : 'mr-auto rounded-bl-sm border bg-card',
    )}
  >
    {children}
  </div>
);

export function HelpChatMessageBubble({ message }: { message: UIMessage }) {
  const translator = useTranslator();
  const text = getMessageText(message);
  const isOwn = message.role === 'user';
  // A reply can exist before it has any text; without this an empty bubble would stand above the
  // typing dots.
  if (!text.trim()) return null;
  return (
    <Bubble isOwn={isOwn}>
      <span className="sr-only">{translator(isOwn ? 'HelpChat.you' : 'HelpChat.assistant')}:</span>
      {isOwn ? text : <ChatMarkdown content={text} />}
    </Bubble>
  );
}

/**
 * Staggered delays make the dots pulse in turn. Screen readers skip them and get the hidden
 * sentence.
 */
export function HelpChatTypingIndicator() {
  const translator = useTranslator();
  return (
    <Bubble isOwn={false}>
      <span className="sr-only">{translator('HelpChat.assistantTyping')}</span>
      <span aria-hidden className="flex gap-1 py-1.5">
        {['0s', '0.18s', '0.36s'].map((animationDelay) => (
          <span
            key={animationDelay}
            style={{ animationDelay }}
            className="size-1.5 animate-pulse rounded-full bg-muted-foreground"
          />
        ))}
      </span>
    </Bubble>
  );
}
