import type { Pool } from 'pg';

/** One organization's backend, or the registry: a database, its keys and a host name of its own. */
export interface Project {
  slug: string;
  /** Logs in as a role that may do nothing but become the caller's. */
  pool: Pool;
  /** Owns the database: for accounts, files and the change feed, never for a caller's query. */
  owner: Pool;
  /** Signs and checks every token of the project. */
  signingKey: Uint8Array;
  publicKey: string;
  serviceKey: string;
  url: string;
  /** Uploaded files and outgoing mails. */
  folder: string;
}
