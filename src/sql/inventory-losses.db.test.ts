/*
 * Checks what the database does when a cashier reports a loss, either of a catalog item or of part
 * of a line on a tab. The reports go through `device`, with the cashier's rights, while `soda`
 * prepares the rows and reads the outcome directly. The tests share one database, so each makes
 * its own products and tabs.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { openSoda } from './testing/soda';

const soda = await openSoda();
afterAll(soda.close);
const device = soda.as(soda.cashier);

/**
 * The table name goes into the SQL text itself, since a parameter can't stand for one. A missing
 * row gives NaN, which matches none of the expected numbers.
 */
const stockOf = async (table: string, id: string) =>
  Number((await soda.sql(`select stock from ${table} where id = $1`, [id]))[0]?.stock);

test('a lost dish takes its recipe out of the stock, and nothing of its own', async () => {
  const dish = await soda.addProduct({ is_composite: true, avoid_tracking: true });
  const egg = { name: 'Huevo', category: 'food', unit: 'unit', stock: 10 };
  const counted = await soda.add('ingredients', egg);
  const uncounted = await soda.add('ingredients', { ...egg, avoid_tracking: true });
  for (const ingredient_id of [counted, uncounted]) {
    await soda.add('product_ingredients', { product_id: dish, ingredient_id, quantity: 0.5 });
  }
  // Three dishes at 0.5 egg each take 1.5 from the counted egg, 10 to 8.5. The egg and the dish
  // with `avoid_tracking` stay at 10.
  await device
    .rpc('report_catalog_loss', { p_item_type: 'product', p_item_id: dish, p_quantity: 3 })
    .throwOnError();
  expect(await stockOf('ingredients', counted)).toBe(8.5);
  expect(await stockOf('ingredients', uncounted)).toBe(10);
  expect(await stockOf('products', dish)).toBe(10);
});

test('a recipe that names the ingredient of another restaurant takes none of it', async () => {
  const others = randomUUID();
  await soda.sql(`insert into organizations (id, name, slug) values ($1, 'Soda Luz', 'luz')`, [
    others,
  ]);
  const dish = await soda.addProduct({ is_composite: true });
  const egg = { name: 'Huevo', category: 'food', unit: 'unit', stock: 10, organization_id: others };
  const ingredient_id = await soda.add('ingredients', egg);
  await soda.add('product_ingredients', { product_id: dish, ingredient_id, quantity: 1 });
  await device
    .rpc('report_catalog_loss', { p_item_type: 'product', p_item_id: dish, p_quantity: 3 })
    .throwOnError();
  // Three dishes at one egg each would have left 7.
  expect(await stockOf('ingredients', ingredient_id)).toBe(10);
});

test('what is left of a weighed line costs what the catalog says', async () => {
  const product_id = await soda.addProduct({ is_sold_by_weight: true, price: 6000 });
  const tab = await soda.addTab();
  const line = await soda.addLine(tab, { product_id, weight_kg: 1, unit_price: 5000 });
  await device
    .rpc('report_tab_item_loss', { p_tab_item_id: line, p_quantity: 0.25, p_note: '  ' })
    .throwOnError();
  // The line goes from 1 kg to 0.75 kg, and its `unit_price` becomes 0.75 × 6000 = 4500: the
  // catalog's price per kilo counts, not the 5000 that the line had.
  expect(
    await soda.sql('select weight_kg, unit_price from tab_items where id = $1', [line]),
  ).toEqual([{ weight_kg: '0.750', unit_price: '4500.0000' }]);
  const [loss] = await soda.sql('select * from inventory_losses where tab_id = $1', [tab]);
  // A note of nothing but spaces is stored as null. The loss itself keeps the 5000 of the line.
  expect(loss).toMatchObject({ quantity: '0.250', unit: 'kg', note: null });
  expect(Number(loss?.unit_price)).toBe(5000);
});

// The last case asks for a whole 1, an amount that neither of the first two messages is about, so
// that the closed tab is what refuses it.
test.each([
  ['half an empanada', {}, 0.5, 'Loss quantity must be a whole number'],
  ['more than was ordered', {}, 2, 'Loss quantity exceeds the tab line'],
  ['a line that was paid', { is_open: false }, 1, 'Tab is closed'],
])('%s can not be lost', async (_, tab, quantity, message) => {
  const line = await soda.addLine(await soda.addTab(tab));
  const { error } = await device.rpc('report_tab_item_loss', {
    p_tab_item_id: line,
    p_quantity: quantity,
  });
  expect(error?.message).toBe(message);
});
