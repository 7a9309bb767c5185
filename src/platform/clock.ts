import { readStoredText, writeStoredText } from './storage';

const KEY = 'clockAheadMs';
/** Answers tell whole seconds, and any two clocks differ a little. */
const TOLERANCE_MS = 60_000;

/** How far this device's clock was ahead when the backend last answered; kept for an offline start. */
let ahead: number | undefined;

function readAhead() {
  ahead ??= Number(readStoredText(KEY)) || 0;
  return ahead;
}

/** The time by the backend's clock. A tablet's may be wrong, and money belongs to a day. */
export const currentTime = () => new Date(Date.now() - readAhead());

/**
 * Compares this device's clock with the date of an answer, which was written between the question and
 * now. That may be long: a tablet that slept meanwhile has a right clock all the same.
 */
export function compareClock({ headers }: Response, askedAt: number) {
  const answeredAt = Date.parse(headers.get('date') ?? '');
  if (Number.isNaN(answeredAt)) return;
  const found = Math.max(askedAt - answeredAt, 0) + Math.min(Date.now() - answeredAt, 0);
  if (Math.abs(found - readAhead()) < TOLERANCE_MS) return;
  ahead = found;
  writeStoredText(KEY, String(found));
}
