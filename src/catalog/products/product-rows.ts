/*
 * Turns product rows, with the provider and category joined to them, into the types the rest of
 * the catalog uses. The select text asks for the joins, the row type describes what they bring,
 * and the product mapper passes each joined row on to its own mapper. Nulls are settled here, so
 * readers of a product meet defaults instead of raw columns in most places.
 */
import { type Row, readTime } from '../../data/rows';
import type { Product, ProductCategory, Provider } from './product';

/**
 * Must stay in step with `ProductRow`: the joined rows arrive under their table names, which
 * `mapProductRow` reads.
 */
export const PRODUCT_SELECT = '*, providers (*), product_categories (*)';

export type ProductRow = Row<'products'> & {
  providers: Row<'providers'> | null;
  product_categories: Row<'product_categories'> | null;
};

/**
 * `||` turns null and empty texts alike into undefined, so a reader has one kind of "missing" to
 * handle.
 */
export const mapProviderRow = (row: Row<'providers'>): Provider => ({
  id: row.id,
  name: row.name,
  phone: row.phone || undefined,
  bankAccountNumber: row.bank_account_number || undefined,
  bank: row.bank || undefined,
  email: row.email || undefined,
  notes: row.notes || undefined,
  organizationId: row.organization_id ?? '',
  createdAt: readTime(row.created_at),
  updatedAt: readTime(row.updated_at),
});

/**
 * A flag that is null counts as off. The tax uses `??` where the texts use `||`, because a rate of
 * 0 is a real value and must survive.
 */
export const mapProductCategoryRow = (row: Row<'product_categories'>): ProductCategory => ({
  id: row.id,
  name: row.name,
  showInSales: row.show_in_sales === true,
  printInKitchen: row.print_in_kitchen === true,
  printInBar: row.print_in_bar === true,
  organizationId: row.organization_id ?? '',
  createdAt: readTime(row.created_at),
  updatedAt: readTime(row.updated_at),
  cabysCode: row.cabys_code || undefined,
  cabysTax: row.cabys_tax ?? undefined,
  activityCode: row.activity_code || undefined,
});

/**
 * The joined category's name wins over the one stored on the product, so a renamed category shows
 * at once. A stock of null becomes 0 with `isNeverCounted` true, while a stored 0 gives 0 with it
 * false. Unlike the other flags, `isEnabled` is true unless the column is false.
 */
export const mapProductRow = (row: ProductRow): Product => ({
  id: row.id,
  name: row.name,
  category: row.product_categories?.name ?? row.category,
  categoryId: row.category_id,
  cost: row.cost ?? 0,
  price: row.price,
  stock: row.stock ?? 0,
  isNeverCounted: row.stock === null,
  minimumStockLevel: row.minimum_stock_level || undefined,
  organizationId: row.organization_id ?? '',
  providerId: row.provider_id,
  providerCode: row.provider_code,
  sku: row.sku || undefined,
  notes: row.notes,
  avoidTracking: row.avoid_tracking === true,
  isEnabled: row.is_enabled !== false,
  availableWeekdays: row.available_weekdays,
  isPinned: row.is_pinned,
  isComposite: row.is_composite,
  isSoldByWeight: row.is_sold_by_weight,
  defaultModifierCategoryId: row.default_modifier_category_id,
  provider: row.providers ? mapProviderRow(row.providers) : undefined,
  productCategory: row.product_categories
    ? mapProductCategoryRow(row.product_categories)
    : undefined,
});
