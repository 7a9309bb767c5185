import type { IncomingHttpHeaders } from 'node:http';
import type { Project } from '../project';

export type Role = 'anon' | 'authenticated' | 'service_role';

/** Who asks: taken from the bearer token, or from the public key without one. */
export interface Caller {
  role: Role;
  claims: Record<string, unknown>;
}

export interface Call {
  project: Project;
  caller: Caller;
  /** The address that the call comes from. */
  sender: string;
  method: string;
  /** Below the area's own prefix, without a leading slash: `tabs`, `rpc/claim_print_job`. */
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** Refuses more than the area takes, or than `limit`. */
  readBody: (limit?: number) => Promise<Buffer>;
}

export interface Answer {
  status: number;
  headers?: Record<string, string>;
  /** In parts, for an answer that is read while it is still being written. */
  body?: string | Buffer | AsyncIterable<string | Buffer>;
}

export type Area = (call: Call) => Promise<Answer>;

export interface Route {
  answer: Area;
  /** Bytes that a request may hold; from callers who aren't signed in, no more than a small one. */
  limit: number;
  /** Calls that need no key, such as the link in a mail: `GET verify`. */
  open?: RegExp;
  /** A stand-in for somebody else's service looks at the keys itself; our tokens mean nothing there. */
  hasOwnKeys?: boolean;
}
