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
  method: string;
  /** Below the area's own prefix, without a leading slash: `tabs`, `rpc/claim_print_job`. */
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  readBody: () => Promise<Buffer>;
}

export interface Answer {
  status: number;
  headers?: Record<string, string>;
  body?: string | Buffer;
}

export type Area = (call: Call) => Promise<Answer>;
