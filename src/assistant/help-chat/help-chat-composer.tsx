/*
 * Draws the form below the conversation: the text field, the send button and, once there are
 * messages, a button that begins a new conversation. It keeps no state: the text comes in as
 * value, and each change goes out through onChange. Enter and the send button both end in onSend,
 * and the caller decides whether anything is really sent.
 */
import { SendHorizontal, SquarePen } from 'lucide-react';
import type { RefObject } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Textarea } from '../../ui/textarea';

type ComposerProps = {
  value: string;
  onChange: (text: string) => void;
  onSend: () => void;
  isSending: boolean;
  textareaRef: RefObject<HTMLTextAreaElement | null>;
  onClearSession: () => void;
  hasMessages: boolean;
};

/** Enter sends, and with Shift begins a new line. */
export function HelpChatComposer({
  value,
  onChange,
  onSend,
  isSending,
  textareaRef,
  onClearSession,
  hasMessages,
}: ComposerProps) {
  const translator = useTranslator();
  return (
    <form
      className="flex shrink-0 items-end gap-2 border-t p-3"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        onSend();
      }}
    >
      {hasMessages && (
        <Button
          type="button"
          variant="ghost"
          size="icon"
          aria-label={translator('HelpChat.newConversation')}
          title={translator('HelpChat.newConversation')}
          onClick={onClearSession}
        >
          <SquarePen />
        </Button>
      )}
      <Textarea
        ref={textareaRef}
        rows={1}
        className="field-sizing-content max-h-32 min-h-control resize-none py-2"
        aria-label={translator('HelpChat.inputLabel')}
        placeholder={translator('HelpChat.placeholder')}
        value={value}
        onChange={(event) => onChange(event.target.value)}
        onKeyDown={(event) => {
          // While an input method is composing, Enter accepts the word and must not send it. The
          // disabled button does not hold back this path, so onSend has to refuse a blank text, or
          // one typed during a reply, by itself.
          if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return;
          event.preventDefault();
          onSend();
        }}
      />
      <Button
        type="submit"
        size="icon"
        aria-label={translator('HelpChat.send')}
        disabled={isSending || !value.trim()}
      >
        <SendHorizontal />
      </Button>
    </form>
  );
}
