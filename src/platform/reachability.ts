import { onlineManager } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';
import { isNativeApp } from './environment';
import { isNetworkError } from './failures';
import { currentBackendUrl } from './known-backends';
import { delay } from './patience';

export const BACKEND_PROBE_TIMEOUT_MS = 4_000;
const RECHECK_INTERVAL_MS = 2_000;
/** The browser may ask on an old line that is dead; the next question takes another one. */
const ASK_AGAIN_MS = 1_300;

let reachable = true;
let runningProbe: Promise<boolean> | null = null;
/** Only the newest check may say how things stand. */
let newestCheck = 0;
const listeners = new Set<() => void>();

export const isBackendReachable = () => reachable;

/** Whether something failed only because the backend is out of reach. */
export const isForConnection = (error: unknown) => isNetworkError(error) || !reachable;

export function subscribeReachability(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export const useBackendReachable = () =>
  useSyncExternalStore(subscribeReachability, isBackendReachable, () => true);

export function setBackendReachable(value: boolean) {
  if (value === reachable) return;
  reachable = value;
  for (const listener of [...listeners]) listener();
}

/** Paused writes and reads go on as soon as this is true. */
export const isQueryOnline = () => onlineManager.isOnline();

/** Any answer counts, also an error: it comes from the organization's own backend. */
export function probeBackendHealth(): Promise<boolean> {
  runningProbe ??= askForHealth().finally(() => {
    runningProbe = null;
  });
  return runningProbe;
}

async function askForHealth(): Promise<boolean> {
  if (typeof fetch !== 'function') return true;
  const address = currentBackendUrl().replace(/\/$/, '');
  const ended = new AbortController();
  const signal = AbortSignal.any([ended.signal, AbortSignal.timeout(BACKEND_PROBE_TIMEOUT_MS)]);
  const ask = async (afterMs: number) => {
    if (afterMs > 0) await delay(afterMs);
    signal.throwIfAborted();
    const url = `${address}/auth/v1/health?cb=${Date.now()}`;
    await fetch(url, { cache: 'no-store', mode: 'no-cors', signal });
  };
  try {
    await Promise.race([ask(0), ask(ASK_AGAIN_MS), ask(2 * ASK_AGAIN_MS)]);
    return true;
  } catch {
    return false;
  } finally {
    ended.abort();
  }
}

export async function isDeviceOnline(): Promise<boolean> {
  if (isNativeApp()) {
    try {
      const status = await globalThis.phoneShell?.plugins.Network?.getStatus();
      if (status) return status.connected;
    } catch (error) {
      console.warn('The phone did not say whether it is online:', error);
    }
  }
  return typeof navigator === 'undefined' || navigator.onLine !== false;
}

export const isOffline = async () => !(await isDeviceOnline()) || !(await probeBackendHealth());

/** Something failed: hold reads and writes back, then find out whether the backend is there. */
export function recheckReachability() {
  onlineManager.setOnline(false);
  void checkBackend();
}

async function checkBackend(): Promise<boolean> {
  newestCheck += 1;
  const thisCheck = newestCheck;
  const answered = !(await isOffline());
  if (thisCheck === newestCheck) setBackendReachable(answered);
  return answered;
}

/** Finds out whether the backend is there, and lets reads and writes go on, or wait. */
export async function checkConnection(): Promise<boolean> {
  const answered = await checkBackend();
  onlineManager.setOnline(answered);
  return answered;
}

/**
 * Brings the page back after a lost connection. It watches the flag of the queries as well as the
 * store: after a single failed write the backend may never have been marked unreachable, and the
 * page would wait for good.
 */
export function startConnectivityMonitor() {
  const look = () => void checkConnection();
  const lookWhileOffline = () => {
    if (!reachable || !isQueryOnline()) look();
  };

  // The query layer would believe the device; only the backend's own answer counts.
  onlineManager.setEventListener(() => undefined);
  const unsubscribe = onlineManager.subscribe(lookWhileOffline);
  const timer = setInterval(lookWhileOffline, RECHECK_INTERVAL_MS);
  window.addEventListener('online', look);
  window.addEventListener('offline', look);
  look();

  return () => {
    unsubscribe();
    clearInterval(timer);
    window.removeEventListener('online', look);
    window.removeEventListener('offline', look);
  };
}
