/*
 * Turns parsed filters and orders into SQL text for one level of a query, under the alias that
 * level's rows have. Column names are looked up in the known rows and quoted, while compared
 * values go through `builder.bind`. Inner embeds become `exists` tests that apply the same
 * conditions to the related table, level by level. Callers join the resulting list with `whereSql`
 * and append what `orderSql` gives.
 */
import { type Builder, columnOf, identifier, type Rows, tableSql } from './builder';
import type { ColumnPath, Condition, Operator, Order, Query } from './query';
import { findRelationship } from './relationship';

const operators: Record<Operator, string> = {
  eq: '=',
  neq: '<>',
  gt: '>',
  gte: '>=',
  lt: '<',
  lte: '<=',
  like: 'like',
  ilike: 'ilike',
  cs: '@>',
  cd: '<@',
};

/**
 * With alias `t`, `phone->>number` becomes `(t."phone"->>$1::text)` if the column is jsonb and
 * `$1` stands for the bound key. Other types are converted with `to_jsonb` first, since the arrows
 * work only on JSON.
 */
export function pathSql(builder: Builder, rows: Rows, alias: string, path: ColumnPath) {
  const { name, type } = columnOf(rows, path.column);
  const column = `${alias}.${identifier(name)}`;
  if (path.keys.length === 0) return column;
  const steps = path.keys.map((key, index) => {
    const arrow = path.asText && index === path.keys.length - 1 ? '->>' : '->';
    // Digits stay a bare integer, which picks a list element; nine of them always fit Postgres's
    // integer. Other keys are cast to text to settle which form of the arrow is meant.
    return arrow + (/^\d{1,9}$/.test(key) ? key : `${builder.bind(key)}::text`);
  });
  return `(${type === 'jsonb' ? column : `to_jsonb(${column})`}${steps.join('')})`;
}

/**
 * Quotes and backslashes are escaped inside quoted elements, so a comma stays part of its value:
 * `a,b` and `c` give `{"a,b","c"}`. No values give `{}`, which `= any` never matches.
 */
const arrayLiteral = (values: string[]) =>
  `{${values.map((value) => `"${value.replace(/["\\]/g, '\\$&')}"`).join(',')}}`;

function conditionSql(builder: Builder, rows: Rows, alias: string, condition: Condition): string {
  const test = () => {
    if (condition.kind === 'group') {
      return condition.conditions
        .map((each) => conditionSql(builder, rows, alias, each))
        .join(` ${condition.by} `);
    }
    const column = pathSql(builder, rows, alias, condition.path);
    if (condition.kind === 'is') return `${column} is ${condition.value}`;
    if (condition.kind === 'in') {
      return `${column} = any(${builder.bind(arrayLiteral(condition.values))})`;
    }
    const { operator, value } = condition;
    const isPattern = operator === 'like' || operator === 'ilike';
    const bound = builder.bind(isPattern ? value.replaceAll('*', '%') : value);
    return `${column} ${operators[operator]} ${bound}`;
  };
  // The parentheses keep an `or` group whole among conditions joined by `and`. Negating a
  // comparison with null is still null, so such a row stays out either way.
  return `${condition.isNegated ? 'not ' : ''}(${test()})`;
}

/** Everything a row must fulfil, joined embeds included. */
export function conditionsOf(builder: Builder, query: Query, rows: Rows, alias: string): string[] {
  const joined = query.embeds.filter((embed) => embed.isInner);
  return [
    ...query.conditions.map((condition) => conditionSql(builder, rows, alias, condition)),
    ...joined.map((embed) => {
      const relationship = findRelationship(builder.catalogue, rows.name, embed);
      const table = builder.table(relationship.table);
      const other = builder.alias();
      // A key of several columns needs all its pairs equal; `from` and `to` match by index.
      const link = relationship.to.map(
        (column, index) =>
          `${other}.${identifier(column)} = ${alias}.${identifier(relationship.from[index] ?? '')}`,
      );
      const tests = [...link, ...conditionsOf(builder, embed.query, table, other)];
      return `exists (select from ${tableSql(table)} ${other} where ${tests.join(' and ')})`;
    }),
  ];
}

export const whereSql = (conditions: string[]) =>
  conditions.length > 0 ? ` where ${conditions.join(' and ')}` : '';

export function orderSql(builder: Builder, order: Order[], rows: Rows, alias: string) {
  if (order.length === 0) return '';
  const terms = order.map(({ path, isDescending, nulls }) => {
    const direction = isDescending ? ' desc' : '';
    return pathSql(builder, rows, alias, path) + direction + (nulls ? ` nulls ${nulls}` : '');
  });
  return ` order by ${terms.join(', ')}`;
}
