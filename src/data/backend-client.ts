import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import { compareClock } from '../platform/clock';
import { EXPIRED_SESSION_CODE } from '../platform/failures';
import type { BackendConfig } from '../platform/known-backends';
import { probeBackendHealth } from '../platform/reachability';
import type { Database } from './database.types';
import { withOperator } from './operator-header';
import { leaveConnectionsFree } from './spare-connections';
import { readStoredSession, signInStorage } from './stored-session';

export type BackendClient = SupabaseClient<Database>;

export interface BackendClientOptions {
  persistSession?: boolean;
  autoRefreshToken?: boolean;
  /** Keeps this client's sign-in apart from the one the device works with. */
  authStorageKey?: string;
  /** For every request; by default it depends on what is asked. */
  timeLimitMs?: number;
  /** Refuses to read or write tables while nobody is signed in. */
  requireSignIn?: boolean;
}

export function createBackendClient(
  config: BackendConfig,
  {
    persistSession = true,
    autoRefreshToken = true,
    authStorageKey,
    timeLimitMs,
    requireSignIn = false,
  }: BackendClientOptions = {},
): BackendClient {
  const anonymous = `Bearer ${config.anonKey}`;
  return createClient<Database>(config.url, config.anonKey, {
    auth: {
      persistSession,
      autoRefreshToken,
      storage: signInStorage,
      // The page for a new password reads its link itself.
      detectSessionInUrl: false,
      ...(authStorageKey && { storageKey: authStorageKey }),
    },
    global: {
      fetch: async (input, init) => {
        const address = new URL(input instanceof Request ? input.url : input);
        const path = address.pathname;
        const isAnonymous = new Headers(init?.headers).get('Authorization') === anonymous;
        // Row security answers an anonymous reader with empty lists instead of an error. Every
        // open tab would look closed, and the orders waiting for it would be thrown away.
        if (requireSignIn && isAnonymous && path.startsWith('/rest/v1/')) {
          if (readStoredSession(config.url)) {
            throw new RequestFailed('Failed to fetch: the sign-in could not be renewed');
          }
          const message = 'Session expired, sign in again';
          return Response.json({ code: EXPIRED_SESSION_CODE, message }, { status: 401 });
        }
        const answer = await fetchWithin(
          timeLimitMs ?? timeLimitFor(path, init),
          address,
          input,
          path.startsWith('/rest/v1/') ? withOperator(init) : init,
        );
        if (path !== '/auth/v1/token') return answer;
        if (answer.ok) return withoutExpiryDate(answer);
        // A backend that has no time now refuses nobody, but the library would end the sign-in.
        const isRenewal = address.searchParams.get('grant_type') === 'refresh_token';
        if (isRenewal && !SIGN_IN_ENDED.includes(answer.status)) {
          throw new RequestFailed(`Failed to fetch: the sign-in was answered ${answer.status}`);
        }
        return answer;
      },
    },
  });
}

/** How a backend refuses to renew a sign-in that is over. */
const SIGN_IN_ENDED = [400, 401, 403];

/**
 * The library then counts from this device's clock how long the sign-in lasts. By the backend's date
 * it would have ended already on a device whose clock is ahead, and be renewed before every request.
 */
async function withoutExpiryDate(answer: Response) {
  const { expires_at: _, ...signIn } = await answer.json();
  return new Response(JSON.stringify(signIn), answer);
}

function timeLimitFor(path: string, init: RequestInit | undefined): number {
  // Pictures travel slowly, and functions call services of their own.
  if (path.startsWith('/storage/') || path.startsWith('/functions/')) return 60_000;
  return init?.method && !['GET', 'HEAD'].includes(init.method) ? 20_000 : 10_000;
}

async function fetchWithin(
  limitMs: number,
  address: URL,
  ...[input, init]: Parameters<typeof fetch>
) {
  const limit = AbortSignal.timeout(limitMs);
  const signal = init?.signal ? AbortSignal.any([init.signal, limit]) : limit;
  const isRead = (init?.method ?? 'GET') === 'GET';
  const ask = async () => {
    const askedAt = Date.now();
    const answer = await (isRead ? fetchOnLiveLine : fetch)(input, { ...init, signal });
    compareClock(answer, askedAt);
    // The connection can also be lost halfway through the answer.
    const body = await answer.arrayBuffer();
    return new Response(body.byteLength > 0 ? body : null, answer);
  };
  try {
    return await leaveConnectionsFree(address, ask);
  } catch (error) {
    const reason = limit.aborted ? `no answer within ${limitMs / 1000} s` : String(error);
    throw new RequestFailed(`Failed to fetch: ${reason}`, { cause: error });
  }
}

/** How long an answer may take before it is asked for on another line. */
export const OLD_LINE_PATIENCE_MS = 3_000;

/**
 * After the wifi was away for a moment, the browser still asks on lines that are dead. Once the backend
 * answers on another one, so does the next question.
 */
async function fetchOnLiveLine(
  input: RequestInfo | URL,
  { signal, ...init }: RequestInit & { signal: AbortSignal },
) {
  const oldLine = new AbortController();
  let isAnswered = false;
  const timer = setTimeout(async () => {
    // What began to arrive meanwhile may go on.
    if ((await probeBackendHealth()) && !isAnswered) oldLine.abort();
  }, OLD_LINE_PATIENCE_MS);
  try {
    return await fetch(input, { ...init, signal: AbortSignal.any([signal, oldLine.signal]) });
  } catch (error) {
    if (!oldLine.signal.aborted || signal.aborted) throw error;
    return fetch(input, { ...init, signal });
  } finally {
    isAnswered = true;
    clearTimeout(timer);
  }
}

class RequestFailed extends Error {
  // The client library repeats every other failed read for seven seconds on its own, which hides
  // a lost connection from the program; the query cache knows better when to try again.
  override name = 'AbortError';
}
