/*
 * Turns the demo menu into rows for categories, products, recipes, one bundle and one configurable
 * product. Ids are made before inserting and looked up by name, so rows can point at each other
 * without being read back. `addMenu` goes first, because `addBundle` and `addConfigurable` link to
 * the product ids it returns. Parents are inserted before the rows that refer to them.
 */
import { generateUuid } from '../../src/platform/uuid';
import { bundle, configurable, type DemoProduct, menu } from './menu';
import { type Ids, type Insert, idOf, idsFor, netPrice, recipeRows } from './rows';

/**
 * A product without `stock` is stored with 0 and not tracked, whereas an explicit 0 stays tracked.
 * Without a `minimum`, a quarter of the stock is taken, so 10 gives 3; no stock gives null.
 */
const productColumns = (product: DemoProduct) => ({
  name: product.name,
  price: netPrice(product.price),
  cost: product.cost,
  stock: product.stock ?? 0,
  minimum_stock_level: product.minimum ?? (product.stock ? Math.round(product.stock / 4) : null),
  avoid_tracking: product.stock === undefined,
  sku: product.sku ?? null,
  notes: product.notes ?? null,
  is_composite: Boolean(product.recipe),
  is_sold_by_weight: product.soldByWeight ?? false,
  is_pinned: product.pinned ?? false,
  available_weekdays: product.weekdays ?? null,
});

export async function addMenu(
  insert: Insert,
  organization_id: string,
  ingredientIds: Ids,
  providerIds: Ids,
  modifierCategories: Ids,
) {
  const categoryIds = idsFor(menu.map(({ name }) => name));
  await insert(
    'product_categories',
    menu.map(({ name, prints, cabysCode }) => ({
      id: idOf(categoryIds, name),
      name,
      print_in_kitchen: prints === 'kitchen',
      print_in_bar: prints === 'bar',
      show_in_sales: prints !== 'nowhere',
      cabys_code: cabysCode,
      cabys_tax: 13,
      activity_code: '561001',
      organization_id,
    })),
  );

  // Flattening would lose the category, so its name is copied onto each product.
  const products = menu.flatMap(({ name, products: sold }) =>
    sold.map((product) => ({ ...product, category: name })),
  );
  // The bundle is sold like a product and needs an id, but it stays out of `products`, from which
  // the recipe rows are made.
  const sold = [...products, { ...bundle, cost: 0 }];
  const productIds = idsFor(sold.map(({ name }) => name));
  await insert(
    'products',
    sold.map((product) => ({
      ...productColumns(product),
      id: idOf(productIds, product.name),
      category: product.category,
      category_id: idOf(categoryIds, product.category),
      provider_id: product.provider ? idOf(providerIds, product.provider) : null,
      provider_code: product.provider ? product.sku : null,
      default_modifier_category_id: modifierCategories[product.name] ?? null,
      organization_id,
    })),
  );
  await insert(
    'product_ingredients',
    products.flatMap(({ name, recipe }) =>
      recipeRows(recipe ?? {}, ingredientIds, organization_id).map((row) => ({
        ...row,
        product_id: idOf(productIds, name),
      })),
    ),
  );
  return productIds;
}

export async function addBundle(insert: Insert, organization_id: string, productIds: Ids) {
  const id = generateUuid();
  const promo_product_id = idOf(productIds, bundle.name);
  await insert('product_promotions', [{ id, promo_product_id, organization_id }]);
  for (const { label, mode, options } of bundle.groups) {
    const group_id = generateUuid();
    await insert('product_promotion_groups', [
      { id: group_id, product_promotion_id: id, label, mode },
    ]);
    // A fixed group starts with one of each option, any other mode with none.
    await insert(
      'product_promotion_options',
      options.map((name) => ({
        group_id,
        component_product_id: idOf(productIds, name),
        default_quantity: mode === 'fixed' ? 1 : 0,
      })),
    );
  }
}

export async function addConfigurable(
  insert: Insert,
  organization_id: string,
  productIds: Ids,
  ingredientIds: Ids,
) {
  const id = generateUuid();
  const product_id = idOf(productIds, configurable.product);
  await insert('product_configurations', [{ id, product_id, organization_id }]);
  for (const { label, mode, units, options } of configurable.groups) {
    const group_id = generateUuid();
    await insert('product_configuration_groups', [
      { id: group_id, product_configuration_id: id, label, mode, required_units: units },
    ]);
    // `options` maps the name of an ingredient to its quantity. The default is a separate number,
    // 1 in a fixed group and 0 otherwise, whatever that quantity is.
    await insert(
      'product_configuration_options',
      Object.entries(options).map(([name, quantity]) => ({
        group_id,
        ingredient_id: idOf(ingredientIds, name),
        quantity,
        default_quantity: mode === 'fixed' ? 1 : 0,
      })),
    );
  }
}
