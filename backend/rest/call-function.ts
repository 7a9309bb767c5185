/*
 * Runs a stored function of the public schema for a POST request and turns its result into an
 * answer. The keys of the JSON body choose the function from the catalogue, and the same keys
 * become named arguments in the SQL. The shape the catalogue gives for the result decides both how
 * the statement is built and how its outcome is answered: nothing, rows or plain values. Functions
 * that return rows go through the same reading code as tables, so the query string filters and
 * pages them.
 */
import { Refusal } from '../http/answers';
import type { Answer, Call } from '../http/call';
import { type Builder, identifier } from './builder';
import { type Catalogue, forgetCatalogue, type StoredFunction } from './catalogue';
import { parseQuery } from './parse-query';
import { parsePayload } from './payload';
import { readPreferences } from './preferences';
import type { Query } from './query';
import { readSql } from './read';
import { answerPage, answerWith, run } from './run';
import { recordsSql } from './write';

/** The function that takes exactly these named arguments, its optional ones aside. */
function findFunction(catalogue: Catalogue, name: string, given: string[]) {
  // Both directions are checked: each given name must be known, and each argument without a
  // default must be given. For `f(a, b default 1)` the keys `a` or `a, b` match, while `b` alone
  // or `a, c` do not.
  const found = catalogue.functions.filter(
    (each) =>
      each.name === name &&
      given.every((argument) => each.arguments.some((known) => known.name === argument)) &&
      each.arguments.every(({ name, isOptional }) => isOptional || given.includes(name)),
  );
  const [only] = found;
  const signature = `public.${name}(${given.join(', ')})`;
  if (!only) {
    // The second look goes by name alone, so the hint can list the arguments of a function that
    // exists but was called with other ones.
    const known = catalogue.functions.find((each) => each.name === name);
    const names = known?.arguments.map((argument) => argument.name).join(', ');
    throw new Refusal(404, {
      code: 'PGRST202',
      message: `Could not find the function ${given.length > 0 ? signature : `public.${name} without parameters`} in the schema cache`,
      details: `Searched for the function ${signature}, but no matches were found in the schema cache.`,
      hint: known ? `Perhaps you meant to call the function public.${name}(${names})` : null,
    });
  }
  // Overloads can match together: given only `a`, both `f(a)` and `f(a, b default 1)` pass the
  // filter, and nothing here prefers one of them.
  if (found.length > 1) {
    throw new Refusal(300, {
      code: 'PGRST203',
      message: `Could not choose the best candidate function between: ${found.length} of ${signature}`,
      hint: 'Try renaming the parameters or the function itself in the database so function overloading can be resolved',
    });
  }
  return only;
}

/**
 * Arguments left out of the body are left out of the call too, so that Postgres fills in their
 * defaults. `lateral` is what lets the call read its arguments from the record `_` beside it.
 */
function callSql(builder: Builder, called: StoredFunction, json: string, given: string[]) {
  const inputs = called.arguments.filter((argument) => given.includes(argument.name));
  const named = inputs.map(({ name }) => `${identifier(name)} => _.${identifier(name)}`).join(', ');
  const call = `public.${identifier(called.name)}(${named})`;
  return inputs.length > 0 ? `${recordsSql(builder, json, inputs)}, lateral ${call}` : call;
}

/** One that returns rows can be filtered, cut and embedded like a table. */
function functionSql(
  builder: Builder,
  called: StoredFunction,
  query: Query,
  json: string,
  given: string[],
  isCounted: boolean,
) {
  const call = callSql(builder, called, json, given);
  const result = builder.alias();
  // The empty select list yields rows without columns, yet the function still runs for its
  // effects.
  if (called.returnsNothing) {
    builder.add(result, `select from ${call}`, true);
    return builder.finish(`'null'`, result);
  }
  if (called.columns.length > 0) {
    builder.add(result, `select ${result}.* from ${call} ${result}`, true);
    const rows = { name: called.table ?? called.name, columns: called.columns };
    return readSql(builder, query, rows, result, isCounted);
  }
  builder.add(
    result,
    `select value from ${call} ${result} (value) limit ${builder.rowLimit}`,
    true,
  );
  // `json_agg` over no rows gives null, hence the fallbacks: an empty list for a set, a JSON null
  // for a single value, which is otherwise taken out of its list with `-> 0`.
  const value = called.returnsSet ? `json_agg(value), '[]'` : `json_agg(value) -> 0, 'null'`;
  return builder.finish(`coalesce(${value})::text`, result);
}

export async function callFunction(call: Call, builder: Builder, name: string): Promise<Answer> {
  if (call.method !== 'POST') {
    throw new Refusal(405, { code: 'PGRST101', message: 'Functions are called with POST' });
  }
  const preferences = readPreferences(call.headers);
  const body = await call.readBody();
  // An empty body counts as `{}`, which gives no argument names and so finds a function that
  // requires none.
  const { json, columns: given } = parsePayload(body.length > 0 ? body : Buffer.from('{}'));
  const called = findFunction(builder.catalogue, name, given);
  const query = parseQuery(call.query);
  const statement = functionSql(builder, called, query, json, given, preferences.isCounted);
  try {
    const found = await run(call, statement, preferences);
    if (called.returnsNothing) return { status: 204 };
    if (called.columns.length > 0 && called.returnsSet) {
      return answerPage(found, preferences, query.offset);
    }
    // A single composite row is answered as an object whatever the Accept header asked for; plain
    // values are not treated as a row.
    return answerWith(200, found, { ...preferences, isSingle: called.columns.length > 0 });
  } finally {
    // It may have made tables, and the next request must find them.
    if (name === 'exec_sql') forgetCatalogue(call.project);
  }
}
