/*
 * Builds the `Query` of a request from its URL parameters and an optional row range. The select
 * parameter comes first and fixes the tree of embeds; each remaining parameter then walks down
 * that tree by its dotted key and sets an order, a limit, an offset or a condition there. A key
 * that names an embed which was not selected is refused, and so is a number that is not whole.
 */
import { Refusal } from '../http/answers';
import { filter, logic } from './parse-filter';
import { columnPath } from './parse-path';
import { parseOrder, parseSelect } from './parse-select';
import type { Query } from './query';
import { Scanner } from './scanner';

/** These say something about the request, and never name a column. */
const OTHER = new Set(['select', 'columns', 'on_conflict', 'apikey']);

/** Everything after the `?`: what to select, and for each level of it the filters and the order. */
export function parseQuery(parameters: URLSearchParams, range?: string): Query {
  const root = parseSelect(parameters.get('select') ?? '*');
  const [, first, last] = /^(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  if (first) root.offset = wholeNumber(first, 'Offset');
  // Both ends of a range are included: `10-19` gives offset 10 and limit 19 - 10 + 1 = 10. A range
  // such as `5-3` gives -1, which `wholeNumber` refuses. An open one such as `5-` sets no limit.
  if (last) root.limit = wholeNumber(String(Number(last) - root.offset + 1), 'Limit');
  // Repeated keys each get their turn: two filters on `price` both count, while of two limits the
  // last one wins. A limit or offset given here also replaces that of the range.
  for (const [key, value] of parameters) if (!OTHER.has(key)) apply(root, key, value);
  return root;
}

/** `"id","name"` */
export function parseNames(parameters: URLSearchParams, key: 'columns' | 'on_conflict') {
  const text = parameters.get(key);
  if (!text) return undefined;
  const scanner = new Scanner(text, `${key} parameter`);
  const names = scanner.list(() => scanner.name());
  scanner.end();
  return names;
}

function apply(root: Query, key: string, value: string) {
  const scanner = new Scanner(key, 'filter');
  let query = root;
  let path = columnPath(scanner);
  let isNegated = false;
  // Each name followed by a dot is a step down, and the last one is the column or keyword.
  // `lines.products.id` filters `id` two levels down, and `lines.not.or` negates a group within
  // `lines`.
  while (scanner.skip('.')) {
    if (path.column === 'not') isNegated = true;
    else query = embedded(query, path.column);
    path = columnPath(scanner);
  }
  scanner.end();
  const { column } = path;
  if (column === 'order') query.order = parseOrder(value);
  else if (column === 'limit') query.limit = wholeNumber(value, 'Limit');
  else if (column === 'offset') query.offset = wholeNumber(value, 'Offset');
  else {
    const condition = new Scanner(
      value,
      column === 'or' || column === 'and' ? 'logic tree' : 'filter',
    );
    query.conditions.push(
      column === 'or' || column === 'and'
        ? logic(condition, column, isNegated)
        : filter(condition, path),
    );
    condition.end();
  }
}

function embedded(query: Query, name: string) {
  const found = query.embeds.find((embed) => (embed.alias ?? embed.target) === name);
  if (found) return found.query;
  throw new Refusal(400, {
    code: 'PGRST108',
    message: `'${name}' is not an embedded resource in this request`,
    hint: `Verify that '${name}' is included in the 'select' query parameter.`,
  });
}

function wholeNumber(text: string, name: string) {
  const number = Number(text);
  // The pattern is needed beside `Number`, which would accept an empty text as 0 and also take
  // `1e3` or `0x10`.
  if (/^\d+$/.test(text) && Number.isSafeInteger(number)) return number;
  throw new Refusal(416, {
    code: 'PGRST103',
    message: 'Requested range not satisfiable',
    details: `${name} should be greater than or equal to zero.`,
  });
}
