import { isBackendReachable, subscribeReachability } from '../platform/reachability';

export const OFFLINE_SNAPSHOT_INTERVAL_MS = 30_000;

let stopRunning = () => {};

/**
 * Saves when the backend is lost, every half minute until it is back, and when the page is hidden:
 * a tablet may be switched off at any of these moments. One at a time.
 */
export function startOfflineSnapshotScheduler(snapshot: () => void): () => void {
  stopRunning();
  let timer: ReturnType<typeof setInterval> | undefined;

  const follow = () => {
    if (isBackendReachable()) {
      clearInterval(timer);
      timer = undefined;
    } else if (timer === undefined) {
      snapshot();
      timer = setInterval(snapshot, OFFLINE_SNAPSHOT_INTERVAL_MS);
    }
  };

  // Phones end a program in the background without another word.
  const saveWhenHidden = () => {
    if (document.visibilityState === 'hidden') snapshot();
  };

  const unsubscribe = subscribeReachability(follow);
  window.addEventListener('pagehide', snapshot);
  document.addEventListener('visibilitychange', saveWhenHidden);
  follow();

  const stop = () => {
    unsubscribe();
    window.removeEventListener('pagehide', snapshot);
    document.removeEventListener('visibilitychange', saveWhenHidden);
    clearInterval(timer);
    if (stopRunning === stop) stopRunning = () => {};
  };
  stopRunning = stop;
  return stop;
}
