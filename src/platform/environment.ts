/*
 * Tells what the page runs in: a desktop shell, a phone app, an installed web app or a plain
 * browser tab. The launch media and the printing checks build on these answers. Nothing is cached;
 * each call reads the globals anew.
 */
import './shells';

export const isDesktopApp = () =>
  typeof window !== 'undefined' && globalThis.desktopBridge?.isDesktop === true;

const phonePlatform = () =>
  typeof window === 'undefined' ? undefined : globalThis.phoneShell?.platform;

export const isNativeAndroid = () => phonePlatform() === 'android';
export const isNativeIos = () => phonePlatform() === 'ios';
export const isNativeApp = () => isNativeAndroid() || isNativeIos();

const matchesDisplayMode = (mode: string) =>
  typeof window !== 'undefined' &&
  typeof window.matchMedia === 'function' &&
  window.matchMedia(`(display-mode: ${mode})`).matches;

/** iOS home-screen apps say so in a flag of their own. */
export const isInstalledPwa = () =>
  matchesDisplayMode('standalone') ||
  (typeof navigator !== 'undefined' && 'standalone' in navigator && navigator.standalone === true);

/**
 * Asks only whether the browser knows install prompts, not whether one is due.
 */
export const isPwaInstallable = () =>
  typeof window !== 'undefined' &&
  'serviceWorker' in navigator &&
  'BeforeInstallPromptEvent' in window;

/**
 * Installed goes first, so a home-screen app known only by the navigator flag still counts as
 * standalone.
 */
export function getDisplayMode() {
  if (isInstalledPwa()) return 'standalone';
  if (matchesDisplayMode('minimal-ui')) return 'minimal-ui';
  if (matchesDisplayMode('fullscreen')) return 'fullscreen';
  return 'browser';
}

export const getUserAgent = () => (typeof navigator === 'undefined' ? null : navigator.userAgent);

/**
 * An iPad that calls itself a Mac gives false here, though isIosDevice gives true.
 */
export const isMobileUserAgent = () =>
  /Android|iPhone|iPad|iPod|BlackBerry|IEMobile|Opera Mini/i.test(getUserAgent() ?? '');

/** Newer iPads call themselves Macs; no Mac has a touch screen. */
export const isIosDevice = () =>
  /iPad|iPhone|iPod/.test(getUserAgent() ?? '') ||
  (typeof navigator !== 'undefined' &&
    navigator.platform === 'MacIntel' &&
    navigator.maxTouchPoints > 1);

/**
 * The navigation entry decides if there is one; the older interface, where 1 is a reload and 2 is
 * back or forward, is only the fallback.
 */
export function isReloadOrHistoryNavigation() {
  if (typeof window === 'undefined' || typeof performance === 'undefined') return false;
  const [entry] = performance.getEntriesByType?.('navigation') ?? [];
  if (entry && 'type' in entry) return entry.type === 'reload' || entry.type === 'back_forward';
  const oldType = performance.navigation?.type;
  return oldType === 1 || oldType === 2;
}

/** What the launch splash shows, if anything. */
export function getLaunchMediaKind(): 'none' | 'video' | 'image' {
  if (typeof window === 'undefined' || isReloadOrHistoryNavigation()) return 'none';
  // Shells are asked before the installed check, so a native iOS app gets the video, while an iOS
  // home-screen app gets the image and a plain tab nothing.
  if (isNativeApp() || isDesktopApp()) return 'video';
  if (!isInstalledPwa()) return 'none';
  return isIosDevice() ? 'image' : 'video';
}

/**
 * Without a phone shell the whole chain yields undefined, hence false.
 */
const hasPrinterPlugin = () => globalThis.phoneShell?.plugins.EscPosPrinter !== undefined;

export const isAndroidEscPosAvailable = () => isNativeAndroid() && hasPrinterPlugin();
export const isIosEscPosAvailable = () => isNativeIos() && hasPrinterPlugin();
export const isNativeEscPosAvailable = () => isNativeApp() && hasPrinterPlugin();

/**
 * A desktop shell must offer printing over TCP, a phone app the printer plugin; being in either is
 * not enough.
 */
export const isGenericEscPosAvailable = () =>
  (isDesktopApp() && globalThis.desktopBridge?.printEscposTcp !== undefined) ||
  isNativeEscPosAvailable();

export const isWindowsRawPrintingAvailable = () =>
  isDesktopApp() &&
  globalThis.desktopBridge?.platform === 'win32' &&
  globalThis.desktopBridge.printEscposWindowsRaw !== undefined;
