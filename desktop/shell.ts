/** One window with the program's page in it. */
export interface AppWindow {
  /** The width of the screen that it is on. */
  screenWidth: () => Promise<number>;
  setZoom: (factor: number) => Promise<void>;
  /** Brings it to the front, also when it was minimized. */
  show: () => Promise<void>;
  /** Shows a question; resolves with the place of the button that was pressed. */
  ask: (title: string, detail: string, buttons: string[]) => Promise<number>;
}

export interface WindowOptions {
  width: number;
  height: number;
  /** After every load of the page, also a repeated one. */
  onPageLoaded: (window: AppWindow) => void;
  /** Whether the page may open this address in a window of its own. */
  mayOpen: (address: string) => boolean;
}

/** What the desktop program needs of whatever shows its page. */
export interface Shell {
  platform: string;
  argv: string[];
  quit: () => void;
  setEngineSwitch: (name: string, value: string) => void;
  setAppUserModelId: (id: string) => void;
  /** Answers the page. Nobody else reaches a channel: no other site, no frame, no second window. */
  handle: (channel: string, answer: (request: unknown) => unknown) => void;
  createWindow: (options: WindowOptions) => void;
  /** The windows that are open now. */
  windows: () => AppWindow[];
  onReady: (listener: () => void) => void;
  /** The program was started a second time, or its icon clicked. */
  onActivate: (listener: () => void) => void;
  onAllWindowsClosed: (listener: () => void) => void;
}
