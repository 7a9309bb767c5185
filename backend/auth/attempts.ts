import { Refusal } from '../http/answers';

const ALLOWED = 10;
const PERIOD = 5 * 60_000;
const REMEMBERED = 10_000;

/** Wrong passwords of the last minutes, by sender and account. A right one clears them. */
const failures = new Map<string, { at: number }[]>();

const recent = (account: string) =>
  (failures.get(account) ?? []).filter(({ at }) => at > Date.now() - PERIOD);

/** Guessing ends after a handful of tries, whether the address exists or not. */
export async function limitAttempts<T>(account: string, attempt: () => Promise<T | undefined>) {
  if (recent(account).length >= ALLOWED) {
    throw new Refusal(429, {
      code: 'over_request_rate_limit',
      message: 'Request rate limit reached',
    });
  }
  // Counted before the answer is known, or a hundred guesses at once would all get through.
  const guess = { at: Date.now() };
  failures.set(account, [...recent(account), guess]);
  const oldest = failures.keys().next().value;
  if (failures.size > REMEMBERED && oldest !== undefined) failures.delete(oldest);
  const result = await attempt().catch((error) => {
    // The password was never compared: the database is away, or too many wait for their turn.
    failures.set(
      account,
      recent(account).filter((other) => other !== guess),
    );
    throw error;
  });
  if (result !== undefined) failures.delete(account);
  return result;
}
