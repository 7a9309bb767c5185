import { z } from 'zod';
import type { Caller } from '../http/call';
import type { Change } from './log';
import { type Key, ORGANIZATION } from './rows';

const wanted = z.object({
  event: z.enum(['*', 'INSERT', 'UPDATE', 'DELETE']),
  schema: z.string(),
  table: z.string().optional(),
  // Read once, since every change is compared with it.
  filter: z
    .string()
    .regex(/^[^=]+=eq\./)
    .transform((text) => {
      const [column = '', value = ''] = text.split(/=eq\.(.*)/s);
      return { text, column, value };
    })
    .optional(),
});

/** What one part of a channel wants to hear about. */
export type Wish = z.infer<typeof wanted>;

export const wishes = z.array(wanted).max(100);

/** A joined channel. */
export interface Listener {
  caller: Caller;
  wishes: Wish[];
  /** The change reaches those parts of the channel whose numbers are given. */
  tell: (wishes: number[], event: string) => void;
}

/**
 * What is told of a deleted row is its key. Comparing anything else would let a listener find out, guess
 * by guess, what the row held.
 */
const isComparable = (change: Change, column: string, key: Key[]) =>
  change.row !== undefined ||
  // Only its members are told at all.
  column === ORGANIZATION ||
  key.some(({ name }) => name === column);

function fits({ event, schema, table, filter }: Wish, change: Change, key: Key[]) {
  if (event !== '*' && event !== change.type) return false;
  if (schema !== change.table.schema) return false;
  if (table !== undefined && table !== '*' && table !== change.table.name) return false;
  if (filter === undefined) return true;
  const { column, value } = filter;
  return !isComparable(change, column, key) || (change.row ?? change.old)?.[column] === value;
}

/** The numbers of the wishes that a change fulfils. */
export const fulfilled = (listener: Listener, change: Change, key: Key[]) =>
  listener.wishes.flatMap((wish, number) => (fits(wish, change, key) ? [number] : []));
