import { queryAs, type Statement } from '../database/query-as';
import { Refusal } from '../http/answers';
import type { Answer, Call } from '../http/call';
import { explainDatabaseError } from './database-errors';
import type { Preferences } from './preferences';

export interface Found {
  /** The JSON of a list, made in the database: numbers stay numbers, dates stay dates. */
  body: string;
  rows: number;
  total: number | null;
}

function requireOne(rows: number) {
  if (rows === 1) return;
  throw new Refusal(406, {
    code: 'PGRST116',
    message: 'Cannot coerce the result to a single JSON object',
    details: `The result contains ${rows} rows`,
  });
}

/** Runs a statement as the caller. A write that should meet exactly one row is undone otherwise. */
export async function run(call: Call, statement: Statement, { isSingle }: Preferences) {
  const accept = ({ rows: [found] }: { rows: Found[] }) => requireOne(found?.rows ?? 0);
  // A read has nothing to undo, so its transaction ends without waiting for the answer.
  const canBeUndone = isSingle && call.method !== 'GET';
  // The only header that the database's functions read.
  const { 'x-operator': operator } = call.headers;
  try {
    const { rows } = await queryAs(
      call.project,
      operator ? { ...call.caller, headers: { 'x-operator': operator } } : call.caller,
      statement,
      canBeUndone ? accept : undefined,
    );
    if (isSingle) requireOne(rows[0]?.rows ?? 0);
    if (rows[0]?.body != null) return rows[0];
    throw new Refusal(500, { code: '54000', message: 'The answer is too long: ask for less' });
  } catch (error) {
    throw explainDatabaseError(error, call.caller.role);
  }
}

/** `10-19/42`: which rows these are, and of how many. */
function contentRange({ rows, total }: Found, offset: number) {
  const part = rows > 0 ? `${offset}-${offset + rows - 1}` : '*';
  return `${part}/${total ?? '*'}`;
}

export function answerWith(
  status: number,
  found: Found,
  { isSingle }: Preferences,
  offset = 0,
): Answer {
  return {
    status,
    headers: {
      'content-type': `application/${isSingle ? 'vnd.pgrst.object+json' : 'json'}; charset=utf-8`,
      'content-range': contentRange(found, offset),
    },
    // One row in a list, without its brackets.
    body: isSingle ? found.body.slice(1, -1) : found.body,
  };
}

/** Part of what there is gives 206; a page that begins behind the end is refused. */
export function answerPage(found: Found, preferences: Preferences, offset: number) {
  const { rows, total } = found;
  if (total !== null && offset > total) {
    throw new Refusal(416, {
      code: 'PGRST103',
      message: 'Requested range not satisfiable',
      details: `An offset of ${offset} was requested, but there are only ${total} rows.`,
    });
  }
  return answerWith(total !== null && rows < total ? 206 : 200, found, preferences, offset);
}
