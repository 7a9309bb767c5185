/*
 * Reads, saves and deletes the modifiers of an organization, each together with its recipe. Rows
 * become catalog objects in mapProductModifierRow, and toColumns goes the other way for saving. A
 * save goes through one call that takes the modifier and its ingredients as separate parameters,
 * while a delete goes straight to the table.
 */
import { changedFields } from '../../data/changed-fields';
import { readAllPages } from '../../data/read-all-pages';
import { writeToRegister } from '../../data/register-write';
import { type Row, readTime } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import type { IngredientAmount } from '../ingredients/ingredient';
import { toRecipeColumns } from '../ingredients/recipe-rows';
import type { ProductModifier } from './modifier';

const PRODUCT_MODIFIER_SELECT = '*, product_modifier_ingredients (ingredient_id, quantity)';

type ProductModifierRow = Row<'product_modifiers'> & {
  product_modifier_ingredients: Pick<
    Row<'product_modifier_ingredients'>,
    'ingredient_id' | 'quantity'
  >[];
};

/**
 * Null and empty text both become undefined for the type and the notes, so readers have a single
 * case for "none".
 */
const mapProductModifierRow = (row: ProductModifierRow): ProductModifier => ({
  id: row.id,
  name: row.name,
  organizationId: row.organization_id ?? '',
  type: row.type || undefined,
  notes: row.notes || undefined,
  price: row.price,
  ingredients: row.product_modifier_ingredients.map((line) => ({
    ingredientId: line.ingredient_id,
    quantity: line.quantity,
  })),
  categoryId: row.category_id,
  createdAt: readTime(row.created_at),
  updatedAt: readTime(row.updated_at),
});

/**
 * Brings missing, empty and null values to one form, so that a modifier from the form and a stored
 * one can be compared: notes of null and of undefined both give null here. Ingredients that aren't
 * given stay undefined, which is not the same as an empty list.
 */
const toColumns = (modifier: ProductModifierInput) => ({
  name: modifier.name,
  type: modifier.type || null,
  notes: modifier.notes || null,
  price: modifier.price ?? 0,
  category_id: modifier.categoryId || null,
  ingredients: modifier.ingredients && toRecipeColumns(modifier.ingredients),
});

/** Without ingredients given, a known modifier keeps its recipe; an empty list clears it. */
export type ProductModifierInput = {
  id: string;
  name: string;
  type?: string;
  notes?: string | null;
  price?: number;
  categoryId?: string | null;
  ingredients?: readonly IngredientAmount[];
};

export const productModifiersService = {
  /** Newest first. */
  async getProductModifiers(organizationId: string) {
    // Many modifiers can share a creation time, so the id settles their order; without it a row
    // could turn up on two pages or on none.
    const rows = await readAllPages<ProductModifierRow>((from, to) =>
      getBackendClient()
        .from('product_modifiers')
        .select(PRODUCT_MODIFIER_SELECT)
        .eq('organization_id', organizationId)
        .order('created_at', { ascending: false })
        .order('id')
        .range(from, to),
    );
    return rows.map(mapProductModifierRow);
  },

  /** New or known. The id is made on the device, so that saving twice makes one. */
  async saveProductModifier(
    modifier: ProductModifierInput,
    organizationId: string,
    opened?: ProductModifier,
  ) {
    const columns = toColumns(modifier);
    // With the opened modifier at hand, both sides pass through toColumns before they are
    // compared, so a mere change from undefined to null is no difference. Without it, all columns
    // are sent.
    const { ingredients, ...changes } = opened
      ? changedFields(columns, toColumns(opened))
      : columns;
    await writeToRegister('save_modifier', {
      p_organization_id: organizationId,
      p_id: modifier.id,
      p_modifier: changes,
      p_ingredients: ingredients,
    });
  },

  async deleteProductModifier(modifierId: string) {
    // The client reports a failure in its result by default; throwOnError makes the promise reject
    // instead.
    await getBackendClient().from('product_modifiers').delete().eq('id', modifierId).throwOnError();
  },
};
