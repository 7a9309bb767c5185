import { WebSocketServer } from 'ws';
import type { Upgrade } from '../http/server';
import type { Project } from '../project';
import { serveConnection } from './connection';
import { type Feed, openFeed } from './feed';

/** Websockets with the changes of the project's tables. */
export function createRealtime() {
  const feeds = new Map<Project, { feed: Feed; server: WebSocketServer }>();

  const open = (project: Project) => {
    const server = new WebSocketServer({ noServer: true, maxPayload: 1024 * 1024 });
    const feed = openFeed(project, () => {
      // Clients connect again by themselves, and read again what they may have missed.
      for (const socket of server.clients) socket.close(1012);
    });
    const opened = { feed, server };
    feeds.set(project, opened);
    return opened;
  };

  const upgrade: Upgrade = (project, request, socket, head) => {
    const { feed, server } = feeds.get(project) ?? open(project);
    const apiKey = new URL(request.url ?? '', 'ws://backend').searchParams.get('apikey') ?? '';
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
