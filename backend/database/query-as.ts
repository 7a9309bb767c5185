import { createHash } from 'node:crypto';
import { DatabaseError, escapeLiteral, type PoolClient, type QueryResult } from 'pg';
import type { Caller } from '../http/call';
import type { Project } from '../project';

export interface Statement {
  text: string;
  values: (string | null)[];
}

const STATEMENTS_KEPT = 500;
const prepared = new WeakMap<PoolClient, Set<string>>();

/** What the database may learn of a request besides who asks. */
export interface Asker extends Caller {
  headers?: Record<string, unknown>;
}

/** Statements of the same shape are planned once per connection. */
function nameOf(client: PoolClient, text: string) {
  const name = createHash('sha1').update(text).digest('base64');
  const names = prepared.get(client) ?? new Set();
  prepared.set(client, names.add(name));
  return name;
}

/**
 * Runs one statement as the caller, in a transaction of its own: row security, triggers and
 * `auth.uid()` see who is asking. `accept` may throw to undo it all.
 */
export async function queryAs<Row extends object>(
  project: Project,
  { role, claims, headers }: Asker,
  { text, values }: Statement,
  accept?: (result: QueryResult<Row>) => void,
): Promise<QueryResult<Row>> {
  const client = await project.pool.connect();
  let isBroken = false;
  const settle = async <T>(steps: [Promise<unknown>, Promise<T>, ...Promise<unknown>[]]) => {
    const outcomes = await Promise.allSettled(steps);
    const failures = outcomes.flatMap((step) => (step.status === 'rejected' ? [step.reason] : []));
    isBroken = failures.some((failure) => !(failure instanceof DatabaseError));
    if (failures.length > 0) throw failures[0];
    return steps[1];
  };
  try {
    const setRequest = (name: string, value: object) =>
      `set local "request.${name}" = ${escapeLiteral(JSON.stringify(value))};`;
    // Sent together, so that the whole transaction costs one journey to the database.
    const begun = client.query(
      `begin; set local role ${role}; ${setRequest('jwt.claims', claims)}
       ${headers ? setRequest('headers', headers) : ''}`,
    );
    const answered = client.query<Row>({ text, values, name: nameOf(client, text) });
    if (!accept) return await settle([begun, answered, client.query('commit')]);
    try {
      const result = await settle([begun, answered]);
      accept(result);
      await client.query('commit');
      return result;
    } catch (error) {
      await client.query('rollback').catch(() => {
        isBroken = true;
      });
      throw error;
    }
  } finally {
    client.release(isBroken || (prepared.get(client)?.size ?? 0) > STATEMENTS_KEPT);
  }
}
