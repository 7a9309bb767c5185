import { Agent, request } from 'node:http';
import { isIP, type LookupFunction } from 'node:net';
import { createClient, type WebSocketLikeConstructor } from '@supabase/supabase-js';
import { WebSocket } from 'ws';
import type { Database } from '../src/data/database.types';

// Browsers send `demo.localhost` to this machine; Node asks the network, which knows no such name.
const leadTo =
  (address: string): LookupFunction =>
  (_name, options, found) => {
    const family = isIP(address);
    return options.all ? found(null, [{ address, family }]) : found(null, address, family);
  };

const keepAlive = new Agent({ keepAlive: true });

/** A backend with a certificate asks this machine for none: see `http/entrance.ts`. */
const withoutTls = (address: string) => address.replace(/^(http|ws)s:/, '$1:');

/** `fetch` for a backend that listens on this address, whatever its name is. */
export const fetchAt =
  (address: string) => async (input: string | URL | Request, init?: RequestInit) => {
    const lookup = leadTo(address);
    // Building a `Request` takes longer than the answer: only forms and files need one.
    const isPlain = !(input instanceof Request) && (!init?.body || typeof init.body === 'string');
    const asked = isPlain ? undefined : new Request(input, init);
    const body = asked ? Buffer.from(await asked.arrayBuffer()) : init?.body;
    const method = asked?.method ?? init?.method ?? 'GET';
    const headers = Object.fromEntries(asked?.headers ?? new Headers(init?.headers));
    const signal = asked?.signal ?? init?.signal ?? undefined;
    signal?.throwIfAborted();
    return new Promise<Response>((resolve, reject) => {
      const fail = (error: Error) =>
        reject(signal?.aborted ? signal.reason : new TypeError('fetch failed', { cause: error }));
      const options = { method, headers, signal, lookup, agent: keepAlive };
      const call = request(withoutTls(asked?.url ?? String(input)), options, (answer) => {
        const parts: Buffer[] = [];
        answer.on('data', (part) => parts.push(part));
        answer.on('error', fail);
        answer.on('end', () => {
          const status = answer.statusCode ?? 500;
          const isEmpty = status === 204 || status === 304 || method === 'HEAD';
          resolve(
            new Response(isEmpty ? null : Buffer.concat(parts), {
              status,
              statusText: answer.statusMessage,
              headers: Object.entries(answer.headers).map(([name, value]) => [name, String(value)]),
            }),
          );
        });
      });
      call.on('error', fail);
      call.end(body);
    });
  };

/** `fetch` for addresses below `localhost`. */
export const localFetch: typeof fetch = fetchAt('127.0.0.1');

class LocalWebSocket extends WebSocket {
  constructor(address: string | URL, protocols?: string | string[]) {
    super(withoutTls(String(address)), protocols, { lookup: leadTo('127.0.0.1') });
  }
}

/** The two type packages disagree about the events; the objects are the same. */
export const localWebSocket = LocalWebSocket as unknown as WebSocketLikeConstructor;

/** A client for programs: it remembers no sign-in, and finds a backend that listens on `address`. */
export const connectAt =
  (address = '127.0.0.1') =>
  ({ url, anonKey }: { url: string; anonKey: string }) =>
    createClient<Database>(url, anonKey, {
      auth: { persistSession: false, autoRefreshToken: false, detectSessionInUrl: false },
      global: { fetch: fetchAt(address) },
      realtime: { transport: localWebSocket },
    });
