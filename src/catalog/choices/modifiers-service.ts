import { readAllPages } from '../../data/read-all-pages';
import { type Row, readTime } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { generateUuid } from '../../platform/uuid';
import type { IngredientAmount } from '../ingredients/ingredient';
import type { ProductModifier } from './modifier';

const PRODUCT_MODIFIER_SELECT = '*, product_modifier_ingredients (ingredient_id, quantity)';

type ProductModifierRow = Row<'product_modifiers'> & {
  product_modifier_ingredients: Pick<
    Row<'product_modifier_ingredients'>,
    'ingredient_id' | 'quantity'
  >[];
};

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

/** Without ingredients given, a known modifier keeps its recipe; an empty list clears it. */
export type ProductModifierInput = {
  name: string;
  type?: string;
  notes?: string | null;
  price?: number;
  categoryId?: string | null;
  ingredients?: readonly IngredientAmount[];
};

async function save(id: string, modifier: ProductModifierInput, organizationId: string) {
  const { data } = await getBackendClient()
    .rpc('save_modifier', {
      p_organization_id: organizationId,
      p_id: id,
      p_modifier: {
        name: modifier.name,
        type: modifier.type || null,
        notes: modifier.notes || null,
        price: modifier.price ?? 0,
        category_id: modifier.categoryId || null,
      },
      p_ingredients: modifier.ingredients?.map(({ ingredientId, quantity }) => ({
        ingredient_id: ingredientId,
        quantity,
      })),
    })
    .throwOnError();
  return data as Row<'product_modifiers'>;
}

export const productModifiersService = {
  /** Newest first. */
  async getProductModifiers(organizationId: string) {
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

  createProductModifier: (modifier: ProductModifierInput, organizationId: string) =>
    save(generateUuid(), modifier, organizationId),

  async updateProductModifier(
    modifier: ProductModifierInput & { id: string; organizationId: string },
  ) {
    await save(modifier.id, modifier, modifier.organizationId);
  },

  async deleteProductModifier(modifierId: string) {
    await getBackendClient().from('product_modifiers').delete().eq('id', modifierId).throwOnError();
  },
};
