import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';
import { readCaller, TokenRefusal } from '../auth/tokens';
import { PRACTICE } from '../practice/practice';
import type { Project } from '../project';
import { failed, Refusal } from './answers';
import { readBody } from './body';
import type { Answer, Area, Caller } from './call';
import { corsHeaders } from './cors';
import type { Switches } from './switches';

/** Takes over the connection of a websocket. */
export type Upgrade = (
  project: Project,
  request: IncomingMessage,
  socket: Duplex,
  head: Buffer,
) => void;

export interface Areas {
  /** By the start of the path. */
  calls: Record<string, Area>;
  /** By the whole path. */
  upgrades: Record<string, Upgrade>;
  /** Ends what goes on between calls, such as reading the database's log. */
  stop: () => Promise<void>;
}

export interface ServerOptions {
  /** By the first label of the host name: `demo` for `http://demo.localhost:4000`. */
  findProject: (slug: string) => Project | undefined;
  areas: Areas;
  /** Answers every path that belongs to no area. */
  page?: (path: string) => Promise<Answer>;
  /** 0 takes a free one. */
  port: number;
  host?: string;
  switches?: Switches;
}

export interface HttpServer {
  port: number;
  stop: () => Promise<void>;
}

const notFound = (message: string) => failed(404, { code: '404', message });

const slugOf = (request: IncomingMessage) =>
  (request.headers.host ?? '').split(':')[0]?.split('.')[0]?.toLowerCase() ?? '';

const anonymous: Caller = { role: 'anon', claims: { role: 'anon' } };

function callerOf(project: Project, { headers }: IncomingMessage) {
  const bearer = /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1];
  const token = bearer ?? headers.apikey;
  return typeof token === 'string' ? readCaller(project, token) : anonymous;
}

async function answer(options: ServerOptions, request: IncomingMessage, url: URL) {
  const prefix = Object.keys(options.areas.calls).find((start) => url.pathname.startsWith(start));
  const area = prefix && options.areas.calls[prefix];
  if (!area) {
    return options.page?.(url.pathname) ?? notFound('Nothing is served at this path.');
  }
  const project = options.findProject(slugOf(request));
  if (!project) return notFound('No project has this address.');
  return area({
    project,
    // A stand-in for a service elsewhere has keys of its own.
    caller: prefix === PRACTICE ? anonymous : await callerOf(project, request),
    method: request.method ?? 'GET',
    path: decodeURIComponent(url.pathname.slice(prefix.length)),
    query: url.searchParams,
    headers: request.headers,
    readBody: () => readBody(request),
  });
}

/** While the database starts, after it was lost, or when its disk is full. */
const isDatabaseAway = (error: unknown) =>
  error instanceof Error &&
  (/^Connection terminated/.test(error.message) ||
    ('code' in error && /^(ECONN|EPIPE|53|57P0)/.test(String(error.code))));

/** Whatever goes wrong ends here: the caller gets a sentence, the log gets the stack. */
function explain(error: unknown): Answer {
  if (error instanceof Refusal) return failed(error.status, error.failure);
  if (error instanceof TokenRefusal) return failed(error.status, error);
  if (error instanceof URIError) return failed(400, { code: '400', message: 'Malformed address.' });
  if (isDatabaseAway(error)) {
    return failed(503, { code: 'PGRST001', message: 'The database is not available' });
  }
  console.error(error);
  return failed(500, { code: 'XX000', message: 'Internal server error' });
}

async function serve(options: ServerOptions, request: IncomingMessage, response: ServerResponse) {
  const cors = corsHeaders(request);
  if (request.method === 'OPTIONS') {
    response.writeHead(204, cors).end();
    return;
  }
  let reply: Answer;
  let fault: ReturnType<Switches['meet']>;
  try {
    const address = request.url ?? '/';
    if (!URL.canParse(address, 'http://backend')) throw new URIError(address);
    const url = new URL(address, 'http://backend');
    fault = options.switches?.meet(request.method, url.pathname);
    if (fault === 'refuse') {
      request.socket.destroy();
      return;
    }
    if (typeof fault === 'number')
      await new Promise((resolve) => setTimeout(resolve, Number(fault)));
    reply = typeof fault === 'object' ? fault : await answer(options, request, url);
  } catch (error) {
    reply = explain(error);
  }
  if (fault === 'drop answer') request.socket.destroy();
  else {
    const { status, headers, body } = reply;
    // Encoded once: Node would measure a text, and then encode it in three times the space.
    const bytes = typeof body === 'string' ? Buffer.from(body) : body;
    // With its length known, head and body leave together.
    const length = bytes && { 'content-length': bytes.length };
    response.writeHead(status, { ...cors, ...length, ...headers }).end(bytes);
  }
}

export async function startHttpServer(options: ServerOptions): Promise<HttpServer> {
  const server = createServer((request, response) => {
    serve(options, request, response).catch((error) => {
      console.error(error);
      request.socket.destroy();
    });
  });
  // Longer than clients keep a connection, so that none sends an order into a closing one.
  server.keepAliveTimeout = 120_000;

  const upgraded = new Set<Duplex>();
  server.on('upgrade', (request, socket, head) => {
    upgraded.add(socket);
    socket.on('close', () => upgraded.delete(socket));
    socket.on('error', () => socket.destroy());
    const path = request.url?.split('?')[0] ?? '';
    const project = options.findProject(slugOf(request));
    const upgrade = options.areas.upgrades[path];
    const isRefused = options.switches?.meet('GET', path) !== undefined;
    if (project && upgrade && !isRefused) upgrade(project, request, socket, head);
    else socket.end('HTTP/1.1 404 Not Found\r\nConnection: close\r\n\r\n');
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port, options.host ?? '127.0.0.1', resolve);
  });

  return {
    port: (server.address() as AddressInfo).port,
    stop: async () => {
      const closed = new Promise((resolve) => server.close(resolve));
      // Calls that are under way may finish; a websocket never would.
      for (const socket of upgraded) socket.destroy();
      const patience = setTimeout(() => server.closeAllConnections(), 2000);
      await closed;
      clearTimeout(patience);
      await options.areas.stop();
    },
  };
}
