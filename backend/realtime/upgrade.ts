/*
 * Accepts websockets for a project once the `apikey` in the address is known, and hands them to
 * the project's feed. The first accepted connection opens the feed and its server, which later
 * ones share until `stop`.
 */
import { WebSocketServer } from 'ws';
import { readCaller } from '../auth/tokens';
import type { Upgrade } from '../http/server';
import type { Project } from '../project';
import { serveConnection } from './connection';
import { type Feed, openFeed } from './feed';

/** Websockets with the changes of the project's tables. */
export function createRealtime() {
  const feeds = new Map<Project, { feed: Feed; server: WebSocketServer }>();

  const open = (project: Project) => {
    const server = new WebSocketServer({ noServer: true, maxPayload: 1024 * 1024 });
    // When the feed is lost the pair stays in the map: the next join starts the log again.
    const feed = openFeed(project, () => {
      // Clients connect again by themselves, and read again what they may have missed.
      for (const socket of server.clients) socket.close(1012);
    });
    const opened = { feed, server };
    feeds.set(project, opened);
    return opened;
  };

  const upgrade: Upgrade = async (project, request, socket, head) => {
    const apiKey = new URL(request.url ?? '', 'ws://backend').searchParams.get('apikey') ?? '';
    const isKnown = await readCaller(project, apiKey).catch(() => undefined);
    if (!isKnown) {
      // No websocket exists yet, so the refusal is written as plain HTTP.
      socket.end('HTTP/1.1 401 Unauthorized\r\nConnection: close\r\n\r\n');
      return;
    }
    // Nothing is awaited between looking and opening, so two connections at once can't open two
    // feeds.
    const { feed, server } = feeds.get(project) ?? open(project);
    server.handleUpgrade(request, socket, head, (connection) => {
      server.emit('connection', connection);
      serveConnection(project, feed, connection, apiKey);
    });
  };

  const stop = async () => {
    const open = [...feeds.values()];
    feeds.clear();
    await Promise.all(open.map(({ feed }) => feed.stop()));
  };

  return { upgrade, stop };
}
