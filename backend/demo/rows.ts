import type { BackendClient } from '../../src/data/backend-client';
import type { Database } from '../../src/data/database.types';
import { generateUuid } from '../../src/platform/uuid';

/** Colones for a dollar. */
export const EXCHANGE_RATE = 508;

type Tables = Database['public']['Tables'];

/** Rows of one table may differ in their columns; what one leaves out takes its default. */
export const inserting =
  (client: BackendClient) =>
  async <Table extends keyof Tables>(table: Table, rows: Tables[Table]['Insert'][]) => {
    await client
      .from(table)
      .insert(rows as never, { defaultToNull: false })
      .throwOnError();
  };

export type Insert = ReturnType<typeof inserting>;

/** Ids by name. */
export type Ids = Record<string, string>;

export const idsFor = (names: string[]): Ids =>
  Object.fromEntries(names.map((name) => [name, generateUuid()]));

export const idOf = (ids: Ids, name: string) => {
  const id = ids[name];
  if (!id) throw new Error(`The demo names "${name}", which it does not have.`);
  return id;
};

/** Prices are kept without the 13 % of IVA and the 10 % of service. */
export const netPrice = (price: number) => Math.round((price / 1.23) * 10_000) / 10_000;

export const recipeRows = (
  recipe: Record<string, number>,
  ingredientIds: Ids,
  organization_id: string,
) =>
  Object.entries(recipe).map(([name, quantity]) => ({
    ingredient_id: idOf(ingredientIds, name),
    quantity,
    organization_id,
  }));
