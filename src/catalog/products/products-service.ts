import { changedFields } from '../../data/changed-fields';
import { readAllPages } from '../../data/read-all-pages';
import { writeToRegister } from '../../data/register-write';
import { getBackendClient } from '../../data/tenant-service';
import { generateUuid } from '../../platform/uuid';
import type { IngredientAmount } from '../ingredients/ingredient';
import { toRecipeColumns } from '../ingredients/recipe-rows';
import type { Product } from './product';
import { mapProductRow, PRODUCT_SELECT, type ProductRow } from './product-rows';
import { skuPayload } from './sku';

/** What staff fill in. What is left out of a known product stays as it is. */
export type ProductInput = Omit<
  Product,
  'id' | 'organizationId' | 'stock' | 'isNeverCounted' | 'provider' | 'productCategory'
> & { id: string; stock?: number };

const toColumns = (product: ProductInput) => ({
  name: product.name,
  category: product.category,
  category_id: product.categoryId,
  cost: product.cost || null,
  price: product.price,
  stock: product.stock,
  minimum_stock_level: product.minimumStockLevel || null,
  provider_id: product.providerId || null,
  provider_code: product.providerCode || null,
  ...skuPayload(product.sku),
  notes: product.notes || null,
  avoid_tracking: product.avoidTracking ?? false,
  is_enabled: product.isEnabled ?? true,
  available_weekdays: product.availableWeekdays ?? null,
  is_pinned: product.isPinned,
  is_composite: product.isComposite ?? false,
  is_sold_by_weight: product.isSoldByWeight ?? false,
  default_modifier_category_id: product.defaultModifierCategoryId ?? null,
});

/** The product and its recipe are saved together or not at all; twice is once. */
const save =
  (isNew: boolean) =>
  (
    product: ProductInput,
    organizationId: string,
    recipe?: readonly IngredientAmount[],
    opened?: Product,
  ) =>
    writeToRegister('save_product', {
      p_organization_id: organizationId,
      p_id: product.id,
      p_is_new: isNew,
      p_product: {
        ...(opened ? changedFields(toColumns(product), toColumns(opened)) : toColumns(product)),
        // Left blank in a new one, nobody has counted it yet.
        ...(isNew && { stock: product.stock ?? null }),
      },
      p_recipe: recipe && toRecipeColumns(recipe),
    });

export const productsService = {
  /** By name, with those that are off sale. */
  async getProducts(organizationId: string) {
    const rows = await readAllPages<ProductRow>((from, to) =>
      getBackendClient()
        .from('products')
        .select(PRODUCT_SELECT)
        .eq('organization_id', organizationId)
        .order('name')
        .order('id')
        .range(from, to),
    );
    return rows.map(mapProductRow);
  },

  /** The id is made on the device. */
  createProduct: save(true),

  /** A bundle goes on or off sale with its product; the database sees to that. */
  updateProduct: save(false),

  /** Refused (23503) once the product has been sold. */
  async deleteProduct(productId: string) {
    await getBackendClient().from('products').delete().eq('id', productId).throwOnError();
  },

  /** Adds to the stock as it is at that moment, never below 0; gives the new stock. */
  updateProductStockByDelta(productId: string, delta: number, writeId = generateUuid()) {
    return writeToRegister('adjust_stock_once', {
      p_write_id: writeId,
      p_item_type: 'product',
      p_item_id: productId,
      p_amount: delta,
    });
  },

  async togglePinProduct(productId: string, isPinned: boolean) {
    await getBackendClient()
      .from('products')
      .update({ is_pinned: isPinned })
      .eq('id', productId)
      .throwOnError();
  },
};
