import { useRef, useState } from 'react';
import { delay } from '../platform/patience';

const BUSY_MS = 2_000;
/** For an action that may soon be wanted again: only a double press counts as one. */
export const SAME_PRESS_MS = 500;

/**
 * Runs one action at a time, however often a button is pressed, and stays busy for a moment after a
 * quick one: a nervous thumb taps more than twice.
 */
export function useProcessingGuard({ delay: busyMs = BUSY_MS } = {}) {
  const [isProcessing, setIsProcessing] = useState(false);
  // The second press of a double tap may come before the screen is drawn anew.
  const isRunning = useRef(false);

  const handleAction = async (action: () => unknown, ownBusyMs = busyMs) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsProcessing(true);
    const start = Date.now();
    try {
      await action();
    } finally {
      void delay(Math.max(0, start + ownBusyMs - Date.now())).then(() => {
        isRunning.current = false;
        setIsProcessing(false);
      });
    }
  };

  return { isProcessing, handleAction };
}
