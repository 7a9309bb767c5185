import type { IncomingMessage } from 'node:http';
import { Refusal } from './answers';

const tooLarge = (limit: number) =>
  new Refusal(413, {
    code: '413',
    message: `A request may hold ${Math.floor(limit / 1000)} kB here.`,
  });

export async function readBody(request: IncomingMessage, limit: number): Promise<Buffer> {
  if (Number(request.headers['content-length']) > limit) throw tooLarge(limit);
  const parts: Buffer[] = [];
  let size = 0;
  // Giving up must leave the connection open, or the refusal would never arrive.
  try {
    for await (const part of request.iterator({ destroyOnReturn: false })) {
      size += part.length;
      if (size > limit) throw tooLarge(limit);
      parts.push(part);
    }
  } catch (error) {
    // A phone that leaves the room while it sends is nothing for the log.
    if (!request.destroyed) throw error;
    throw new Refusal(400, { code: '400', message: 'The request broke off.' });
  }
  return Buffer.concat(parts);
}
