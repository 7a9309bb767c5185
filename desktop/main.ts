/*
 * Starts the desktop program once per folder. A later start ends at the door; the first opens the
 * backend, then a window that takes its address as a promise. Quitting runs back through the same
 * parts.
 */
import { mkdirSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { isOpenToHouse, readSettings } from '../backend/settings';
import { browserShell } from './browser/browser-shell';
import { reportPageCrash, startCrashReporter } from './crash-reporter';
import { beFirst } from './first-start';
import { openBackend } from './own-backend';
import { startProgram } from './program';
import { startUpdater } from './updater';

const { env } = process;
const settings = readSettings(env);
const folder =
  env.DESKTOP_FOLDER || join(env.LOCALAPPDATA ?? join(homedir(), '.local/share'), 'Mokara');
mkdirSync(folder, { recursive: true, mode: 0o700 });

/**
 * Wrapped, because `activate` is declared further down: naming it directly here would throw.
 */
const door = await beFirst(folder, () => activate());
if (!door) process.exit();

const backend = openBackend(settings.dataFolder);
// The window tells the person.
backend.url.catch(() => {});

async function quit() {
  // Leaving comes first, so that a start during the shutdown waits instead of being sent to a
  // closing window.
  door?.leave();
  await backend.stop();
  process.exit();
}

const { shell, ready, activate } = browserShell({
  folder,
  startPage: backend.url,
  reportFailure: reportPageCrash,
  quit,
});
startProgram(shell, {
  startCrashReporter: () => void startCrashReporter(env.CRASH_REPORTING_DSN),
  startUpdater: (notify) =>
    void startUpdater({ feed: env.UPDATE_FEED_BASE_URL, folder, notify, quit: shell.quit }),
  // A function, as `isOurs` turns true only once a backend has been forked.
  servesTablets: () => backend.isOurs() && isOpenToHouse(settings),
});
ready();
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, shell.quit);
