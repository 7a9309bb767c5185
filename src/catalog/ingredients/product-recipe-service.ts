/*
 * Reads and replaces the recipes of products, kept as one product_ingredients row per line. Two
 * reads give plain recipe lines, for one product or in pages for a whole organization; a third
 * joins the name, unit and cost that the editor needs. Saving doesn't touch single lines:
 * setRecipe sends the list to a database function and maps the rows that it returns.
 */
import { readAllPages } from '../../data/read-all-pages';
import { type Row, readTime } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import type { IngredientAmount, RecipeLine } from './ingredient';
import { toRecipeColumns } from './recipe-rows';

type RecipeRow = Row<'product_ingredients'>;

const mapRecipeRow = (row: RecipeRow): RecipeLine => ({
  id: row.id,
  productId: row.product_id,
  ingredientId: row.ingredient_id,
  quantity: row.quantity,
  organizationId: row.organization_id,
  createdAt: readTime(row.created_at),
});

export const productRecipeService = {
  async getByProduct(productId: string) {
    const { data } = await getBackendClient()
      .from('product_ingredients')
      .select()
      .eq('product_id', productId)
      .order('created_at')
      .throwOnError();
    return data.map(mapRecipeRow);
  },

  /** With what the recipe editor shows of each ingredient. */
  async getWithIngredients(productId: string) {
    const { data } = await getBackendClient()
      .from('product_ingredients')
      .select('quantity, ingredients (id, name, unit, cost)')
      .eq('product_id', productId)
      .order('created_at')
      .throwOnError();
    // The cost is split off so that null can become 0, as in the ingredient list; the editor's
    // totals need a number.
    return data.map(({ quantity, ingredients: { cost, ...ingredient } }) => ({
      quantity,
      ingredient: { ...ingredient, cost: cost ?? 0 },
    }));
  },

  /** Every recipe of the organization, product by product. */
  async getProductIngredients(organizationId: string) {
    // Ordering by product keeps the lines of a recipe together, and the id settles equal times, so
    // that no line is repeated or skipped between pages.
    const rows = await readAllPages<RecipeRow>((from, to) =>
      getBackendClient()
        .from('product_ingredients')
        .select()
        .eq('organization_id', organizationId)
        .order('product_id')
        .order('created_at')
        .order('id')
        .range(from, to),
    );
    return rows.map(mapRecipeRow);
  },

  // The lines must be the complete recipe, not just the changed ones.
  async setRecipe(productId: string, organizationId: string, lines: readonly IngredientAmount[]) {
    const { data } = await getBackendClient()
      .rpc('replace_recipe', {
        p_organization_id: organizationId,
        p_product_id: productId,
        p_lines: toRecipeColumns(lines),
      })
      .throwOnError();
    return (data as RecipeRow[]).map(mapRecipeRow);
  },
};
