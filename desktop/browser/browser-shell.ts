import type { Shell, WindowOptions } from '../shell';
import { findBrowser } from './find-browser';
import { openWindow } from './open-window';
import { prepareProfile } from './prepare-profile';

interface Options {
  folder: string;
  startPage: Promise<string>;
  reportFailure: (error: string) => void;
  quit: () => void;
}

/** Shows the program in the browser that the computer has. */
export function browserShell({ folder, startPage, reportFailure, quit }: Options) {
  const channels = new Map<string, (request: unknown) => unknown>();
  const switches: string[] = [];
  const open = new Set<ReturnType<typeof openWindow>>();
  const on = { ready: () => {}, activate: () => {}, allWindowsClosed: () => {} };
  let isQuitting = false;

  const args = () => [
    // A profile of our own: a browser refuses to be steered in the one that its owner uses.
    `--user-data-dir=${prepareProfile(folder)}`,
    '--no-first-run',
    '--no-default-browser-check',
    '--hide-crash-restore-bubble',
    '--disable-background-mode',
    // An invoice opens when its PDF is there, and that may be a while after the tap.
    '--disable-popup-blocking',
    ...switches,
    ...(process.env.DESKTOP_BROWSER_ARGUMENTS?.split(' ') ?? []),
  ];

  function createWindow(options: WindowOptions) {
    const openedAt = Date.now();
    const window = openWindow(options, {
      program: findBrowser(process),
      args: args(),
      startPage,
      reportFailure,
      answer: (channel, request) => channels.get(channel)?.(request),
      onClosed(exitCode) {
        open.delete(window);
        // A browser that dies in the middle of an evening comes back; one that can't start doesn't.
        const hasCrashed = exitCode !== 0 && Date.now() - openedAt > 10_000;
        if (hasCrashed && !isQuitting) createWindow(options);
        else if (open.size === 0) on.allWindowsClosed();
      },
    });
    open.add(window);
  }

  const shell: Shell = {
    platform: process.platform,
    argv: process.argv,
    quit() {
      isQuitting = true;
      for (const window of open) window.close();
      quit();
    },
    setEngineSwitch: (name, value) => switches.push(`--${name}=${value}`),
    // The window belongs to the browser, and so does its place in the task bar.
    setAppUserModelId: () => {},
    handle: (channel, answer) => channels.set(channel, answer),
    createWindow,
    windows: () => [...open],
    onReady: (listener) => {
      on.ready = listener;
    },
    onActivate: (listener) => {
      on.activate = listener;
    },
    onAllWindowsClosed: (listener) => {
      on.allWindowsClosed = listener;
    },
  };
  return { shell, ready: () => on.ready(), activate: () => on.activate() };
}
