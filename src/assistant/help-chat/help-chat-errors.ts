/*
 * Turns whatever a failed request has thrown into one of a few codes, from which the panel takes
 * its text and whether to offer another try. HelpChatHttpError stands for an answer with a bad
 * status and reads a message and details out of its body. classifyHelpChatError goes by that
 * status, or by the type of the error when there was no such answer.
 */
import type { TranslationKey } from '../../i18n/translate';

type HelpChatErrorCode =
  | 'sessionExpired'
  | 'notConfigured'
  | 'endpointNotFound'
  | 'badRequest'
  | 'server'
  | 'network'
  | 'streamFailed'
  | 'unknown';

export type HelpChatError = { code: HelpChatErrorCode; details?: string[] };

/**
 * The Record type asks for each code, so a new one without a text does not compile.
 */
export const HELP_CHAT_ERROR_TEXT_KEYS: Record<HelpChatErrorCode, TranslationKey> = {
  sessionExpired: 'HelpChat.errorSessionExpired',
  notConfigured: 'HelpChat.errorNotFound',
  endpointNotFound: 'HelpChat.errorEndpointNotFound',
  badRequest: 'HelpChat.errorBadRequest',
  server: 'HelpChat.errorServer',
  network: 'HelpChat.errorNetwork',
  streamFailed: 'HelpChat.errorStreamFailed',
  unknown: 'HelpChat.errorUnknown',
};

/** Asking again may help. */
export const RETRYABLE_HELP_CHAT_ERRORS = new Set<HelpChatErrorCode>([
  'badRequest',
  'server',
  'network',
  'streamFailed',
  'unknown',
]);

/** The service answered, but not with a reply. */
export class HelpChatHttpError extends Error {
  override name = 'HelpChatHttpError';
  readonly serverMessage: string;
  readonly details: string[];

  constructor(
    readonly status: number,
    body: string,
  ) {
    // The body is parsed before super, which needs the message; this may not be touched until
    // after it. A body with no message in it, such as an HTML page, leaves the status as the text.
    const { serverMessage, details } = parseBody(body);
    super(serverMessage || `Help chat request failed with status ${status}`);
    this.serverMessage = serverMessage;
    this.details = details;
  }
}

function parseBody(text: string) {
  const { error, message, details } = parseObject(text);
  // A string in error wins over one in message. A detail may be a string, or an object with msg or
  // message; those that come out blank are dropped.
  return {
    serverMessage: textOf(error, message),
    details: (Array.isArray(details) ? details : [])
      .map((detail) => textOf(detail, detail?.msg, detail?.message))
      .filter((detail) => detail.trim()),
  };
}

function parseObject(text: string): Record<string, unknown> {
  try {
    // Object() makes even a bare value fit to be taken apart: a body of null or 5 gives an object
    // without any of the keys.
    return Object(JSON.parse(text));
  } catch {
    return {};
  }
}

/** The first of them that is a text. */
const textOf = (...values: unknown[]) =>
  values.find((value): value is string => typeof value === 'string') ?? '';

/** `hasBegun`: some of the reply has arrived. */
export function classifyHelpChatError(error: unknown, hasBegun = false): HelpChatError {
  if (error instanceof HelpChatHttpError) {
    const { status, serverMessage, details } = error;
    if (status === 401) return { code: 'sessionExpired' };
    if (status === 404) {
      // A 404 has two meanings that only the wording of the service tells apart, so this text has
      // to match it.
      const isUnknown = serverMessage.includes('Organization not found');
      return { code: isUnknown ? 'notConfigured' : 'endpointNotFound' };
    }
    if (status === 400) return { code: 'badRequest', details };
    return { code: status >= 500 ? 'server' : 'unknown' };
  }
  // What `fetch` throws when it reaches nobody, and also when a reply breaks off.
  if (error instanceof TypeError && !hasBegun) return { code: 'network' };
  // A TypeError comes here once the reply has begun, and counts as streamFailed and not as
  // network.
  return { code: error instanceof Error ? 'streamFailed' : 'unknown' };
}
