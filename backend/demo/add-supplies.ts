/*
 * Puts the suppliers, the ingredients and the modifiers of dishes into a new organization. Ids are
 * made from the names before anything is inserted, so rows can point to each other without reading
 * the tables back. `addSupplies` has to run first, because `addModifiers` needs its
 * `ingredientIds` for the recipes.
 */
import { modifiers } from './menu';
import { type Ids, type Insert, idOf, idsFor, netPrice, recipeRows } from './rows';
import { ingredients, providers, supplierCode } from './supplies';

export async function addSupplies(insert: Insert, organization_id: string) {
  const providerIds = idsFor(providers.map(({ name }) => name));
  const groupIds = idsFor(ingredients.map(({ group }) => group));
  const ingredientIds = idsFor(ingredients.flatMap(({ items }) => items.map(({ name }) => name)));
  await insert(
    'providers',
    providers.map((provider) => ({
      ...provider,
      id: idOf(providerIds, provider.name),
      organization_id,
    })),
  );
  await insert(
    'ingredient_categories',
    Object.entries(groupIds).map(([name, id]) => ({ id, name, organization_id })),
  );
  // Comes after the two inserts above, whose ids these rows carry. An ingredient without a minimum
  // of its own gets a fifth of its stock, so a stock of 100 gives 20; a minimum of 0 would stay 0.
  await insert(
    'ingredients',
    ingredients.flatMap(({ group, provider, items }) =>
      items.map(({ minimum, ...item }) => ({
        category: 'food' as const,
        ...item,
        id: idOf(ingredientIds, item.name),
        minimum_stock_level: minimum ?? item.stock / 5,
        category_id: idOf(groupIds, group),
        provider_id: idOf(providerIds, provider),
        provider_code: supplierCode(item.name),
        organization_id,
      })),
    ),
  );
  return { ingredientIds, providerIds };
}

export async function addModifiers(insert: Insert, organization_id: string, ingredientIds: Ids) {
  const categoryIds = idsFor(modifiers.map(({ category }) => category));
  await insert(
    'product_modifier_categories',
    Object.entries(categoryIds).map(([name, id]) => ({ id, name, organization_id })),
  );
  for (const { category, type, modifiers: offered } of modifiers) {
    // Made anew for each category, so one modifier name used in two categories does not share an
    // id.
    const ids = idsFor(offered.map(({ name }) => name));
    await insert(
      'product_modifiers',
      offered.map(({ name, price }) => ({
        id: idOf(ids, name),
        name,
        type,
        price: netPrice(price),
        category_id: idOf(categoryIds, category),
        organization_id,
      })),
    );
    // These rows name the modifiers by `modifier_id`, so the modifiers go in before them.
    await insert(
      'product_modifier_ingredients',
      offered.flatMap(({ name, recipe }) =>
        recipeRows(recipe ?? {}, ingredientIds, organization_id).map((row) => ({
          ...row,
          modifier_id: idOf(ids, name),
        })),
      ),
    );
  }
  // From product name to modifier category id, which `addMenu` receives. A product listed under
  // two categories would keep only the later one.
  return Object.fromEntries(
    modifiers.flatMap(({ category, offeredWith = [] }) =>
      offeredWith.map((product) => [product, idOf(categoryIds, category)]),
    ),
  );
}
