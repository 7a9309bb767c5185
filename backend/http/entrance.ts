import { createServer, type Server } from 'node:http';
import { createServer as createEntrance, type Socket } from 'node:net';

/** What a TLS connection begins with. */
const GREETING = 22;

const isFromThisMachine = ({ remoteAddress, localAddress }: Socket) =>
  remoteAddress === localAddress;

/**
 * One port for both. Tablets come with TLS, and are sent there when they don't; the commands of this
 * machine need none.
 */
export function shareOnePort(plain: Server, secure: Server) {
  const signpost = createServer((request, response) => {
    const location = `https://${request.headers.host}${request.url}`;
    response.writeHead(308, { location, connection: 'close' }).end();
  });
  // They don't listen themselves, but shall watch over their connections as if they did.
  for (const server of [plain, secure, signpost]) server.emit('listening');
  return createEntrance((socket) => {
    socket.on('error', () => socket.destroy());
    socket.once('readable', () => {
      const first: Buffer | null = socket.read(1);
      if (!first) return;
      socket.unshift(first);
      const open = isFromThisMachine(socket) ? plain : signpost;
      (first[0] === GREETING ? secure : open).emit('connection', socket);
    });
  });
}
