import { escapeIdentifier } from 'pg';
import type { Statement } from '../database/query-as';
import { Refusal } from '../http/answers';
import type { Catalogue, Column } from './catalogue';

/** Rows that can be asked for: a table, or what a function returns. */
export interface Rows {
  name: string;
  columns: Column[];
}

export const identifier = escapeIdentifier;
export const list = (names: string[]) => names.map(identifier).join(', ');

export const tableSql = ({ name }: Rows) => `public.${identifier(name)}`;

export const columnOf = ({ name, columns }: Rows, wanted: string) => {
  const column = columns.find((each) => each.name === wanted);
  if (column) return column;
  throw new Refusal(400, { code: '42703', message: `column ${name}.${wanted} does not exist` });
};

/** Lists inside of lists grow fast, and a text of 512 MB would end the whole backend. */
const LONGEST_ANSWER = 100 * 1024 * 1024;

/**
 * Collects one statement: its common table expressions and its bound values. Names come from the
 * catalogue or are quoted; a value never becomes part of the text.
 */
export class Builder {
  readonly #values: (string | null)[] = [];
  readonly #parts: string[] = [];
  #names = 0;

  constructor(
    readonly catalogue: Catalogue,
    readonly rowLimit: number,
  ) {}

  bind(value: string) {
    return `$${this.#values.push(value)}`;
  }

  /** A name that no table, column or other part has. */
  alias() {
    return `_${this.#names++}`;
  }

  add(name: string, sql: string, isMaterialized = false) {
    this.#parts.push(`${name} as ${isMaterialized ? 'materialized ' : ''}(${sql})`);
  }

  table(name: string) {
    const table = this.catalogue.tables.get(name);
    if (table) return table;
    throw new Refusal(404, {
      code: 'PGRST205',
      message: `Could not find the table 'public.${name}' in the schema cache`,
    });
  }

  /** The whole statement, for the one row that `Found` describes. */
  finish(body: string, from: string, total = 'null::int'): Statement {
    const parts = this.#parts.length > 0 ? `with ${this.#parts.join(',\n')}\n` : '';
    const found = `select ${body} as body, count(*)::int as rows, ${total} as total from ${from}`;
    const text = `${parts}select case when octet_length(body) <= ${LONGEST_ANSWER} then body end as body,
      rows, total from (${found}) found`;
    return { text, values: this.#values };
  }
}
