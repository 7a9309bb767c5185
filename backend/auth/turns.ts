import { setImmediate } from 'node:timers/promises';
import { busy } from '../http/answers';

const WAITING = 10;

/**
 * Passwords are slow to check on purpose, and reading files takes the same threads: one after the other,
 * or a flood of sign-ins would stop the page. Senders take turns, so that the one who floods waits for
 * himself, and may have ten in line.
 */
export function takeTurns() {
  const lines = new Map<string, (() => Promise<void>)[]>();
  let isRunning = false;

  async function run() {
    isRunning = true;
    for (;;) {
      const [next] = lines;
      if (!next) break;
      const [sender, line] = next;
      // To the end of the round, before the work: others may join meanwhile.
      lines.delete(sender);
      const job = line.shift();
      if (line.length > 0) lines.set(sender, line);
      await job?.();
      // Calls that need no turn go on in between.
      await setImmediate();
    }
    isRunning = false;
  }

  return <T>(sender: string, work: () => Promise<T>) =>
    new Promise<T>((resolve, reject) => {
      const line = lines.get(sender) ?? [];
      if (line.length >= WAITING) return reject(busy());
      line.push(() => work().then(resolve, reject));
      lines.set(sender, line);
      if (!isRunning) void run();
    });
}
