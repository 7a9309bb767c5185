import type { IncomingMessage } from 'node:http';
import { Refusal } from './answers';

const LIMIT = 50 * 1024 * 1024;

const tooLarge = () =>
  new Refusal(413, {
    code: '413',
    message: `A request may hold ${LIMIT / 1024 / 1024} MB at most.`,
  });

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  if (Number(request.headers['content-length']) > LIMIT) throw tooLarge();
  const parts: Buffer[] = [];
  let size = 0;
  // Giving up must leave the connection open, or the refusal would never arrive.
  try {
    for await (const part of request.iterator({ destroyOnReturn: false })) {
      size += part.length;
      if (size > LIMIT) throw tooLarge();
      parts.push(part);
    }
  } catch (error) {
    // A phone that leaves the room while it sends is nothing for the log.
    if (!request.destroyed) throw error;
    throw new Refusal(400, { code: '400', message: 'The request broke off.' });
  }
  return Buffer.concat(parts);
}
