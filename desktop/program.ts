import { registerPrinting } from './printing/channels';
import type { AppWindow, Shell } from './shell';

const COMPACT_DISPLAY_MAX_WIDTH = 1024;
const COMPACT_ZOOM_FACTOR = 0.85;
const APP_USER_MODEL_ID = 'app.mokara.register';

const UPDATE_DIALOG_TEXTS = {
  en: {
    title: 'Update Available',
    detail: 'A new version of the app is available. Would you like to update now?',
    buttons: ['Update Now', 'Later'],
  },
  es: {
    title: 'Actualización Disponible',
    detail: 'Una nueva versión de la aplicación está disponible. ¿Desea actualizar ahora?',
    buttons: ['Actualizar Ahora', 'Más tarde'],
  },
};

/** `about:blank` is no exception: a page could write anything into such a window. */
export const mayOpen = (address: string) =>
  URL.canParse(address) && ['http:', 'https:', 'blob:'].includes(new URL(address).protocol);

async function zoomToFit(window: AppWindow) {
  const isCompact = (await window.screenWidth()) <= COMPACT_DISPLAY_MAX_WIDTH;
  await window.setZoom(isCompact ? COMPACT_ZOOM_FACTOR : 1);
}

interface Options {
  startCrashReporter: () => void;
  /** Calls back with what installs an update that has been downloaded. */
  startUpdater: (notify: (install: () => void) => Promise<void>) => void;
  /** Whether tablets work with the backend that this program has started. */
  servesTablets: () => boolean;
}

/** The desktop program, from its start to its end. */
export function startProgram(
  shell: Shell,
  { startCrashReporter, startUpdater, servesTablets }: Options,
) {
  const isWindows = shell.platform === 'win32';
  startCrashReporter();
  // Windows would take a register behind another window for an invisible one, and stop drawing it.
  if (isWindows) shell.setEngineSwitch('disable-features', 'CalculateNativeWinOcclusion');

  let language: keyof typeof UPDATE_DIALOG_TEXTS = 'en';
  shell.handle('sync-language', (chosen) => {
    language = chosen === 'es' ? 'es' : 'en';
  });

  // The installer starts the program to tell it something, and waits for its end.
  const installerEvent = shell.argv.find((argument) => argument.startsWith('--squirrel-'));
  const isFirstRun = installerEvent === '--squirrel-firstrun';
  if (isWindows && installerEvent && !isFirstRun) {
    shell.quit();
    return;
  }

  if (!isFirstRun) {
    startUpdater(async (install) => {
      const { title, detail, buttons } = UPDATE_DIALOG_TEXTS[language];
      const [window] = shell.windows();
      if ((await window?.ask(title, detail, buttons)) === 0) install();
    });
  }
  registerPrinting(shell);

  const openWindow = () =>
    shell.createWindow({ width: 1200, height: 800, onPageLoaded: zoomToFit, mayOpen });
  shell.onReady(() => {
    openWindow();
    shell.onActivate(() => {
      const [window] = shell.windows();
      if (window) void window.show();
      else openWindow();
    });
    if (isWindows) shell.setAppUserModelId(APP_USER_MODEL_ID);
  });
  shell.onAllWindowsClosed(() => {
    if (servesTablets()) console.log('Mokara goes on for the tablets. Ctrl-C stops it.');
    else if (shell.platform !== 'darwin') shell.quit();
  });
}
