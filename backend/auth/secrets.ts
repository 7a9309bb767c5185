import { createHash, randomBytes, type ScryptOptions, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const stretch = promisify<string, Buffer, number, ScryptOptions, Buffer>(scrypt);
const KEY_LENGTH = 32;

function derive(password: string, salt: Buffer, cost: number) {
  const N = 2 ** cost;
  const options = { N, r: 8, p: 1, maxmem: 256 * N * 8 };
  return stretch(password.normalize('NFKC'), salt, KEY_LENGTH, options);
}

/** The cost travels with the hash, so that it can be raised without locking anybody out. */
export async function hashPassword(password: string, cost = 15) {
  const salt = randomBytes(16);
  const key = await derive(password, salt, cost);
  return ['scrypt', cost, salt.toString('base64'), key.toString('base64')].join('$');
}

const nobody = hashPassword(randomBytes(16).toString('hex'));

/** Takes as long for an unknown account as for a wrong password, so that the time tells nothing. */
export async function isPassword(password: string, hash: string | null | undefined) {
  const [, cost, salt, key] = (hash ?? (await nobody)).split('$');
  const expected = Buffer.from(key ?? '', 'base64');
  const actual = await derive(password, Buffer.from(salt ?? '', 'base64'), Number(cost));
  return timingSafeEqual(actual, expected) && Boolean(hash);
}

export const newSecret = () => randomBytes(24).toString('base64url');

/** Enough for secrets that are random already; passwords need the slow one. */
export const hashSecret = (secret: string) => createHash('sha256').update(secret).digest('hex');
