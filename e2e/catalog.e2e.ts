/*
 * Edits products, ingredients, categories and modifiers through their dialogs, and looks into the
 * database where the page alone could not prove the result. Short helpers open a menu, choose from
 * a list or find a card by its text. Several tests disturb the work on purpose, with lost answers,
 * double presses or a sale made meanwhile, and expect it to be saved once and nothing else to
 * change. All of them work on the demo organization, so names and counts depend on what it holds.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { press } from './testing/cashier';
import { openSignedIn, PHONE } from './testing/open';
import { connectToDemo } from './testing/open-day';
import { doubleTap } from './testing/thumb';

/**
 * Matched in full, since `Add Product` would otherwise find `Add product with recipe` as well.
 */
const manage = async (page: Page, entry: string) => {
  await press(page, 'Manage');
  await page.getByRole('menuitem', { name: entry, exact: true }).click();
};

/**
 * The option is looked for on the whole page, because a list may be drawn outside the dialog that
 * opened it.
 */
const choose = async (page: Page, field: string | RegExp, option: string) => {
  await page.getByRole('combobox', { name: field }).click();
  await page.getByRole('option', { name: option }).click();
};

/** The menu of one card. */
const act = async (page: Page, article: string, entry: string) => {
  await press(page, `Actions: ${article}`);
  await page.getByRole('menuitem', { name: entry, exact: true }).click();
};

/**
 * Any card that contains the text matches, and Playwright refuses to act on two at once, so the
 * name has to single out one.
 */
const card = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name });

test('a dish is made with its recipe, on a bad connection, and only once', async () => {
  const page = await openSignedIn('/products', PHONE);
  await manage(page, 'Add product with recipe');
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Product Name').fill('Arroz con tilapia');
  await choose(page, /^Category/, 'Platos fuertes');
  for (const ingredient of ['Pollo', 'Arroz', 'Tilapia']) {
    await choose(page, /^Add ingredients/, ingredient);
  }
  // The second tap can land where the next ingredient has moved up. Only Pollo may go: the recipe
  // read at the end still has two ingredients.
  await doubleTap(page, 'Delete: Pollo', 120);
  await dialog.getByLabel('Quantity: Tilapia').fill('160');
  await dialog.getByText('₡1,105.20').waitFor();
  await dialog.getByLabel('Final price').fill('4.500');

  // The answers are lost, and everything was saved.
  await page.evaluate(() => {
    // The true `fetch` is kept here, for the calls inside and for putting it back when `mended` is
    // fired.
    const { fetch } = window;
    window.fetch = async (...call) => {
      const answer = await fetch(...call);
      // The server has done its work by now. The page gets the kind of error that a browser gives
      // for a broken connection, and can't tell whether anything was saved.
      if (answer.url.endsWith('save_product')) throw new TypeError('Failed to fetch');
      return answer;
    };
    window.addEventListener('mended', () => Object.assign(window, { fetch }));
  });
  const save = dialog.getByRole('button', { name: 'Add product with recipe' });
  await save.dblclick();
  await page.getByText('We could not reach the server').first().waitFor();
  await page.evaluate(() => window.dispatchEvent(new Event('mended')));
  // With the double click before it, this asks once more for a dish that is already stored, and
  // still only one may exist.
  await save.click();
  await dialog.waitFor({ state: 'hidden' });

  await page.getByPlaceholder('Search Products').fill('tilapia');
  await card(page, 'Arroz con tilapia').getByText('₡4,500.00').waitFor();
  const { client } = await connectToDemo();
  const { data } = await client
    .from('products')
    .select('price, product_ingredients (quantity)')
    .eq('name', 'Arroz con tilapia')
    .throwOnError();
  // The price is stored without the 23% that the final one includes: 4,500 / 1.23 is 3,658.5366.
  // Arroz keeps the quantity 1 that nobody typed.
  expect(data).toEqual([
    { price: 3658.5366, product_ingredients: [{ quantity: 1 }, { quantity: 160 }] },
  ]);
});

test('a corrected price leaves the recipe and the stock alone, and stock is counted in', async () => {
  const page = await openSignedIn('/products');
  const dialog = page.getByRole('dialog');
  const search = page.getByPlaceholder('Search Products');
  await search.fill('tres leches');
  await act(page, 'Tres leches', 'Edit');
  const { client } = await connectToDemo();
  // Asks the database and not the page, which might still show an older number.
  const stockOf = async (name: string) => {
    const { data } = await client.from('products').select('stock').eq('name', name).single();
    return data?.stock;
  };
  // Meanwhile somebody sells all but two.
  await client.from('products').update({ stock: 2 }).eq('name', 'Tres leches').throwOnError();
  // The dialog was opened before the stock fell to 2. Saving the price must not write back the
  // stock that it had loaded then.
  await dialog.getByLabel('Final price').fill('2200');
  await page.keyboard.press('Enter');
  await dialog.waitFor({ state: 'hidden' });
  await card(page, 'Tres leches').getByText('₡2,200.00').waitFor();
  expect(await stockOf('Tres leches')).toBe(2);

  await act(page, 'Tres leches', 'Remove stock');
  await dialog.getByLabel('Quantity').fill('5');
  // Taking 5 from 2 is shown as 0, never as less. It is cancelled, so the 2 are still there for
  // the next step.
  await dialog.getByText('New stock: 0').waitFor();
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await act(page, 'Tres leches', 'Add stock');
  await dialog.getByLabel('Quantity').fill('10');
  const confirm = dialog.getByRole('button', { name: 'Confirm' });
  await page.context().setOffline(true);
  await confirm.click();
  await page.getByText('We could not reach the server').waitFor();
  await page.context().setOffline(false);
  // The dialog has kept its 10 through the failure. 2 and 10 make 12, and 22 would mean that the
  // first attempt had counted too.
  await confirm.click();
  await expect.poll(() => stockOf('Tres leches')).toBe(12);

  await search.fill('');
  await press(page, /^Out of Stock/);
  await dialog.getByText('Queque seco').waitFor();
});

test('a category finds its CABYS code, and its name can be taken only once', async () => {
  const page = await openSignedIn('/products');
  await manage(page, 'Manage Categories');
  await press(page, 'Add Category');
  const form = page.getByRole('dialog', { name: 'Add Category' });
  await form.getByLabel('Category Name').fill('Bocas');
  await press(page, 'Search: CABYS Code');
  await page.getByPlaceholder('e.g, milk').fill('maiz');
  await press(page, /^0111000000100/);
  // The tax comes with the chosen code; nobody typed it.
  expect(await form.getByLabel('Tax (%)').inputValue()).toBe('0');
  await form.getByRole('button', { name: 'Add Category' }).click();
  await page.getByText('is there already').first().waitFor();
  // The refusal leaves the form open, so only the name is changed before it is sent again.
  await form.getByLabel('Category Name').fill('Tamales');
  await form.getByRole('button', { name: 'Add Category' }).click();
  await form.waitFor({ state: 'hidden' });
  await card(page, 'Tamales').getByText('No products in this category').waitFor();
});

test('a search finds ingredients by their category, and a deleted one leaves its recipes', async () => {
  const page = await openSignedIn('/ingredients');
  // Capitals, a missing accent and a space at the end must not keep the category from being found.
  await page.getByPlaceholder('Search ingredients').fill('LACTEOS ');
  await page.getByText('Found 4 Items').waitFor();
  await act(page, 'Natilla', 'Delete');
  // The menu entry only asks; this button confirms the deletion.
  await press(page, 'Delete');
  await page.getByText('Found 3 Items').waitFor();
  const { client } = await connectToDemo();
  const { data } = await client
    .from('products')
    .select('product_ingredients (quantity)')
    .eq('name', 'Gallo pinto con huevos')
    .throwOnError();
  // The dish itself stays, with the three ingredients that are left.
  expect(data[0]?.product_ingredients).toHaveLength(3);
});

test('a new ingredient takes no SKU that a product has, and goes into a wish at once', async () => {
  const page = await openSignedIn('/ingredients');
  const dialog = page.getByRole('dialog');
  await manage(page, 'Add ingredient');
  await dialog.getByLabel('Ingredient name').fill('Culantro');
  await dialog.getByLabel('Stock Quantity').fill('1.500');
  // The space and the small letters make no difference: it is still the SKU of the product, and
  // the dialog can't be saved with it.
  await dialog.getByLabel('SKU').fill(' cer-ipa-330');
  await dialog.getByText('used by the product "Cerveza artesanal IPA"').waitFor();
  expect(await dialog.getByRole('button', { name: 'Add ingredient' }).isDisabled()).toBe(true);
  await dialog.getByLabel('SKU').fill('VER-CUL');
  await dialog.getByRole('button', { name: 'Add ingredient' }).click();
  await dialog.waitFor({ state: 'hidden' });
  await card(page, 'Culantro').getByText('1500').waitFor();

  // Goes there by the link and loads nothing anew, so the list of ingredients has to know Culantro
  // already. The heading is awaited because both pages have a `Manage` button.
  await page.getByRole('link', { name: 'Products' }).click();
  await page.getByRole('heading', { name: 'Products' }).waitFor();
  await manage(page, 'Manage Modifiers');
  await press(page, 'Add Modifier');
  const form = page.getByRole('dialog', { name: 'Add Modifier' });
  await form.getByLabel('Modifier Name').fill('Culantro extra');
  await form.getByRole('combobox', { name: /^Type/ }).click();
  await page.getByRole('option', { name: 'Food' }).click();
  await form.getByRole('combobox', { name: /^Add ingredients/ }).click();
  await page.getByPlaceholder('Search ingredients').last().fill('cula');
  await page.getByRole('option', { name: 'Culantro' }).click();
  await form.getByLabel('Price').fill('100');
  await form.getByRole('button', { name: 'Add Modifier' }).click();
  await form.waitFor({ state: 'hidden' });
  // The 100 typed are the price before tax; the card shows it with 23% added.
  await card(page, 'Culantro extra').getByText('+₡123.00').waitFor();
});

test('dishes are added one after the other, with Enter, and none begins as out of stock', async () => {
  const page = await openSignedIn('/products');
  // The chosen category is taken over by the dishes added below, where none is picked in the
  // dialog.
  await press(page, 'Postres');
  const outOfStock = page.getByRole('button', { name: /^Out of Stock/ });
  // Kept as text, number included, so that a new dish counted as out of stock would show as a
  // difference.
  const before = await outOfStock.textContent();
  for (const name of ['Budín de pan', 'Suspiros']) {
    await manage(page, 'Add Product');
    const dialog = page.getByRole('dialog');
    await dialog.getByLabel('Product Name').fill(name);
    await dialog.getByLabel('Final price').fill('1.800');
    await dialog.getByRole('switch', { name: 'Limit sale days' }).click();
    // After a switch too, Enter saves.
    await page.keyboard.press('Enter');
    await page.getByText(`Saved: ${name}`).waitFor();
    await card(page, name).getByText('Postres').waitFor();
  }
  expect(await outOfStock.textContent()).toBe(before);
  const { client } = await connectToDemo();
  const { data } = await client
    .from('products')
    .select('available_weekdays, stock')
    .eq('name', 'Budín de pan')
    .throwOnError();
  // Limiting the days without taking one away leaves all seven. `null` means that no stock is
  // kept, which is not the same as 0.
  expect(data).toEqual([{ available_weekdays: [0, 1, 2, 3, 4, 5, 6], stock: null }]);
});

test('whoever deletes a part of a bundle is told, and so is the cashier', async () => {
  const { client, organizationId } = await connectToDemo();
  const newId = () => crypto.randomUUID();
  // The ids are made here, so each row can name the one it belongs to. The rows go in from the
  // products down to the option, since each refers to one that has to exist.
  const [part, bundle, promotion, group] = [newId(), newId(), newId(), newId()];
  const dish = { organization_id: organizationId, category: 'Postres', price: 900 };
  await client
    .from('products')
    .insert({ ...dish, id: part, name: 'Cocada' })
    .throwOnError();
  await client
    .from('products')
    .insert({ ...dish, id: bundle, name: 'Antojo de la tarde' })
    .throwOnError();
  await client
    .from('product_promotions')
    .insert({
      id: promotion,
      organization_id: organizationId,
      promo_product_id: bundle,
    })
    .throwOnError();
  await client
    .from('product_promotion_groups')
    .insert({
      id: group,
      product_promotion_id: promotion,
      mode: 'fixed',
    })
    .throwOnError();
  await client
    .from('product_promotion_options')
    .insert({
      group_id: group,
      component_product_id: part,
      default_quantity: 1,
    })
    .throwOnError();

  const page = await openSignedIn('/products');
  await page.getByPlaceholder('Search Products').fill('cocada');
  await act(page, 'Cocada', 'Delete');
  // The warning comes before the deletion is confirmed, while it can still be called off.
  await page.getByText('It is part of: Antojo de la tarde.').waitFor();
  await press(page, 'Delete');
  await page.getByText('Product Removed').waitFor();

  await page.goto('/tabs');
  await press(page, 'Quick Sale');
  await page.getByPlaceholder('Search Products').fill('antojo');
  // The bundle can still be found and pressed after its part is gone; only the sale is refused,
  // with the reason.
  await press(page, 'Antojo de la tarde');
  await page.getByText('was deleted, so this product cannot be sold').waitFor();
});
