import { rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

const HERE = 'here';

/** Whether a program answers at the door; one that is about to end is waited for. */
const knock = (door: string) =>
  new Promise<'nobody' | 'ruins' | 'here' | 'gone'>((resolve) => {
    let heard = '';
    connect(door)
      .on('data', (data) => {
        heard += data;
      })
      .on('error', (error: NodeJS.ErrnoException) =>
        resolve(error.code === 'ECONNREFUSED' ? 'ruins' : 'nobody'),
      )
      .on('close', () => resolve(heard === HERE ? 'here' : 'gone'));
  });

/**
 * Makes this the only program on its folder. A later start knocks, and `onKnock` shows the window
 * that is there. Resolves with undefined when this is the later start.
 */
export async function beFirst(folder: string, onKnock: () => void) {
  const isWindows = process.platform === 'win32';
  const door = isWindows
    ? `\\\\.\\pipe\\mokara-${Buffer.from(folder).toString('hex').slice(-200)}`
    : join(folder, 'door');
  let isLeaving = false;
  const server = createServer((socket) => {
    socket.on('error', () => {});
    // Without an answer the later start waits, until this process is gone and it can be the first.
    if (isLeaving) return;
    socket.end(HERE);
    onKnock();
  });
  const isOpen = () =>
    new Promise<boolean>((resolve) => {
      server.once('error', () => resolve(false)).listen(door, () => resolve(true));
    });
  // Two impatient starts at once: only one can open the door, and the other knocks again.
  while (!(await isOpen())) {
    const answer = await knock(door);
    if (answer === 'here') return undefined;
    // Left behind by a crash.
    if (answer === 'ruins') rmSync(door, { force: true });
    await pause(100);
  }
  return {
    leave: () => {
      isLeaving = true;
    },
  };
}
