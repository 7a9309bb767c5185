import { readFileSync } from 'node:fs';
import { setTimeout as pause } from 'node:timers/promises';
import type { AppWindow, WindowOptions } from '../shell';
import { type BrowserEvent, startBrowser } from './browser';
import { showFailure, startingPage } from './starting-page';

const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');
const pageSide = read('page-side.js');
const hostSide = read('host-side.js');

/** The name of the context that only the host's script can enter. */
const HOST = 'mokara';

interface Surroundings {
  program: string;
  args: string[];
  /** The address of the start page, once the backend answers there. */
  startPage: Promise<string>;
  answer: (channel: string, request: unknown) => unknown;
  reportFailure: (error: string) => void;
  onClosed: (exitCode: number | null) => void;
}

/** A browser of its own, with the program's page as its main window. */
export function openWindow(
  { width, height, onPageLoaded, mayOpen }: WindowOptions,
  { program, args, startPage, answer, reportFailure, onClosed }: Surroundings,
): AppWindow & { close: () => void } {
  let main: { targetId: string; sessionId: string } | undefined;
  let origin: string | undefined;
  let isClosed = false;
  /** Only these may call: the host's own context, in the main frame, on the program's page. */
  const trusted = new Set<number>();
  /** Addresses of windows that the page has asked for and that are not there yet. */
  const requested: string[] = [];

  // What fails here was about a window that has gone meanwhile.
  const ignore = () => {};
  const browser = startBrowser(
    program,
    [`--app=${startingPage}`, `--window-size=${width},${height}`, ...args],
    (event) => void handle(event).catch(ignore),
    (exitCode) => {
      isClosed = true;
      onClosed(exitCode);
    },
  );
  const inMain: typeof browser.send = (method, params) =>
    browser.send(method, params, main?.sessionId);

  async function reply(contextId: number, payload: string) {
    const { id, channel, request } = JSON.parse(payload);
    const result = await (async () => answer(channel, request))().then(
      (value) => ({ id, result: value }),
      (error) => ({ id, error: error instanceof Error ? error.message : String(error) }),
    );
    // The page that asked may have been left.
    if (!id || !trusted.has(contextId)) return;
    const detail = JSON.stringify(JSON.stringify(result));
    const expression = `dispatchEvent(new CustomEvent('mokara:reply', { detail: ${detail} }))`;
    await inMain('Runtime.evaluate', { expression, contextId });
  }

  async function loadStartPage() {
    const address = await startPage.catch(async (error) => {
      await inMain('Runtime.evaluate', { expression: showFailure(String(error.message ?? error)) });
      throw error;
    });
    origin = new URL(address).origin;
    const fill = (script: string) =>
      script
        .replaceAll('PAGE_ORIGIN', JSON.stringify(origin))
        .replaceAll('PLATFORM', JSON.stringify(process.platform));
    await inMain('Runtime.addBinding', { name: 'callHost', executionContextName: HOST });
    const add = 'Page.addScriptToEvaluateOnNewDocument';
    await inMain(add, { source: fill(hostSide), worldName: HOST });
    await inMain(add, { source: fill(pageSide) });
    await browser.send('Browser.setPermission', {
      permission: { name: 'camera' },
      setting: 'granted',
      origin,
    });
    // Not before the first page is whole, or its load would end this one. Replaced, so that
    // Alt-Left does not lead back to it.
    const expression = `location.protocol === 'data:' && document.readyState === 'complete' &&
      (location.replace(${JSON.stringify(address)}), true)`;
    const leave = () => inMain('Runtime.evaluate', { expression });
    // It fails when the page changes under it, and then there is a new one to leave.
    while (!isClosed && !(await leave().catch(ignore))?.result.value) await pause(50);
  }

  async function takeNewWindow({
    targetInfo,
    sessionId,
  }: {
    targetInfo: TargetInfo;
    sessionId: string;
  }) {
    const { targetId, openerId } = targetInfo;
    if (!main) {
      main = { targetId, sessionId };
      await inMain('Page.enable');
      await inMain('Runtime.enable');
      await loadStartPage();
      return;
    }
    // Without an opener it came from a key such as Ctrl-N: a bare browser in the cashier's hands.
    const address = openerId ? (requested.shift() ?? '') : '';
    if (!mayOpen(address)) {
      await browser.send('Target.closeTarget', { targetId });
      return;
    }
    // Not one after the other: a halted window answers nothing before it runs.
    await Promise.all([
      browser.send('Page.enable', undefined, sessionId),
      browser.send('Runtime.runIfWaitingForDebugger', undefined, sessionId),
    ]);
  }

  async function handle(event: BrowserEvent) {
    switch (event.method) {
      case 'Target.attachedToTarget':
        return takeNewWindow(event.params);
      case 'Target.detachedFromTarget':
        // The other windows go with the main one.
        if (event.params.sessionId === main?.sessionId) await browser.send('Browser.close');
        return;
      case 'Page.windowOpen':
        requested.push(event.params.url);
        return;
    }
    if (event.sessionId !== main?.sessionId) return;
    switch (event.method) {
      case 'Runtime.executionContextCreated': {
        const { id, name, origin: from, auxData } = event.params.context;
        if (name === HOST && from === origin && auxData?.frameId === main?.targetId)
          trusted.add(id);
        return;
      }
      case 'Runtime.executionContextDestroyed':
        trusted.delete(event.params.executionContextId);
        return;
      case 'Runtime.executionContextsCleared':
        trusted.clear();
        return;
      case 'Runtime.bindingCalled': {
        const { executionContextId, payload } = event.params;
        if (trusted.has(executionContextId)) await reply(executionContextId, payload);
        return;
      }
      case 'Runtime.exceptionThrown': {
        const { exception, text } = event.params.exceptionDetails;
        reportFailure(exception?.description ?? text);
        return;
      }
      case 'Runtime.consoleAPICalled': {
        // What the page itself has caught, it tells the console.
        const { type, args: said } = event.params;
        const error = type === 'error' && said.find(({ subtype }) => subtype === 'error');
        if (error) reportFailure(error.description ?? '');
        return;
      }
      case 'Inspector.targetCrashed':
        await inMain('Page.reload');
        return;
      case 'Page.loadEventFired':
        if (trusted.size > 0) onPageLoaded(window);
    }
  }

  const window = {
    async screenWidth() {
      const { result } = await inMain('Runtime.evaluate', { expression: 'screen.width' });
      return Number(result.value);
    },
    async setZoom(scale: number) {
      // Zero leaves a measure as it is.
      const asItIs = { width: 0, height: 0, deviceScaleFactor: 0 };
      await inMain('Emulation.setDeviceMetricsOverride', { ...asItIs, scale, mobile: false });
    },
    async show() {
      if (!main) return;
      const { targetId } = main;
      const { windowId, bounds } = await browser.send('Browser.getWindowForTarget', { targetId });
      if (bounds.windowState === 'minimized') {
        await browser.send('Browser.setWindowBounds', {
          windowId,
          bounds: { windowState: 'normal' },
        });
      }
      await browser.send('Target.activateTarget', { targetId });
    },
    async ask(...question: [title: string, detail: string, buttons: string[]]) {
      // Right after the start there is nobody to ask yet.
      while (!isClosed && trusted.size === 0) await pause(500);
      const { result } = await inMain('Runtime.evaluate', {
        expression: `askPerson(...${JSON.stringify(question)})`,
        contextId: [...trusted].at(-1),
        awaitPromise: true,
      });
      return Number(result.value);
    },
    close: () => void browser.send('Browser.close').catch(ignore),
  };

  void browser
    .send('Target.setAutoAttach', {
      autoAttach: true,
      waitForDebuggerOnStart: true,
      flatten: true,
      filter: [{ type: 'page' }],
    })
    .catch(ignore);
  return window;
}

type TargetInfo = { targetId: string; openerId?: string };
