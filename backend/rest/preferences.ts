import type { IncomingHttpHeaders } from 'node:http';

export interface Preferences {
  isReturned: boolean;
  isCounted: boolean;
  resolution?: 'merge' | 'ignore';
  /** A row that lacks a column gets its default there, and not null. */
  fillsDefaults: boolean;
  /** Exactly one row as an object, in place of a list. */
  isSingle: boolean;
}

export function readPreferences({ prefer, accept }: IncomingHttpHeaders): Preferences {
  const wishes = String(prefer ?? '')
    .split(',')
    .map((wish) => wish.trim());
  return {
    isReturned: wishes.includes('return=representation'),
    isCounted: wishes.some((wish) => wish.startsWith('count=')),
    resolution: wishes.includes('resolution=merge-duplicates')
      ? 'merge'
      : wishes.includes('resolution=ignore-duplicates')
        ? 'ignore'
        : undefined,
    fillsDefaults: wishes.includes('missing=default'),
    isSingle: accept?.includes('application/vnd.pgrst.object') ?? false,
  };
}
