import { isQueryOnline } from '../../platform/reachability';
import { readStoredText, removeStored, writeStoredText } from '../../platform/storage';

/**
 * After an update the server no longer has the modules that an open page was built with. Loading
 * the page again helps; doing so in a circle does not.
 */
const STALE_CHUNK_RELOAD_INTERVAL_MS = 600_000;
const SERVICE_WORKER_UPDATE_WAIT_MS = 3_000;
const RELOADED_AT_KEY = 'mokara.staleChunkReloadedAt';

/** The browsers' own words, each browser its own. */
const STALE_CHUNK_ERROR_PATTERNS = [
  'failed to fetch dynamically imported module',
  'error loading dynamically imported module',
  'importing a module script failed',
  'unable to preload css',
  'is not a valid javascript mime type',
  'expected a javascript',
];

/** Until then the next page has come, or the person has stayed. */
const LEAVING_MS = 5_000;

let isReloadPending = false;
let leftAt = Number.NEGATIVE_INFINITY;

export const isStaleChunkReloadPending = () => isReloadPending;

export function isStaleChunkError(error: unknown): boolean {
  const isRecord = typeof error === 'object' && error !== null;
  const message = isRecord && 'message' in error ? error.message : error;
  if (typeof message !== 'string') return false;
  const text = message.toLowerCase();
  return STALE_CHUNK_ERROR_PATTERNS.some((pattern) => text.includes(pattern));
}

function claimStaleChunkReload(): boolean {
  if (isReloadPending || !navigator.onLine || !isQueryOnline()) return false;
  // Safari fails what it was still loading when another page is opened. A reload would keep us here.
  if (performance.now() - leftAt < LEAVING_MS) return false;
  const reloadedAt = Number(readStoredText(RELOADED_AT_KEY, 'session'));
  if (reloadedAt && Date.now() - reloadedAt < STALE_CHUNK_RELOAD_INTERVAL_MS) return false;
  writeStoredText(RELOADED_AT_KEY, String(Date.now()), 'session');
  isReloadPending = true;
  return true;
}

async function reloadApp() {
  const patience = new Promise((resolve) => setTimeout(resolve, SERVICE_WORKER_UPDATE_WAIT_MS));
  await Promise.race([updateServiceWorker(), patience]);
  window.location.reload();
}

async function updateServiceWorker() {
  try {
    await (await navigator.serviceWorker?.getRegistration())?.update();
  } catch (error) {
    console.warn('The service worker could not be updated:', error);
  }
}

/** True when the page is about to be replaced. */
export async function tryStaleChunkReload(): Promise<boolean> {
  if (!claimStaleChunkReload()) return false;
  await reloadApp();
  return true;
}

/** For somebody who asks for it: at once, and as often as they like. */
export function forceAppReload() {
  isReloadPending = true;
  removeStored(RELOADED_AT_KEY, 'session');
  window.location.reload();
}

export function installStaleChunkRecovery() {
  const recover = (event: Event) => {
    if (!claimStaleChunkReload()) return;
    event.preventDefault();
    void reloadApp();
  };
  const onRejection = (event: PromiseRejectionEvent) => {
    if (isStaleChunkError(event.reason)) recover(event);
  };
  const onLeave = () => {
    leftAt = performance.now();
  };
  window.addEventListener('beforeunload', onLeave);
  window.addEventListener('vite:preloadError', recover);
  window.addEventListener('unhandledrejection', onRejection);
  return () => {
    window.removeEventListener('beforeunload', onLeave);
    window.removeEventListener('vite:preloadError', recover);
    window.removeEventListener('unhandledrejection', onRejection);
  };
}
