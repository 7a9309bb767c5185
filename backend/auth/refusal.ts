import type { Answer } from '../http/call';

/** A request that the accounts turn down, in the shape that the client library reads. */
export class AuthRefusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
  ) {
    super(message);
  }

  toAnswer(): Answer {
    const { status, code, message } = this;
    return {
      status,
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ code: status, error_code: code, msg: message }),
    };
  }
}
