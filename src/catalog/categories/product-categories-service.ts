import { changedFields } from '../../data/changed-fields';
import { readAllPages } from '../../data/read-all-pages';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import type { ProductCategory } from '../products/product';
import { mapProductCategoryRow } from '../products/product-rows';

export type ProductCategoryInput = Omit<
  ProductCategory,
  'organizationId' | 'createdAt' | 'updatedAt'
>;

const toColumns = (category: ProductCategoryInput) => ({
  name: category.name,
  show_in_sales: category.showInSales,
  print_in_kitchen: category.printInKitchen,
  print_in_bar: category.printInBar,
  cabys_code: category.cabysCode ?? '',
  cabys_tax: category.cabysTax ?? 0,
  activity_code: category.activityCode || null,
});

export const CATEGORY_IN_USE = 'Cannot delete category with associated products';

export const productCategoriesService = {
  /** By name. */
  async getProductCategories(organizationId: string) {
    const rows = await readAllPages<Row<'product_categories'>>((from, to) =>
      getBackendClient()
        .from('product_categories')
        .select()
        .eq('organization_id', organizationId)
        .order('name')
        .range(from, to),
    );
    return rows.map(mapProductCategoryRow);
  },

  /** The id is made on the device, so that saving twice makes one. */
  async createProductCategory(category: ProductCategoryInput, organizationId: string) {
    await getBackendClient()
      .from('product_categories')
      .upsert({ ...toColumns(category), id: category.id, organization_id: organizationId })
      .throwOnError();
  },

  async updateProductCategory(category: ProductCategoryInput, opened: ProductCategoryInput) {
    await getBackendClient()
      .from('product_categories')
      .update({
        ...changedFields(toColumns(category), toColumns(opened)),
        updated_at: new Date().toISOString(),
      })
      .eq('id', category.id)
      .select('id')
      .single()
      .throwOnError();
  },

  /** Refused while a product is in it. */
  async deleteProductCategory(categoryId: string) {
    const { data } = await getBackendClient()
      .from('products')
      .select('id')
      .eq('category_id', categoryId)
      .limit(1)
      .throwOnError();
    if (data.length > 0) throw new Error(CATEGORY_IN_USE);
    await getBackendClient()
      .from('product_categories')
      .delete()
      .eq('id', categoryId)
      .throwOnError();
  },
};
