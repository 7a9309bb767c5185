import { request } from 'node:http';
import { Readable } from 'node:stream';
import type { WebSocketLikeConstructor } from '@supabase/supabase-js';
import { WebSocket } from 'ws';

// Browsers send `demo.localhost` to this machine; Node asks the network, which knows no such name.
const lookup: import('node:net').LookupFunction = (_name, options, found) =>
  options.all ? found(null, [{ address: '127.0.0.1', family: 4 }]) : found(null, '127.0.0.1', 4);

/** `fetch` for addresses below `localhost`. */
export const localFetch: typeof fetch = async (input, init) => {
  const asked = new Request(input, init);
  const body = asked.body && Buffer.from(await asked.arrayBuffer());
  return new Promise((resolve, reject) => {
    const headers = Object.fromEntries(asked.headers);
    const call = request(asked.url, { method: asked.method, headers, lookup }, (answer) => {
      const status = answer.statusCode ?? 500;
      const isEmpty = status === 204 || status === 304 || asked.method === 'HEAD';
      if (isEmpty) answer.resume();
      resolve(
        new Response(isEmpty ? null : (Readable.toWeb(answer) as ReadableStream), {
          status,
          statusText: answer.statusMessage,
          headers: Object.entries(answer.headersDistinct).flatMap(([name, values = []]) =>
            values.map((value): [string, string] => [name, value]),
          ),
        }),
      );
    });
    call.on('error', (error) => reject(new TypeError('fetch failed', { cause: error })));
    const { signal } = asked;
    signal.addEventListener('abort', () => {
      reject(signal.reason);
      call.destroy();
    });
    call.end(body);
  });
};

class LocalWebSocket extends WebSocket {
  constructor(address: string | URL, protocols?: string | string[]) {
    super(address, protocols, { lookup });
  }
}

/** The two type packages disagree about the events; the objects are the same. */
export const localWebSocket = LocalWebSocket as unknown as WebSocketLikeConstructor;
