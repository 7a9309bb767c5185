import type { ServerResponse } from 'node:http';
import { BrokenLine, busy } from './answers';

/** Bytes that most calls stay below. Nobody needs more to sign in. */
export const SMALL = 100_000;

/**
 * Lets a few calls of one sender in at a time. Some more wait outside, unread, and the rest is refused:
 * who floods the backend waits for himself, and the registers beside him go on.
 */
export function admitFew(atOnce: number, waiting: number) {
  const senders = new Map<string, { inside: number; line: (() => void)[] }>();
  return (sender: string, response: ServerResponse) =>
    new Promise<void>((resolve, reject) => {
      if (response.destroyed) return reject(new BrokenLine());
      const crowd = senders.get(sender) ?? { inside: 0, line: [] };
      const enter = () => {
        crowd.inside++;
        resolve();
      };
      if (crowd.inside < atOnce) enter();
      else if (crowd.line.length < waiting) crowd.line.push(enter);
      else return reject(busy());
      senders.set(sender, crowd);
      response.once('close', () => {
        const place = crowd.line.indexOf(enter);
        if (place !== -1) {
          crowd.line.splice(place, 1);
          return reject(new BrokenLine());
        }
        crowd.inside--;
        crowd.line.shift()?.();
        if (crowd.inside === 0) senders.delete(sender);
      });
    });
}

/** Whoever isn't signed in: a device that signs in asks three or four things at once. */
export const admitStranger = admitFew(5, 50);

/** Anybody with a photo or a long list, which takes many times its own size while it is read. */
export const admitLarge = admitFew(1, 20);
