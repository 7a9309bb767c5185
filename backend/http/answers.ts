import type { Answer } from './call';

/** The hosted service's error body; the client library hands it on as it stands. */
export interface Failure {
  code: string;
  message: string;
  details?: unknown;
  hint?: string | null;
}

export const json = (status: number, body: unknown, headers?: Record<string, string>): Answer => ({
  status,
  headers: { 'content-type': 'application/json; charset=utf-8', ...headers },
  body: JSON.stringify(body),
});

export const failed = (status: number, { code, message, details, hint }: Failure) =>
  json(status, { code, message, details: details ?? null, hint: hint ?? null });

/** Thrown to end the call as a bad connection does: without an answer. */
export class BrokenLine extends Error {}

/** Thrown anywhere below an area to end the call with this answer. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly failure: Failure,
  ) {
    super(failure.message);
  }
}

export const busy = () =>
  new Refusal(429, { code: 'over_request_rate_limit', message: 'Request rate limit reached' });
