import { PostgrestError } from '@supabase/supabase-js';
import { isNetworkError } from '../platform/failures';
import { delay } from '../platform/patience';
import { OLD_LINE_PATIENCE_MS } from './backend-client';
import type { Database, Json } from './database.types';
import { OPERATOR_HEADER } from './operator-header';
import { getBackendClient } from './tenant-service';

type Functions = Database['public']['Functions'];

/** What is sent as JSON may be any record; the function reads the fields it knows. */
type Values<Name extends keyof Functions> = {
  [Key in keyof Functions[Name]['Args']]: Json extends Functions[Name]['Args'][Key]
    ? unknown
    : Functions[Name]['Args'][Key];
};

const ATTEMPTS = 3;

export interface WriteOptions {
  attempts?: number;
  /** Who did it, when that was before now: the id of a PIN user, or null for the member. */
  operatorId?: string | null;
}

/** Two writes that wait for each other: the database ended this one, and nothing of it remains. */
const isDeadlock = (error: unknown) =>
  error instanceof PostgrestError && ['40001', '40P01'].includes(error.code);

/**
 * Runs one of the register's database functions. Each is a single transaction, and repeating one
 * changes nothing, so that a lost answer may be asked for again: soon at first, as the line may be dead.
 */
export const writeToRegister = <Name extends keyof Functions>(
  name: Name,
  values: Values<Name>,
  { attempts, operatorId }: WriteOptions = {},
): Promise<Functions[Name]['Returns']> =>
  untilAnswered(async (attempt) => {
    const write = getBackendClient().rpc(name, values as never);
    if (attempt === 1) write.abortSignal(AbortSignal.timeout(OLD_LINE_PATIENCE_MS));
    if (operatorId !== undefined) write.setHeader(OPERATOR_HEADER, operatorId ?? '');
    const { data } = await write.throwOnError();
    return data as Functions[Name]['Returns'];
  }, attempts);

/**
 * Asks again, after a longer pause each time. Only for what may be repeated: a read, or a write that
 * knows itself again.
 */
export async function untilAnswered<Answer>(
  ask: (attempt: number) => PromiseLike<Answer>,
  attempts = ATTEMPTS,
): Promise<Answer> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await ask(attempt);
    } catch (error) {
      if (attempt === attempts || !(isDeadlock(error) || isNetworkError(error))) throw error;
      await delay(150 * 2 ** (attempt - 1));
    }
  }
}
