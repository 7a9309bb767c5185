/*
 * Reads the filter language of the query string into `Condition` trees. `filter` takes a single
 * comparison on a column that is already known, and `logic` takes a bracketed group whose members
 * name their own columns and may be groups again. Both end in `comparison`, which gets the way to
 * read a value as a function, because a value ends differently in each place. The scanner holds
 * the position, so the order of the reads is the grammar.
 */
import { columnPath } from './parse-path';
import type { ColumnPath, Condition, Operator } from './query';
import type { Scanner } from './scanner';

const operators: Operator[] = ['eq', 'neq', 'gt', 'gte', 'lt', 'lte', 'like', 'ilike', 'cs', 'cd'];
const truths = ['null', 'true', 'false', 'unknown'] as const;

const groups = [
  ['and', 'and', false],
  ['or', 'or', false],
  ['not.and', 'and', true],
  ['not.or', 'or', true],
] as const;

/** What follows `column=`: `eq.5`, `not.in.(1,2)`. There the value goes on to the end. */
export function filter(scanner: Scanner, path: ColumnPath): Condition {
  return comparison(scanner, path, () => scanner.rest());
}

/** What follows `or=`: `(name.eq.Ana,and(age.gt.5,not.or(a.is.null,b.is.null)))` */
export function logic(scanner: Scanner, by: 'and' | 'or', isNegated: boolean): Condition {
  const conditions = scanner.nested(() => scanner.list(() => member(scanner)));
  return { kind: 'group', by, isNegated, conditions };
}

function member(scanner: Scanner): Condition {
  // The bracket is part of the test, so a column whose name merely starts with `or` is not taken
  // for a group. `expect` then consumes the word alone and leaves the bracket to `logic`.
  for (const [start, by, isNegated] of groups) {
    if (scanner.peek(`${start}(`)) {
      scanner.expect(start);
      return logic(scanner, by, isNegated);
    }
  }
  const path = columnPath(scanner);
  scanner.expect('.');
  return comparison(scanner, path, () => boundedValue(scanner));
}

function comparison(scanner: Scanner, path: ColumnPath, value: () => string): Condition {
  const isNegated = scanner.skip('not.');
  if (scanner.skip('in.')) return { kind: 'in', isNegated, path, values: values(scanner) };
  if (scanner.skip('is.')) {
    const asked = value().toLowerCase();
    const truth = truths.find((known) => known === asked);
    if (!truth) scanner.fail('expecting null, true, false or unknown');
    return { kind: 'is', isNegated, path, value: truth };
  }
  // The dot is matched along with the name, which keeps `gt` from claiming the start of `gte.5`.
  // The value is read only after this, once the scanner stands behind the operator.
  const operator = operators.find((known) => scanner.skip(`${known}.`));
  if (!operator) scanner.fail('expecting operator (eq, gt, ...)');
  return { kind: 'compare', isNegated, path, operator, value: value() };
}

/** Inside of `or=(…)` a value ends at the next comma, unless quotes or braces hold it together. */
function boundedValue(scanner: Scanner) {
  if (scanner.peek('"')) return scanner.quoted();
  if (scanner.peek('{')) return scanner.match(/\{(?:"(?:[^"\\]|\\.)*"|[^"{}])*\}/suy);
  return scanner.match(/[^,)]*/uy);
}

function values(scanner: Scanner) {
  scanner.expect('(');
  // `in.()` asks for no values. The pattern below can match nothing at all, so without this line
  // empty brackets could be read as one empty text.
  if (scanner.skip(')')) return [];
  const found = scanner.list(() =>
    scanner.peek('"') ? scanner.quoted() : scanner.match(/[^,)]*/uy),
  );
  scanner.expect(')');
  return found;
}
