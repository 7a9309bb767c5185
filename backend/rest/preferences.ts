import type { IncomingHttpHeaders } from 'node:http';
import { Refusal } from '../http/answers';

export interface Preferences {
  isReturned: boolean;
  isCounted: boolean;
  resolution?: 'merge' | 'ignore';
  /** A row that lacks a column gets its default there, and not null. */
  fillsDefaults: boolean;
  /** Exactly one row as an object, in place of a list. */
  isSingle: boolean;
}

/** What is not known here is refused: passed over, a guard such as "max-affected" would guard nothing. */
const KNOWN_WISH = /^(return|count|resolution|missing)=|^handling=lenient$|^$/;
const KNOWN_FORM = /\*\/\*|application\/(json|vnd\.pgrst\.(object|array)\+json)/;

function requireKnown(wishes: string[], accept = '*/*') {
  const unknown = wishes.find((wish) => !KNOWN_WISH.test(wish));
  if (unknown !== undefined) {
    const message = `The preference "${unknown}" is not supported`;
    throw new Refusal(400, { code: 'PGRST122', message });
  }
  if (!KNOWN_FORM.test(accept) || accept.includes('nulls=stripped')) {
    const message = `None of these media types are available: ${accept}`;
    throw new Refusal(406, { code: 'PGRST107', message });
  }
}

export function readPreferences({ prefer, accept }: IncomingHttpHeaders): Preferences {
  const wishes = String(prefer ?? '')
    .split(',')
    .map((wish) => wish.trim());
  requireKnown(wishes, accept);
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
