import { fork } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { findRunning } from '../backend/running';

const start = join(import.meta.dirname, '..', 'scripts', 'start.mjs');

/** The backend that runs on the data folder, or one that ends with this program. */
export function openBackend(dataFolder: string) {
  let child: ReturnType<typeof fork> | undefined;
  let complaint = '';

  async function waitForUrl() {
    for (;;) {
      const running = await findRunning(dataFolder);
      if (running) return running.url;
      if (child && (child.exitCode !== null || child.signalCode !== null)) {
        throw new Error(complaint.trim() || 'Mokara could not start.');
      }
      if (!child) {
        // It ends when its channel to this process closes, however that comes about.
        child = fork(start, { stdio: ['ignore', 'inherit', 'pipe', 'ipc'] });
        child.stderr?.on('data', (data: Buffer) => {
          process.stderr.write(data);
          complaint = `${complaint}${data}`.slice(-1000);
        });
      }
      await pause(100);
    }
  }

  return {
    url: waitForUrl(),
    isOurs: () => child !== undefined,
    async stop() {
      if (!child || child.exitCode !== null || child.signalCode !== null) return;
      const ended = once(child, 'exit');
      if (child.connected) child.disconnect();
      await ended;
    },
  };
}
