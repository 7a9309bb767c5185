import type { Product, ProductCategory } from '../catalog/products/product';
import type { Database } from '../data/database.types';
import { parseTimestamp } from '../i18n/dates';
import { byOrderTime } from './line-order';
import type { Tab, TabItem } from './tab';
import {
  CONFIGURATION_COMPONENTS_EMBED,
  type LinePartRows,
  mapLineParts,
  PROMOTION_COMPONENTS_EMBED,
  TAB_ITEM_MODIFIERS_EMBED,
} from './tab-line-rows';

const LINE_SELECT = `id, product_id, product_name, product_category, category_id, quantity, unit_price,
  discount, notes, customer_position, weight_kg, created_at,
  category:product_categories!category_id (id, name, print_in_kitchen, print_in_bar, cabys_code,
    cabys_tax, activity_code),
  product:products!product_id (stock, avoid_tracking, is_composite, category_id, is_sold_by_weight),
  ${PROMOTION_COMPONENTS_EMBED}, ${CONFIGURATION_COMPONENTS_EMBED}, ${TAB_ITEM_MODIFIERS_EMBED}`;

/** A tab with its lines and all that they consist of. */
export const TAB_SELECT = `*, tab_items (${LINE_SELECT})`;

type Rows = Database['public']['Tables'];

/** The schema would let these be empty; no writer does. */
type Filled<
  Table extends keyof Rows,
  Column extends keyof Rows[Table]['Row'],
> = Rows[Table]['Row'] & {
  [Key in Column]: NonNullable<Rows[Table]['Row'][Key]>;
};

export type TabRow = Filled<
  'tabs',
  'created_at' | 'updated_at' | 'created_by' | 'organization_id'
> & {
  tab_items?: TabLineRow[];
};

export type FilledLine = Filled<'tab_items', 'product_id' | 'quantity'>;

type TabLineRow = FilledLine &
  LinePartRows & {
    category: CategoryRow | null;
    product: Pick<
      Rows['products']['Row'],
      'stock' | 'avoid_tracking' | 'is_composite' | 'category_id' | 'is_sold_by_weight'
    > | null;
  };

type CategoryRow = Pick<
  Rows['product_categories']['Row'],
  'id' | 'name' | 'print_in_kitchen' | 'print_in_bar' | 'cabys_code' | 'cabys_tax' | 'activity_code'
>;

export function mapTabRows(rows: TabRow[]): Tab[] {
  const products = new Map<string, Product>();
  return rows.map((row) => mapTabRow(row, products));
}

/** Lines that sold the same share one product: a busy evening is saved and restored in no time. */
export const mapTabRow = (row: TabRow, products = new Map<string, Product>()): Tab => ({
  id: row.id,
  customerName: row.customer_name,
  discount: Number(row.discount ?? 0),
  isOpen: row.is_open ?? false,
  isCredit: row.is_credit ?? false,
  isQuickSale: row.is_quick_sale ?? undefined,
  createdAt: new Date(row.created_at),
  updatedAt: new Date(row.updated_at),
  createdBy: row.created_by,
  organizationId: row.organization_id,
  tableId: row.table_id,
  ivaDisabled: row.iva_disabled ?? false,
  serviceChargeDisabled: row.service_charge_disabled ?? false,
  isTakeaway: row.is_takeaway ?? false,
  partySize: row.party_size || undefined,
  serverName: row.server_name || undefined,
  items: (row.tab_items ?? [])
    .map((line) => mapTabLineRow(line, row.organization_id, products))
    .sort(byOrderTime),
});

const mapTabLineRow = (
  row: TabLineRow,
  organizationId: string,
  products: Map<string, Product>,
): TabItem => ({
  id: row.id,
  productId: row.product_id,
  product: productOfLine(row, organizationId, products),
  quantity: row.quantity,
  unitPrice: Number(row.unit_price),
  discount: Number(row.discount ?? 0),
  notes: row.notes || undefined,
  customerPosition: row.customer_position ?? undefined,
  weightKg: row.weight_kg === null ? undefined : Number(row.weight_kg),
  createdAt: parseTimestamp(row.created_at),
  ...mapLineParts(row),
});

function productOfLine(row: TabLineRow, organizationId: string, products: Map<string, Product>) {
  const { product_id, product_name, product_category, category_id, unit_price } = row;
  const sold = [product_id, product_name, product_category, category_id, unit_price].join('\n');
  const product = products.get(sold) ?? mapProduct(row, organizationId);
  products.set(sold, product);
  return product;
}

/** The product as it was sold: name, category and price are the line's, the flags today's. */
const mapProduct = (row: TabLineRow, organizationId: string): Product => ({
  id: row.product_id,
  name: row.product_name,
  category: row.product_category,
  price: Number(row.unit_price),
  cost: 0,
  organizationId,
  stock: Number(row.product?.stock ?? 0),
  isNeverCounted: row.product?.stock === null,
  avoidTracking: row.product?.avoid_tracking ?? false,
  isComposite: row.product?.is_composite ?? false,
  isSoldByWeight: row.product?.is_sold_by_weight ?? false,
  categoryId: row.product?.category_id ?? row.category_id ?? '',
  productCategory: row.category ? mapCategory(row.category, organizationId) : undefined,
});

/** Always the same one, so that a category that was read again equals itself. */
const NOT_READ = new Date(0);

const mapCategory = (row: CategoryRow, organizationId: string): ProductCategory => ({
  id: row.id,
  name: row.name,
  printInKitchen: row.print_in_kitchen ?? false,
  printInBar: row.print_in_bar ?? false,
  showInSales: true,
  cabysCode: row.cabys_code ?? undefined,
  cabysTax: row.cabys_tax ?? undefined,
  activityCode: row.activity_code ?? undefined,
  organizationId,
  createdAt: NOT_READ,
  updatedAt: NOT_READ,
});
