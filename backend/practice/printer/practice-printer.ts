import { createServer, type Socket } from 'node:net';

/** What a printer in a restaurant does on a bad day. */
export const MOODS = [
  'prints',
  'one at a time',
  'refuses',
  'resets',
  'hangs',
  'breaks off',
  'never closes',
  'talks on',
] as const;
export type Mood = (typeof MOODS)[number];

type Options = { port?: number; host?: string; onJob?: (bytes: Uint8Array) => void };

/**
 * A thermal printer on the network, without paper. It hands over each job once all of its bytes are
 * there. Refusing, it isn't there at all; hanging, it takes a connection and reads nothing from it;
 * breaking off, it hangs up on the first bytes; talking on, it reports its status and never closes.
 */
export async function startPracticePrinter({ port = 0, host = '127.0.0.1', onJob }: Options = {}) {
  let mood: Mood = 'prints';
  const open = new Set<Socket>();
  let served: Socket | undefined;

  const server = createServer({ allowHalfOpen: true }, (socket) => {
    open.add(socket);
    socket.on('close', () => open.delete(socket)).on('error', () => {});
    if (mood === 'resets') socket.resetAndDestroy();
    if (mood === 'resets' || mood === 'hangs') return;
    if (mood === 'one at a time' && served && !served.destroyed) {
      socket.end().resume();
      return;
    }
    served = socket;
    const parts: Buffer[] = [];
    socket.on('data', (part) => {
      if (mood === 'breaks off') socket.end();
      else parts.push(part);
    });
    socket.on('end', () => {
      if (mood === 'talks on') {
        const report = setInterval(() => socket.write('ok'), 100);
        socket.on('close', () => clearInterval(report));
      } else if (mood !== 'never closes') socket.end();
      if (parts.length > 0) onJob?.(Buffer.concat(parts));
    });
  });

  const listen = (at: number) =>
    new Promise<void>((resolve, reject) => {
      server.once('error', reject);
      server.listen(at, host, () => {
        server.off('error', reject);
        resolve();
      });
    });
  const stop = () =>
    new Promise<void>((resolve) => {
      for (const socket of open) socket.destroy();
      server.close(() => resolve());
    });

  await listen(port);
  const address = server.address();
  const taken = typeof address === 'object' && address ? address.port : port;

  return {
    port: taken,
    mood: () => mood,
    async setMood(next: Mood) {
      if (next === 'refuses' && server.listening) await stop();
      if (next !== 'refuses' && !server.listening) await listen(taken);
      mood = next;
    },
    stop: async () => {
      if (server.listening) await stop();
    },
  };
}
