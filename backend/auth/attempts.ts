import { busy } from '../http/answers';

const PERIOD = 5 * 60_000;
const REMEMBERED = 10_000;

/** Tries of the last minutes, by who tries what. */
const tries = new Map<string, { at: number }[]>();

const recent = (key: string) => (tries.get(key) ?? []).filter(({ at }) => at > Date.now() - PERIOD);

/** Refuses one too many, and otherwise tells how to take this one back. */
function countTry(key: string, allowed: number) {
  if (recent(key).length >= allowed) throw busy();
  const counted = { at: Date.now() };
  tries.set(key, [...recent(key), counted]);
  const oldest = tries.keys().next().value;
  if (tries.size > REMEMBERED && oldest !== undefined) tries.delete(oldest);
  return () => {
    tries.set(
      key,
      recent(key).filter((other) => other !== counted),
    );
  };
}

/**
 * Guessing a password ends after a handful of tries, whether the account exists or not. A right one
 * clears them.
 */
export async function limitAttempts<T>(account: string, attempt: () => Promise<T | undefined>) {
  // Counted before the answer is known, or a hundred guesses at once would all get through.
  const takeBack = countTry(account, 10);
  const result = await attempt().catch((error) => {
    // The password was never compared: the database is away, or too many wait for their turn.
    takeBack();
    throw error;
  });
  if (result !== undefined) tries.delete(account);
  return result;
}

/**
 * Mails fill the disk, and the mailbox of whoever they are for. A busy evening needs a few of each kind:
 * an hour of refused documents must not keep back the mail about the cash.
 */
export const countMail = (kind: string, sender: string) => countTry(`${kind} mails ${sender}`, 20);
