const requests = new Map<string, { running: number; lastEnd: number }>();

/** Marks tabs as being written to, until the returned function is called. */
export function noteSending(tabIds: string[]) {
  const count = (change: 1 | -1) => {
    for (const id of tabIds) {
      const running = (requests.get(id)?.running ?? 0) + change;
      requests.set(id, { running, lastEnd: performance.now() });
    }
  };
  count(1);
  return () => count(-1);
}

/** Marks tabs as known from a read that began at this time: on a slow line an older one may end later. */
export function noteRead(tabIds: Iterable<string>, start: number) {
  for (const id of tabIds) {
    const { running = 0, lastEnd = 0 } = requests.get(id) ?? {};
    requests.set(id, { running, lastEnd: Math.max(lastEnd, start) });
  }
}

/**
 * Whether a read that began at this time may lack what is known since, or may, or may not, hold a
 * write of this device. Taken for the truth, it would show its units twice, or not at all.
 */
export function isOutdated(tabId: string, time: number) {
  const request = requests.get(tabId);
  return request !== undefined && (request.running > 0 || request.lastEnd >= time);
}
