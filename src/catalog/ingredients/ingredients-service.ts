/*
 * Reads and writes ingredients in the backend and translates between table rows and the app's
 * Ingredient. Rows pass through mapIngredientRow, which turns nulls into defaults or undefined;
 * creating and updating pass through toColumns, which turns missing optional values back into
 * null. Calls on the table carry the organization id, whereas a stock change goes by its
 * difference through writeToRegister.
 */
import { changedFields } from '../../data/changed-fields';
import { readAllPages } from '../../data/read-all-pages';
import { writeToRegister } from '../../data/register-write';
import { type Row, readTime } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { generateUuid } from '../../platform/uuid';
import { mapProviderRow } from '../products/product-rows';
import { skuPayload } from '../products/sku';
import type { Ingredient } from './ingredient';

type IngredientRow = Row<'ingredients'> & { providers?: Row<'providers'> | null };

/**
 * A null stock means never counted, yet stock itself must be a number: null gives 0 with
 * isNeverCounted true, a stored 0 gives 0 with it false.
 */
const mapIngredientRow = (row: IngredientRow): Ingredient => ({
  id: row.id,
  name: row.name,
  organizationId: row.organization_id,
  category: row.category,
  unit: row.unit,
  cost: row.cost ?? 0,
  stock: row.stock ?? 0,
  isNeverCounted: row.stock === null,
  minimumStockLevel: row.minimum_stock_level ?? undefined,
  notes: row.notes || undefined,
  providerId: row.provider_id || undefined,
  providerCode: row.provider_code || undefined,
  sku: row.sku || undefined,
  categoryId: row.category_id || undefined,
  avoidTracking: row.avoid_tracking === true,
  createdAt: readTime(row.created_at),
  updatedAt: readTime(row.updated_at),
  provider: row.providers ? mapProviderRow(row.providers) : undefined,
});

/** What staff fill in. A stock left out stays as the sales have left it. */
export type IngredientInput = Omit<
  Ingredient,
  | 'organizationId'
  | 'stock'
  | 'isNeverCounted'
  | 'avoidTracking'
  | 'createdAt'
  | 'updatedAt'
  | 'provider'
> & { stock?: number; avoidTracking?: boolean };

/**
 * Null clears a column, but stock and avoid_tracking stay undefined when left out, and JSON drops
 * undefined, so an update doesn't touch them. The minimum uses ?? because 0 is a valid minimum
 * that || would turn into null.
 */
const toColumns = (ingredient: IngredientInput) => ({
  name: ingredient.name,
  category: ingredient.category,
  unit: ingredient.unit,
  cost: ingredient.cost,
  stock: ingredient.stock,
  minimum_stock_level: ingredient.minimumStockLevel ?? null,
  provider_id: ingredient.providerId || null,
  provider_code: ingredient.providerCode || null,
  notes: ingredient.notes || null,
  ...skuPayload(ingredient.sku),
  avoid_tracking: ingredient.avoidTracking,
  category_id: ingredient.categoryId || null,
});

export const ingredientsService = {
  // The second order by id gives ingredients of the same name a fixed sequence. Without it, pages
  // read in separate requests could repeat one or skip it.
  async getIngredients(organizationId: string) {
    const rows = await readAllPages<IngredientRow>((from, to) =>
      getBackendClient()
        .from('ingredients')
        .select('*, providers (*)')
        .eq('organization_id', organizationId)
        .order('name')
        .order('id')
        .range(from, to),
    );
    return rows.map(mapIngredientRow);
  },

  /** The id is made on the device, so that saving twice makes one. Without a stock, nobody counted it. */
  async createIngredient(input: IngredientInput, organizationId: string) {
    // The stock comes after the spread to replace an undefined one with null, which
    // mapIngredientRow reads back as never counted.
    await getBackendClient()
      .from('ingredients')
      .upsert({
        ...toColumns(input),
        stock: input.stock ?? null,
        id: input.id,
        organization_id: organizationId,
      })
      .throwOnError();
  },

  // Both versions pass through toColumns, so they are compared in the same form: an empty note and
  // a missing one are both null. single() makes the call fail when no row matches, for instance
  // after a deletion elsewhere; otherwise an update of no rows would pass as a success.
  async updateIngredient(ingredient: IngredientInput, opened: Ingredient, organizationId: string) {
    await getBackendClient()
      .from('ingredients')
      .update({
        ...changedFields(toColumns(ingredient), toColumns(opened)),
        updated_at: new Date().toISOString(),
      })
      .match({ id: ingredient.id, organization_id: organizationId })
      .select('id')
      .single()
      .throwOnError();
  },

  /** Refused (23503) while a configured line on a tab still names the ingredient. */
  async deleteIngredient(ingredientId: string, organizationId: string) {
    await getBackendClient()
      .from('ingredients')
      .delete()
      .match({ id: ingredientId, organization_id: organizationId })
      .throwOnError();
  },

  /** Adds to the stock as it is at that moment, never below 0; gives the new stock. */
  updateIngredientStockByDelta(ingredientId: string, delta: number, writeId = generateUuid()) {
    // A caller that may repeat a change has to pass the same writeId again, since the default is a
    // new one for each call.
    return writeToRegister('adjust_stock_once', {
      p_write_id: writeId,
      p_item_type: 'ingredient',
      p_item_id: ingredientId,
      p_amount: delta,
    });
  },
};
