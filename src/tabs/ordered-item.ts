import { toTabItemModifiers } from './line-modifiers';
import type { OrderLine } from './order-line';
import type { OrderLineRow } from './order-line-rows';
import type { TabItem } from './tab';

/** The line as screens and tickets show it, before the backend has it. */
export const toTabItem = (
  row: OrderLineRow,
  { product, modifiers }: OrderLine,
  createdAt: Date,
): TabItem => ({
  id: row.id,
  productId: row.product_id,
  product,
  quantity: row.quantity,
  unitPrice: row.unit_price,
  discount: 0,
  notes: row.notes,
  customerPosition: row.customer_position,
  weightKg: row.weight_kg,
  createdAt,
  modifiers: row.modifiers && toTabItemModifiers(row.id, modifiers),
  promotionComponents: row.promotion_components?.map((component) => ({
    id: `${row.id}:${component.product_id}`,
    tabItemId: row.id,
    componentProductId: component.product_id,
    quantity: component.quantity,
    productName: component.product_name,
  })),
  configurationComponents: row.configuration_components?.map((component) => ({
    id: `${row.id}:${component.ingredient_id}`,
    tabItemId: row.id,
    ingredientId: component.ingredient_id,
    quantity: component.quantity,
    ingredientName: component.ingredient_name,
  })),
});
