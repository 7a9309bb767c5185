/*
 * Parses the select and order parameters into the structures of a `Query`. `selection` and
 * `selected` call each other through `fieldOrEmbed`, so an embed holds a complete query of its
 * own, to any depth. Filters and limits are not known at this point: the queries leave here with
 * empty conditions and order, for the caller to fill in. Both entry points insist that the scanner
 * has reached the end of the text.
 */
import { columnPath } from './parse-path';
import type { Embed, Field, Order, Query } from './query';
import { Scanner } from './scanner';

/**
 * A function and not a shared constant, because the lists are later pushed to in place, separately
 * for each level.
 */
const emptyQuery = (): Query => ({
  hasAllColumns: false,
  fields: [],
  embeds: [],
  conditions: [],
  order: [],
  offset: 0,
});

/** `id,name,tab:tabs!tab_id!inner(id,tab_items(*))` */
export function parseSelect(text: string): Query {
  const scanner = new Scanner(text, 'select parameter');
  const query = selection(scanner);
  scanner.end();
  return query;
}

function selection(scanner: Scanner) {
  const query = emptyQuery();
  // Nothing selected is allowed, as in `lines()`: the embed is still there, with no fields.
  if (scanner.isAtEnd || scanner.peek(')')) return query;
  for (const item of scanner.list(() => selected(scanner))) {
    if (item === '*') query.hasAllColumns = true;
    else if ('target' in item) query.embeds.push(item);
    else query.fields.push(item);
  }
  return query;
}

function selected(scanner: Scanner): '*' | Field | Embed {
  if (scanner.skip('*')) return '*';
  const path = columnPath(scanner);
  // A path with arrows can only be a field, so it is never checked for brackets.
  if (path.keys.length > 0) return { path };
  if (!scanner.skip(':')) return fieldOrEmbed(scanner, path.column);
  // What came before the colon was the alias: `number:phone->>number` gives the path
  // `phone->>number` under the alias `number`.
  const target = columnPath(scanner);
  if (target.keys.length > 0) return { path: target, alias: path.column };
  return { ...fieldOrEmbed(scanner, target.column), alias: path.column };
}

function fieldOrEmbed(scanner: Scanner, name: string): Field | Embed {
  let hint: string | undefined;
  let isInner = false;
  while (scanner.skip('!')) {
    const word = scanner.name();
    if (word === 'inner') isInner = true;
    else if (word !== 'left') hint = word;
  }
  // Once a hint or `inner` has been read the name must be an embed, and `nested` then deals with
  // the missing bracket. A lone `!left` changes nothing and leaves a plain field.
  if (!scanner.peek('(') && !hint && !isInner) {
    return { path: { column: name, keys: [], asText: false } };
  }
  const query = scanner.nested(() => selection(scanner));
  return { target: name, hint, isInner, query };
}

/** `name.asc,created_at.desc.nullslast` */
export function parseOrder(text: string): Order[] {
  const scanner = new Scanner(text, 'order');
  const order = scanner.list((): Order => {
    const path = columnPath(scanner);
    // Ascending is the default, so `.asc` is merely consumed. The direction has to come before the
    // placing of nulls.
    const isDescending = scanner.skip('.desc');
    if (!isDescending) scanner.skip('.asc');
    if (scanner.skip('.nullsfirst')) return { path, isDescending, nulls: 'first' };
    if (scanner.skip('.nullslast')) return { path, isDescending, nulls: 'last' };
    return { path, isDescending };
  });
  scanner.end();
  return order;
}
