import { Chat } from '@ai-sdk/react';
import { DefaultChatTransport, type UIMessage } from 'ai';
import { create } from 'zustand';
import { buildAiApiUrl, fetchAsMember } from '../ai-client';
import { HelpChatHttpError } from './help-chat-errors';

/** What was said before is of no help to the service, and takes it time. */
const HELP_CHAT_HISTORY_WINDOW = 6;

export async function helpChatFetch(url: RequestInfo | URL, init?: RequestInit) {
  const answer = await fetchAsMember(url, init);
  if (answer.ok) return answer;
  throw new HelpChatHttpError(answer.status, await answer.text().catch(() => ''));
}

export const createHelpChatTransport = (slug: string) =>
  new DefaultChatTransport({
    api: buildAiApiUrl(slug, 'chat'),
    fetch: helpChatFetch,
    prepareSendMessagesRequest: ({ id, messages, body, trigger, messageId }) => ({
      body: {
        ...body,
        id,
        messages: messages.slice(-HELP_CHAT_HISTORY_WINDOW),
        trigger,
        messageId,
      },
    }),
  });

type Session = { slug: string; chat: Chat<UIMessage> };

type HelpChatState = {
  session: Session | null;
  /** One conversation at a time: that of another organization is dropped. */
  ensureChat: (slug: string) => void;
  /** Begins a new conversation. */
  clearSession: () => void;
};

const begin = (slug: string): Session => ({
  slug,
  chat: new Chat({ transport: createHelpChatTransport(slug) }),
});

/** The conversation outlives the panel, but not the page. */
export const useHelpChatStore = create<HelpChatState>()((set, get) => {
  const replace = (slug: string) => {
    // Or its reply would go on arriving.
    void get().session?.chat.stop();
    set({ session: begin(slug) });
  };
  return {
    session: null,
    ensureChat: (slug) => {
      if (get().session?.slug !== slug) replace(slug);
    },
    clearSession: () => {
      const { session } = get();
      if (session) replace(session.slug);
    },
  };
});
