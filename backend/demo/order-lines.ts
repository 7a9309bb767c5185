import type { BackendClient } from '../../src/data/backend-client';
import { generateUuid } from '../../src/platform/uuid';

export const readDishes = async (client: BackendClient, organizationId: string) => {
  const { data } = await client
    .from('products')
    .select('id, name, category, category_id, price, product_categories (print_in_kitchen)')
    .eq('organization_id', organizationId)
    .throwOnError();
  return data;
};
export type Dishes = Awaited<ReturnType<typeof readDishes>>;

/** The rows of what was ordered by name, each with its dish. */
export const linesOf = (items: Record<string, number>, dishes: Dishes) =>
  Object.entries(items).map(([name, quantity]) => {
    const dish = dishes.find((product) => product.name === name);
    if (!dish) throw new Error(`Somebody orders "${name}", which is not on the menu.`);
    const row = {
      id: generateUuid(),
      product_id: dish.id,
      product_name: dish.name,
      product_category: dish.category,
      category_id: dish.category_id,
      quantity,
      unit_price: dish.price,
    };
    return { dish, row };
  });
