import { DatabaseError } from 'pg';
import { Refusal } from '../http/answers';
import type { Role } from '../http/call';

// By the code or its first letters, the longest match first.
const statuses: [start: string, status: number][] = [
  ['23503', 409],
  ['23505', 409],
  ['25006', 405],
  ['42883', 404],
  ['42P01', 404],
  ['42P17', 500],
  ['P0001', 400],
  ['57P0', 503],
  ['08', 503],
  ['53', 503],
  ['0L', 403],
  ['0P', 403],
  ['28', 403],
  ...['09', '25', '2D', '38', '39', '3B', '40', '54', '55', '57', '58', 'F0', 'HV', 'P0', 'XX'].map(
    (start): [string, number] => [start, 500],
  ),
];

function statusOf(code: string, role: Role) {
  // Signing in may help the one, and never the other.
  if (code === '42501') return role === 'anon' ? 401 : 403;
  // A function may choose its own: `raise sqlstate 'PT402'`.
  const chosen = /^PT(\d{3})$/.exec(code)?.[1];
  if (chosen) return Number(chosen);
  return statuses.find(([start]) => code.startsWith(start))?.[1] ?? 400;
}

export function explainDatabaseError(error: unknown, role: Role) {
  if (!(error instanceof DatabaseError) || !error.code) return error;
  const { code, message, detail, hint } = error;
  return new Refusal(statusOf(code, role), { code, message, details: detail, hint });
}
