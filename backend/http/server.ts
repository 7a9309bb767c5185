import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { createServer as createSecureServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { type Duplex, Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { setTimeout as pause } from 'node:timers/promises';
import { readCaller, TokenRefusal } from '../auth/tokens';
import type { Project } from '../project';
import { BrokenLine, failed, Refusal } from './answers';
import { readBody } from './body';
import type { Answer, Caller, Route } from './call';
import { corsHeaders } from './cors';
import { admitLarge, admitStranger, SMALL } from './crowd';
import { shareOnePort } from './entrance';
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
  calls: Record<string, Route>;
  /** By the whole path. */
  upgrades: Record<string, Upgrade>;
  /** Ends what goes on between calls, such as reading the database's log. */
  stop: () => Promise<void>;
}

/** Both as the text of a PEM file. */
export type Certificate = { cert: string; key: string };

export interface ServerOptions {
  /** By the first label of the host name: `demo` for `http://demo.localhost:4000`. */
  findProject: (slug: string) => Project | undefined;
  areas: Areas;
  /** Answers every path that belongs to no area. */
  page?: (path: string) => Promise<Answer>;
  /** 0 takes a free one. */
  port: number;
  host?: string;
  /** With it the server speaks HTTPS. */
  certificate?: Certificate;
  /** The address of a proxy that tells where calls come from. */
  proxy?: string;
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

/** Any page that a browser has open can reach this machine, but only ours knows the key. */
function callerOf(project: Project, { headers }: IncomingMessage, isOpen: boolean) {
  const bearer = /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1];
  const token = bearer ?? headers.apikey;
  if (typeof token === 'string') return readCaller(project, token);
  if (isOpen) return anonymous;
  throw new Refusal(401, { code: '401', message: 'No API key found in request' });
}

/** A proxy puts the address that it got a call from last. Anybody else could write what he likes. */
function senderOf({ socket, headers }: IncomingMessage, proxy: string | undefined) {
  const address = socket.remoteAddress?.replace(/^::ffff:/, '') ?? '';
  const forwarded = String(headers['x-forwarded-for'] ?? '').split(',');
  return (address === proxy && forwarded.at(-1)?.trim()) || address;
}

const routeOf = ({ areas }: ServerOptions, path: string) =>
  Object.entries(areas.calls).find(([start]) => path.startsWith(start));

async function answer(
  options: ServerOptions,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
) {
  const found = routeOf(options, url.pathname);
  if (!found) {
    return options.page?.(url.pathname) ?? notFound('Nothing is served at this path.');
  }
  const [start, route] = found;
  const method = request.method ?? 'GET';
  const path = decodeURIComponent(url.pathname.slice(start.length));
  const project = options.findProject(slugOf(request));
  if (!project) return notFound('No project has this address.');
  const isOpen = route.open?.test(`${method} ${path}`) ?? false;
  const caller = route.hasOwnKeys ? anonymous : await callerOf(project, request, isOpen);
  const sender = senderOf(request, options.proxy);
  const isStranger = caller.role === 'anon';
  // A line for each area: guests who load pictures keep nobody behind the same address from signing in.
  const admit = async () => isStranger && admitStranger(`${start} ${sender}`, response);
  const isReading = method === 'GET' || method === 'HEAD';
  if (isReading) await admit();
  const most = isStranger && !route.hasOwnKeys ? Math.min(route.limit, SMALL) : route.limit;
  return route.answer({
    project,
    caller,
    sender,
    method,
    path,
    query: url.searchParams,
    headers: request.headers,
    readBody: async (limit = most) => {
      const { 'content-length': length, 'transfer-encoding': unmeasured } = request.headers;
      if (unmeasured || Number(length) > SMALL) {
        // By device: ten tablets may share an address, and one of them lose the Wi-Fi in the middle.
        await admitLarge(String(caller.claims.session_id ?? sender), response);
      }
      const body = await readBody(request, Math.min(limit, most));
      // Only now: whoever sends a letter a minute would keep the place.
      if (!isReading) await admit();
      return body;
    },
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

const isInParts = (body: Answer['body']): body is AsyncIterable<string | Buffer> =>
  typeof body === 'object' && Symbol.asyncIterator in body;

async function serve(options: ServerOptions, request: IncomingMessage, response: ServerResponse) {
  // The page's own files are for its own origin: they name the registry's key.
  const cors = routeOf(options, request.url ?? '') ? corsHeaders(request) : {};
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
    if (typeof fault === 'number') await pause(fault);
    reply = typeof fault === 'object' ? fault : await answer(options, request, response, url);
  } catch (error) {
    if (error instanceof BrokenLine) {
      request.socket.destroy();
      return;
    }
    reply = explain(error);
  }
  if (fault === 'drop answer') request.socket.destroy();
  else {
    const { status, headers, body } = reply;
    if (isInParts(body)) {
      response.writeHead(status, { ...cors, ...headers });
      return pipeline(Readable.from(body), response);
    }
    // Encoded once: Node would measure a text, and then encode it in three times the space.
    const bytes = typeof body === 'string' ? Buffer.from(body) : body;
    // With its length known, head and body leave together.
    const length = bytes && { 'content-length': bytes.length };
    response.writeHead(status, { ...cors, ...length, ...headers }).end(bytes);
  }
}

export async function startHttpServer(options: ServerOptions): Promise<HttpServer> {
  const take = (request: IncomingMessage, response: ServerResponse) => {
    serve(options, request, response).catch((error) => {
      // A stream that was told to break, or whose reader has left.
      if (!(error instanceof BrokenLine) && !request.socket.destroyed) console.error(error);
      request.socket.destroy();
    });
  };
  const plain = createServer(take);
  const secure = options.certificate && createSecureServer(options.certificate, take);
  const servers = secure ? [plain, secure] : [plain];
  const entrance = secure ? shareOnePort(plain, secure) : plain;

  const upgraded = new Set<Duplex>();
  const upgrade = (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    upgraded.add(socket);
    socket.on('close', () => upgraded.delete(socket));
    socket.on('error', () => socket.destroy());
    const path = request.url?.split('?')[0] ?? '';
    const project = options.findProject(slugOf(request));
    const takeOver = options.areas.upgrades[path];
    const isRefused = options.switches?.meet('GET', path) !== undefined;
    if (project && takeOver && !isRefused) takeOver(project, request, socket, head);
    else socket.end('HTTP/1.1 404 Not Found\r\nConnection: close\r\n\r\n');
  };
  for (const server of servers) {
    server.on('upgrade', upgrade);
    // Longer than clients keep a connection, so that none sends an order into a closing one.
    server.keepAliveTimeout = 120_000;
  }

  await new Promise<void>((resolve, reject) => {
    entrance.once('error', reject);
    entrance.listen(options.port, options.host ?? '127.0.0.1', resolve);
  });

  return {
    port: (entrance.address() as AddressInfo).port,
    stop: async () => {
      const closed = new Promise((resolve) => entrance.close(resolve));
      for (const server of servers) server.closeIdleConnections();
      // Calls that are under way may finish; a websocket never would.
      for (const socket of upgraded) socket.destroy();
      const patience = setTimeout(() => {
        for (const server of servers) server.closeAllConnections();
      }, 2000);
      await closed;
      clearTimeout(patience);
      await options.areas.stop();
    },
  };
}
