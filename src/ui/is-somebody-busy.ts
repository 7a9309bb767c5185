import { useEffect, useState } from 'react';
import { delay } from '../platform/patience';
import { isDialogOpen } from './is-dialog-open';

const PAUSE_MS = 3_000;
const LOOK_AGAIN_AFTER_MS = 500;

let lastAct = Number.NEGATIVE_INFINITY;
for (const name of ['pointerdown', 'keydown']) {
  const note = () => {
    lastAct = performance.now();
  };
  window.addEventListener(name, note, { capture: true, passive: true });
}

const isWriting = () => document.activeElement?.matches('input, textarea') ?? false;

/** What comes up now would take the letters and taps that were meant for something else. */
export const isSomebodyBusy = () =>
  isDialogOpen() || isWriting() || performance.now() - lastAct < PAUSE_MS;

/** For whatever the program says of its own accord. */
export async function untilNobodyIsBusy(stop?: AbortSignal) {
  while (isSomebodyBusy() && !stop?.aborted) await delay(LOOK_AGAIN_AFTER_MS);
}

/** True once what wants to come up disturbs nobody. */
export function useQuietMoment(isWanted: boolean) {
  const [isQuiet, setIsQuiet] = useState(false);
  useEffect(() => {
    if (!isWanted) return;
    const stop = new AbortController();
    // Whoever has just opened the page is about to press something.
    delay(PAUSE_MS)
      .then(() => untilNobodyIsBusy(stop.signal))
      .then(() => setIsQuiet(!stop.signal.aborted));
    return () => {
      stop.abort();
      setIsQuiet(false);
    };
  }, [isWanted]);
  return isWanted && isQuiet;
}
