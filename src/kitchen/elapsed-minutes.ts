import { useEffect, useState } from 'react';
import { currentTime } from '../platform/clock';

const REFRESH_MS = 30_000;

const elapsedMinutesSince = (moment: Date | null | undefined) =>
  moment ? Math.max(0, Math.floor((currentTime().getTime() - moment.getTime()) / 60_000)) : 0;

/** Whole minutes, kept up to date for as long as they are shown. */
export function useElapsedMinutes(moment: Date | null | undefined) {
  const [, redraw] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => redraw((count) => count + 1), REFRESH_MS);
    return () => clearInterval(timer);
  }, []);
  return elapsedMinutesSince(moment);
}

/** The look of a badge that says how long somebody has been waiting. */
export function getElapsedMinutesTone(minutes: number) {
  if (minutes >= 20) return 'border-transparent bg-red-700 text-white';
  if (minutes >= 10) return 'border-transparent bg-amber-700 text-white';
  return 'border-transparent bg-muted text-muted-foreground';
}
