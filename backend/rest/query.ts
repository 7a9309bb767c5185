/** A request, understood but not yet compared with the tables that there are. */

export interface ColumnPath {
  column: string;
  /** Into a JSON column: `phone->>number`. The last step decides between text and JSON. */
  keys: string[];
  asText: boolean;
}

export type Operator = 'eq' | 'neq' | 'gt' | 'gte' | 'lt' | 'lte' | 'like' | 'ilike' | 'cs' | 'cd';

export type Condition =
  | { kind: 'group'; by: 'and' | 'or'; isNegated: boolean; conditions: Condition[] }
  | { kind: 'compare'; isNegated: boolean; path: ColumnPath; operator: Operator; value: string }
  | { kind: 'in'; isNegated: boolean; path: ColumnPath; values: string[] }
  | {
      kind: 'is';
      isNegated: boolean;
      path: ColumnPath;
      value: 'null' | 'true' | 'false' | 'unknown';
    };

export interface Order {
  path: ColumnPath;
  isDescending: boolean;
  nulls?: 'first' | 'last';
}

export interface Field {
  path: ColumnPath;
  alias?: string;
}

export interface Embed {
  /** A table, a foreign key or its column. */
  target: string;
  alias?: string;
  hint?: string;
  isInner: boolean;
  query: Query;
}

export interface Query {
  hasAllColumns: boolean;
  fields: Field[];
  embeds: Embed[];
  conditions: Condition[];
  order: Order[];
  limit?: number;
  offset: number;
}
