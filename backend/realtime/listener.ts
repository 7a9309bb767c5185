import { z } from 'zod';
import type { Caller } from '../http/call';
import type { Change } from './log';

const wanted = z.object({
  event: z.enum(['*', 'INSERT', 'UPDATE', 'DELETE']),
  schema: z.string(),
  table: z.string().optional(),
  filter: z
    .string()
    .regex(/^[^=]+=eq\./)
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

function fits({ event, schema, table, filter }: Wish, change: Change) {
  if (event !== '*' && event !== change.type) return false;
  if (schema !== change.table.schema) return false;
  if (table !== undefined && table !== '*' && table !== change.table.name) return false;
  if (filter === undefined) return true;
  const [column = '', value] = filter.split(/=eq\.(.*)/s);
  // A row that is gone is judged by what it was.
  return (change.row ?? change.old)?.[column] === value;
}

/** The numbers of the wishes that a change fulfils. */
export const fulfilled = (listener: Listener, change: Change) =>
  listener.wishes.flatMap((wish, number) => (fits(wish, change) ? [number] : []));
