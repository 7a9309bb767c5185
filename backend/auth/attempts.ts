import { Refusal } from '../http/answers';

const ALLOWED = 10;
const PERIOD = 5 * 60_000;
const REMEMBERED = 10_000;

/** Wrong passwords of the last minutes, by sender and account. A right one clears them. */
const failures = new Map<string, number[]>();

const recent = (account: string) =>
  (failures.get(account) ?? []).filter((time) => time > Date.now() - PERIOD);

/** Guessing ends after a handful of tries, whether the address exists or not. */
export async function limitAttempts<T>(account: string, attempt: () => Promise<T | undefined>) {
  if (recent(account).length >= ALLOWED) {
    throw new Refusal(429, {
      code: 'over_request_rate_limit',
      message: 'Request rate limit reached',
    });
  }
  // Counted before the answer is known, or a hundred guesses at once would all get through.
  const startedAt = Date.now();
  failures.set(account, [...recent(account), startedAt]);
  const result = await attempt();
  if (result !== undefined) failures.delete(account);
  const oldest = failures.keys().next().value;
  if (failures.size > REMEMBERED && oldest !== undefined) failures.delete(oldest);
  return result;
}
