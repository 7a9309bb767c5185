import { randomUUID } from 'node:crypto';
import { connectAt } from '../backend/local-network';
import { DEMO } from '../e2e/testing/demo';
import type { Restaurant } from '../e2e/testing/start-restaurant';

/** A Friday night at the demo: 800 products with 3,000 lines of recipes, and 80 open tabs of 20 lines. */
export async function fillRestaurant({ signedIn }: Restaurant) {
  const kept = signedIn.origins
    .flatMap(({ localStorage }) => localStorage)
    .find(({ name }) => name === `orgConnectionCredentials:${DEMO.slug}`);
  const { supabaseUrl, supabaseAnonKey } = JSON.parse(kept?.value ?? '{}');
  const client = connectAt()({ url: supabaseUrl, anonKey: supabaseAnonKey });
  const { data } = await client.auth.signInWithPassword(DEMO);
  const { data: menu } = await client.from('products').select().throwOnError();
  const [{ organization_id = '' } = {}] = menu;

  const products = Array.from({ length: 800 - menu.length }, (_, index) => ({
    id: randomUUID(),
    organization_id,
    name: `Plato del día ${index + 1}`,
    category: menu[index % menu.length]?.category ?? '',
    category_id: menu[index % menu.length]?.category_id,
    price: 3000,
    stock: 1000,
  }));
  await client.from('products').insert(products).throwOnError();
  const { data: ingredients } = await client
    .from('ingredients')
    .select('id, organization_id')
    .limit(4)
    .throwOnError();
  const recipes = products.flatMap(({ id: product_id }) =>
    ingredients.map(({ id: ingredient_id, organization_id }) => ({
      product_id,
      ingredient_id,
      quantity: 50,
      organization_id,
    })),
  );
  await client.from('product_ingredients').insert(recipes).throwOnError();

  const tabs = Array.from({ length: 80 }, (_, index) => ({
    id: randomUUID(),
    organization_id,
    created_by: data.user?.id,
    customer_name: `Mesa ${index + 1}`,
  }));
  await client.from('tabs').insert(tabs).throwOnError();
  const lines = tabs.flatMap(({ id: tab_id }) =>
    products.slice(0, 20).map((product) => ({
      tab_id,
      organization_id,
      product_id: product.id,
      product_name: product.name,
      product_category: product.category,
      category_id: product.category_id,
      quantity: 2,
      unit_price: product.price,
    })),
  );
  await client.from('tab_items').insert(lines).throwOnError();
}
