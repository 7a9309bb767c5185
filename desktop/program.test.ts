/*
 * Starts the desktop program against a shell of plain functions and checks what was asked of it,
 * and in which order. The fakes write their calls into one list, `did`, and keep the listeners and
 * channel answers so that a test can fire them later. A test calls `start`, which runs the program
 * and then reports it as ready, and goes on as the page, the user or the updater through what it
 * returns. Each `start` has its own list and windows, so the tests share no state.
 */
import { expect, test, vi } from 'vitest';
import { mayOpen, startProgram } from './program';
import type { AppWindow, Shell, WindowOptions } from './shell';

/** A shell that does nothing but write down, in order, what was asked of it. */
function start({ platform = 'linux', argv = [] as string[], screen = 1920, tablets = false } = {}) {
  const did: string[] = [];
  const channels = new Map<string, (request: unknown) => unknown>();
  // Listeners that do nothing come first, so `ready` can be fired even when the program has quit
  // before it registered its own.
  const happens = { ready: () => {}, activate: () => {}, allWindowsClosed: () => {} };
  const open: AppWindow[] = [];
  const window = {
    screenWidth: async () => screen,
    setZoom: async (factor: number) => void did.push(`zoom ${factor}`),
    show: async () => void did.push('show'),
    ask: vi.fn(async (_title: string, _detail: string, _buttons: string[]) => 1),
  };
  let options: WindowOptions | undefined;
  let notify = async (_install: () => void) => {};
  const shell: Shell = {
    platform,
    argv,
    quit: () => did.push('quit'),
    setEngineSwitch: (name, value) => did.push(`${name}=${value}`),
    setAppUserModelId: () => did.push('model id'),
    handle: (channel, answer) => {
      did.push(channel);
      channels.set(channel, answer);
    },
    createWindow: (given) => {
      options = given;
      did.push(`window ${given.width}×${given.height}`);
      open.push(window);
    },
    windows: () => open,
    onReady: (listener) => {
      happens.ready = listener;
    },
    onActivate: (listener) => {
      happens.activate = listener;
    },
    onAllWindowsClosed: (listener) => {
      happens.allWindowsClosed = listener;
    },
  };
  startProgram(shell, {
    startCrashReporter: () => did.push('crash reporter'),
    startUpdater: (given) => {
      did.push('updater');
      notify = given;
    },
    servesTablets: () => tablets,
  });
  happens.ready();
  return {
    did,
    window,
    syncLanguage: (language: unknown) => channels.get('sync-language')?.(language),
    notify: (install: () => void) => notify(install),
    loadPage: () => options?.onPageLoaded(window),
    activate: () => happens.activate(),
    closeWindow() {
      open.pop();
      happens.allWindowsClosed();
    },
  };
}

test('it starts in the order that Windows needs', () => {
  const { did } = start({ platform: 'win32' });
  // Channels that begin with `printer:` are left out, so the order holds whatever printing
  // registers.
  expect(did.filter((step) => !step.startsWith('printer:'))).toEqual([
    'crash reporter',
    'disable-features=CalculateNativeWinOcclusion',
    'sync-language',
    'updater',
    'window 1200×800',
    'model id',
  ]);
});

test('a start by the installer opens nothing, and the first one looks for no update', () => {
  const updated = start({ platform: 'win32', argv: ['--squirrel-updated', '11.1.0'] });
  // Nothing follows `quit`, because the program returns before it comes to the updater, the
  // printing and the window.
  expect(updated.did.slice(-2)).toEqual(['sync-language', 'quit']);
  const first = start({ platform: 'win32', argv: ['--squirrel-firstrun'] });
  expect(first.did).toContain('window 1200×800');
  expect(first.did).not.toContain('updater');
});

test('an update is offered in the language of the page, and installed only when wanted', async () => {
  const { syncLanguage, notify, window } = start();
  const install = vi.fn();
  await notify(install);
  syncLanguage('es');
  await notify(install);
  // Only the exact `es` chooses Spanish. `ES` falls back to English, which is why the third title
  // is an English one.
  syncLanguage('ES');
  // The window answers 1, `Later`, by default. This makes the next question alone answer 0, the
  // place of `Update Now`.
  window.ask.mockResolvedValueOnce(0);
  expect(install).not.toHaveBeenCalled();
  await notify(install);
  expect(install).toHaveBeenCalledOnce();
  expect(window.ask.mock.calls.map(([title]) => title)).toEqual([
    'Update Available',
    'Actualización Disponible',
    'Update Available',
  ]);
});

test.each([
  ['1024 pixels', 1024, 'zoom 0.85'],
  ['1025 pixels', 1025, 'zoom 1'],
])('on a screen of %s the page gets its zoom at each load', async (_, screen, zoom) => {
  const { did, loadPage } = start({ screen });
  loadPage();
  // `onPageLoaded` hands back no promise to wait for, and the zoom comes only after the screen
  // width is known, so the list is polled.
  await vi.waitFor(() => expect(did.at(-1)).toBe(zoom));
});

test.each([
  ['ends', {}, 'quit'],
  ['stays on a Mac', { platform: 'darwin' }, 'window 1200×800'],
  ['stays for the tablets', { tablets: true }, 'window 1200×800'],
])('without a window the program %s, and the next start shows one', (_, place, last) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const { did, activate, closeWindow } = start(place);
  activate();
  expect(did.at(-1)).toBe('show');
  // With `show` taken off, the opened window is the last entry again. A close that asks nothing of
  // the shell leaves it there.
  did.pop();
  closeWindow();
  expect(did.at(-1)).toBe(last);
  if (last === 'quit') return;
  activate();
  // The list was empty of windows, so this start creates a second one instead of showing the
  // first.
  expect(did.slice(-2)).toEqual([last, last]);
});

test('links open, and what could be written into by anybody does not', () => {
  const addresses = [
    'https://wa.me/1',
    'http://a',
    'blob:http://a/1',
    'about:blank',
    'mailto:a@b.c',
    '',
  ];
  expect(addresses.filter(mayOpen)).toEqual(['https://wa.me/1', 'http://a', 'blob:http://a/1']);
});
