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
  for await (const part of request.iterator({ destroyOnReturn: false })) {
    size += part.length;
    if (size > LIMIT) throw tooLarge();
    parts.push(part);
  }
  return Buffer.concat(parts);
}
