/*
 * Connects the panel to the conversation in the store. useCurrentChat makes the store hold a chat
 * for the current organization and hands it out; useHelpChat subscribes to it and returns the
 * messages, one error at most, and the actions to send and retry. An error comes either from the
 * chat or from a refusal made here before anything was sent.
 */
import { type Chat, useChat } from '@ai-sdk/react';
import type { UIMessage } from 'ai';
import { useEffect, useState } from 'react';
import { useOrganizationContext } from '../../session/organization-context';
import { classifyHelpChatError, type HelpChatError } from './help-chat-errors';
import { useHelpChatStore } from './help-chat-store';

export const getMessageText = ({ parts }: Pick<UIMessage, 'parts'>) =>
  parts.map((part) => (part.type === 'text' ? part.text : '')).join('');

const useCurrentSlug = () => useOrganizationContext().currentOrganization?.slug ?? '';

/** The conversation of the current organization, once there is one. */
export function useCurrentChat() {
  const slug = useCurrentSlug();
  const session = useHelpChatStore((state) => state.session);
  useEffect(() => useHelpChatStore.getState().ensureChat(slug), [slug]);
  // The effect runs after rendering, so just after a change the store still has the former
  // organization's session, which must not be shown here.
  return session?.slug === slug ? session.chat : undefined;
}

export function useHelpChat(chat: Chat<UIMessage>) {
  const slug = useCurrentSlug();
  const { messages, status, error, sendMessage, regenerate } = useChat({ chat });
  const [refusal, setRefusal] = useState<HelpChatError>();
  const isReplying = status === 'submitted' || status === 'streaming';
  const hasBegun = messages.at(-1)?.role === 'assistant';
  return {
    messages,
    isReplying,
    error: status === 'error' && error ? classifyHelpChatError(error, hasBegun) : refusal,
    /** Whether it was sent. */
    sendMessage: (typed: string) => {
      const text = typed.trim();
      if (!text || isReplying) return false;
      // Without an organization nothing goes out, so the chat itself has no error to report and
      // this one is shown. The next text that is sent clears it.
      setRefusal(slug ? undefined : { code: 'notConfigured' });
      if (slug) void sendMessage({ text });
      return slug !== '';
    },
    retry: () => {
      if (status === 'error') void regenerate();
    },
  };
}
