/*
 * Runs the catalogue services against a restaurant with a real database behind it and checks what
 * was stored by reading it back. The tests cover writes that must happen whole or not at all,
 * writes repeated under the same id, edits made from an outdated copy, and calls by people without
 * the right to make them. They share one restaurant and leave their changes behind, so their order
 * matters: a later test looks for the beer under the name an earlier one gave it.
 */
import { afterAll, expect, test } from 'vitest';
import { openRestaurant } from '../tabs/testing/restaurant';
import { isOutOfStock } from './articles/article';
import { productConfigurationsService, promotionsService } from './choices/choices-service';
import { type ProductModifierInput, productModifiersService } from './choices/modifiers-service';
import { ingredientsService } from './ingredients/ingredients-service';
import { productRecipeService } from './ingredients/product-recipe-service';
import { inventoryLossesService } from './losses/inventory-losses-service';
import { productsService } from './products/products-service';

const restaurant = await openRestaurant();
const { organizationId, id, product, project } = restaurant;
afterAll(restaurant.close);

/**
 * Ids in the order the service returns them, so that comparing the result checks the order of the
 * recipe as well as its content.
 */
const recipe = async () =>
  (await productRecipeService.getByProduct(id('Casado'))).map((line) => line.ingredientId);

test('a recipe is replaced whole and keeps its order, or stays as it was', async () => {
  const lines = ['Tomate', 'Huevo', 'Arroz'].map((name) => ({
    ingredientId: id(name),
    quantity: 1,
  }));
  await productRecipeService.setRecipe(id('Casado'), organizationId, lines);
  expect(await recipe()).toEqual([id('Tomate'), id('Huevo'), id('Arroz')]);

  // Each ingredient now appears twice, which the database refuses as a unique violation (23505).
  // The three lines saved before must survive, so the old recipe may not be lost when the new one
  // fails.
  const twice = [...lines, ...lines];
  await expect(
    productRecipeService.setRecipe(id('Casado'), organizationId, twice),
  ).rejects.toMatchObject({ code: '23505' });
  expect(await recipe()).toHaveLength(3);
});

test('a product and its recipe are saved together or not at all, and twice is once', async () => {
  // Borrows the fields of an existing dish but not its id. The new id is fixed here, so that the
  // same product can be created twice below.
  const { id: _, ...sold } = product('Casado');
  const dish = { ...sold, id: crypto.randomUUID(), name: 'Arroz con huevo', sku: ' ARR-1 ' };
  const rice = { ingredientId: id('Arroz'), quantity: 150 };
  const find = async () => {
    const menu = await productsService.getProducts(organizationId);
    return menu.filter(({ name }) => name.startsWith('Arroz con'));
  };

  const deleted = { ingredientId: crypto.randomUUID(), quantity: 1 };
  await expect(
    productsService.createProduct(dish, organizationId, [rice, rice]),
  ).rejects.toMatchObject({ code: '23505' });
  // The repeated rice made the recipe fail, and the product must not be left behind without it.
  expect(await find()).toEqual([]);

  // An ingredient that does not exist is no reason to refuse the product, unlike a repeated one.
  // The second create uses the same id and has to end in one product with the rice alone.
  await productsService.createProduct(dish, organizationId, [rice, deleted]);
  await productsService.createProduct(dish, organizationId, [rice]);
  await productsService.togglePinProduct(dish.id, true);
  // The pin is left out of what the form sends, so the update must keep the one set a line
  // earlier. The price keeps its four decimals, and ' ARR-1 ' is stored without its spaces.
  const { isPinned: _pin, ...opened } = dish;
  await productsService.updateProduct({ ...opened, price: 3500.1234 }, organizationId);
  expect(await find()).toMatchObject([{ price: 3500.1234, sku: 'ARR-1', isPinned: true }]);
  expect(await productRecipeService.getByProduct(dish.id)).toMatchObject([rice]);

  await productsService.deleteProduct(dish.id);
  // An update must not bring a deleted product back.
  await expect(productsService.updateProduct(dish, organizationId)).rejects.toThrow('not found');
});

test('a modifier keeps its recipe unless one is given', async () => {
  const modifierId = crypto.randomUUID();
  const read = async () => {
    const [newest] = await productModifiersService.getProductModifiers(organizationId);
    return newest;
  };
  // The rice has quantity 0 and is expected to be dropped, which leaves the eggs as the only line.
  const ingredients = [
    { ingredientId: id('Huevo'), quantity: 2 },
    { ingredientId: id('Arroz'), quantity: 0 },
  ];
  // Each call writes to the same modifierId, so the saves overwrite one modifier instead of adding
  // more.
  const save = (modifier: Omit<ProductModifierInput, 'id' | 'name'>, name = 'Dos huevos') =>
    productModifiersService.saveProductModifier(
      { id: modifierId, name, ...modifier },
      organizationId,
    );
  await save({ price: 0.1234, ingredients }, 'Doble huevo');
  // No ingredients are given, so the two eggs stay, while name and price are replaced.
  await save({ price: 700 });
  expect(await read()).toMatchObject({
    name: 'Dos huevos',
    price: 700,
    ingredients: [{ ingredientId: id('Huevo'), quantity: 2 }],
  });
  // An empty list, unlike a missing one, clears the recipe. The price left out here becomes 0.
  await save({ ingredients: [] });
  const opened = await read();
  expect(opened).toMatchObject({ price: 0, ingredients: [] });
  if (!opened) throw new Error('The modifier was not saved');

  // Hands over the copy that was opened as a third argument, so that the service can tell what was
  // changed in the form from what was merely carried along.
  const change = (changed: Partial<typeof opened>) =>
    productModifiersService.saveProductModifier({ ...opened, ...changed }, organizationId, opened);
  await change({ price: 500, ingredients });
  // Still starts from the opened copy, with price 0 and no ingredients. Since those equal what was
  // opened, the 500 and the eggs from the save before must stay.
  await change({ notes: 'Fritos' });
  expect(await read()).toMatchObject({
    name: 'Dos huevos',
    price: 500,
    notes: 'Fritos',
    ingredients: [{ quantity: 2 }],
  });
  await productModifiersService.deleteProductModifier(modifierId);
  // With an opened copy the save counts as a change to something that exists, so it fails once the
  // modifier is gone.
  await expect(change({ price: 900 })).rejects.toMatchObject({ code: 'PT404' });
});

test('a bundle keeps the order of its groups and is on sale with its product', async () => {
  const group = (label: string, ...names: string[]) => ({
    mode: 'choose' as const,
    requiredUnits: 1,
    label,
    options: names.map((name) => ({ itemId: id(name), quantity: 1, defaultQuantity: 0 })),
  });
  const lunch = {
    id: crypto.randomUUID(),
    isNew: true,
    isActive: true,
    product: {
      id: crypto.randomUUID(),
      name: 'Almuerzo',
      category: 'Cocina',
      categoryId: id('Cocina'),
      price: 4500,
    },
    groups: [group('Plato', 'Empanada', 'Casado', 'Queso'), group('Bebida', 'Cerveza')],
  };
  const sold = async () => {
    const menu = await productsService.getProducts(organizationId);
    return menu.filter(({ name }) => name.startsWith('Almuerzo'));
  };
  const find = async () =>
    (await promotionsService.list(organizationId)).find(({ id }) => id === lunch.id);

  // An id that no product has. The save must fail by naming it, and the bundle's own product may
  // not be left on the menu.
  const stranger = crypto.randomUUID();
  const option = { itemId: stranger, quantity: 1, defaultQuantity: 0 };
  await expect(
    promotionsService.save(
      { ...lunch, groups: [{ ...group(''), options: [option] }] },
      organizationId,
    ),
  ).rejects.toThrow(`Product ${stranger} does not belong to this organization or does not exist`);
  expect(await sold()).toEqual([]);

  await promotionsService.save(lunch, organizationId);
  // Saving again with isNew still set, as after an answer that never came, must not put a second
  // lunch on the menu.
  await promotionsService.save(lunch, organizationId);
  expect(await sold()).toMatchObject([{ price: 4500, avoidTracking: true, isEnabled: true }]);
  const stored = await find();
  // Neither the groups nor the options are in alphabetical order, so a list sorted by name would
  // not pass.
  expect(stored?.groups.map(({ label }) => label)).toEqual(['Plato', 'Bebida']);
  expect(stored?.groups[0]?.options.map(({ itemId }) => itemId)).toEqual([
    id('Empanada'),
    id('Casado'),
    id('Queso'),
  ]);

  const [opened] = await sold();
  if (!opened) throw new Error('The bundle has no product');
  // Taking the product off sale through the product form has to switch off the bundle too.
  await productsService.updateProduct(
    { ...opened, isEnabled: false, notes: 'Hasta las 3' },
    organizationId,
  );
  expect((await find())?.isActive).toBe(false);
  const renamed = { ...lunch.product, name: 'Almuerzo del día' };
  // Without groups just the product's details are saved: the name changes, but the lunch stays off
  // sale although isActive is true.
  const product = { ...lunch, isNew: false, groups: undefined, product: renamed };
  await promotionsService.save(product, organizationId);
  expect(await sold()).toMatchObject([{ name: 'Almuerzo del día', isEnabled: false }]);
  // With its groups the bundle is saved in full, so isActive puts it back on sale. The notes,
  // which the bundle does not send, stay.
  await promotionsService.save({ ...lunch, isNew: false, product: renamed }, organizationId);
  expect(await sold()).toMatchObject([
    { name: 'Almuerzo del día', isEnabled: true, notes: 'Hasta las 3' },
  ]);
});

test('a bundle cannot be configurable too', async () => {
  // Half a unit, to show that a fractional quantity is stored as given.
  const options = [{ itemId: id('Huevo'), quantity: 0.5, defaultQuantity: 1 }];
  const groups = [{ mode: 'fixed' as const, requiredUnits: 1, options }];
  const define = (name: string) => {
    const { category, price } = product(name);
    const sold = { id: id(name), name, category, categoryId: id(category), price };
    return productConfigurationsService.save(
      { id: id('Configuración'), isNew: false, isActive: true, groups, product: sold },
      organizationId,
    );
  };
  await expect(define('Combo')).rejects.toThrow('This product is already a promotion');
  // Queso is an option in the lunch of the test before, but not a bundle itself, so it may be
  // configured.
  await define('Queso');
  const [newest] = await productConfigurationsService.list(organizationId);
  expect(newest?.groups[0]?.options).toMatchObject(options);
});

test('saving a product leaves the stock to the sales, and stock never falls below nothing', async () => {
  // The stock is taken out of the opened copy, so the update cannot write an old amount over the
  // three beers sold in between.
  const { stock, ...opened } = product('Cerveza');
  await productsService.updateProductStockByDelta(id('Cerveza'), -3);
  await productsService.updateProduct({ ...opened, name: 'Cerveza fría' }, organizationId);
  // Meant to take more eggs than there are: the result is expected to stop at 0 instead of going
  // negative.
  await ingredientsService.updateIngredientStockByDelta(id('Huevo'), -100);
  expect(await restaurant.stock('Cerveza fría', 'Huevo')).toEqual([stock - 3, 0]);
});

test('what was changed while the form was open on another device stays', async () => {
  const opened = product('Cerveza');
  // Both saves start from the same opened copy, like two devices that opened the form at the same
  // time.
  const save = (changed: Partial<typeof opened>) =>
    productsService.updateProduct({ ...opened, ...changed }, organizationId, undefined, opened);
  await save({ price: 1999, sku: 'CER-1' });
  // Carries the old price and an empty code. Neither counts as changed here, so 1999 and 'CER-1'
  // from the first save must remain.
  await save({ notes: 'Bien fría', sku: '' });
  const saved = (await productsService.getProducts(organizationId)).find(
    ({ id: known }) => known === opened.id,
  );
  expect(saved).toMatchObject({ price: 1999, sku: 'CER-1', notes: 'Bien fría' });
});

test('a correction whose answer was lost counts once', async () => {
  // Read under the name given two tests earlier; the defaults only satisfy the type of an array
  // element.
  const [beers = 0, eggs = 0] = await restaurant.stock('Cerveza fría', 'Huevo');
  const corrections = 'POST /rest/v1/rpc/adjust_stock_once';
  project.switches.set(corrections, 'drop answer');
  // The correction reaches the database but its answer is lost. Sending it again must give beers +
  // 6, not beers + 12.
  expect(await productsService.updateProductStockByDelta(id('Cerveza'), 6)).toBe(beers + 6);
  project.switches.set(corrections, 'drop answer');
  await ingredientsService.updateIngredientStockByDelta(id('Huevo'), 30);
  expect(await restaurant.stock('Cerveza fría', 'Huevo')).toEqual([beers + 6, eggs + 30]);
});

test('somebody from elsewhere changes nothing', async () => {
  const stranger = project.as(await project.addPerson());
  const before = await recipe();
  // Calls the database function directly, past the services, so that the refusal has to come from
  // the database itself.
  const { error } = await stranger.rpc('replace_recipe', {
    p_organization_id: organizationId,
    p_product_id: id('Casado'),
    p_lines: [],
  });
  expect(error).not.toBeNull();
  expect(await recipe()).toEqual(before);
  const correction = { p_write_id: crypto.randomUUID(), p_item_type: 'product', p_amount: 5 };
  const corrected = await stranger.rpc('adjust_stock_once', {
    ...correction,
    p_item_id: id('Cerveza'),
  });
  expect(corrected.error?.code).toBe('42501');
  // The same for a caller who is not signed in; 42501 is the PostgreSQL code for insufficient
  // privilege.
  const { error: refused } = await project.asAnyone().rpc('save_modifier', {
    p_organization_id: organizationId,
    p_id: id('Con huevo'),
    p_modifier: { name: 'Gratis', price: 0 },
  });
  expect(refused?.code).toBe('42501');
});

test('what nobody has counted yet is not out of stock, until a first amount comes in', async () => {
  const dish = crypto.randomUUID();
  const salt = crypto.randomUUID();
  // The stock is left out, so the new product starts without a counted amount instead of with that
  // of the beer.
  const { id: _, stock: _stock, ...beer } = product('Cerveza');
  await productsService.createProduct({ ...beer, id: dish, name: 'Chifrijo' }, organizationId);
  const input = { id: salt, name: 'Sal', category: 'food', unit: 'g', cost: 1 } as const;
  await ingredientsService.createIngredient(input, organizationId);
  const lose = (itemType: 'product' | 'ingredient', itemId: string) =>
    inventoryLossesService.reportCatalogLoss(
      organizationId,
      { itemType, itemId },
      { writeId: crypto.randomUUID(), quantity: 1 },
    );
  // A loss on an article nobody has counted must not turn the unknown amount into zero or less.
  await lose('product', dish);
  await lose('ingredient', salt);
  // The last test expects to find exactly one loss, so these two may not stay.
  await project.sql('delete from inventory_losses');
  const read = async () => [
    (await productsService.getProducts(organizationId)).find(({ id: known }) => known === dish),
    (await ingredientsService.getIngredients(organizationId)).find(
      ({ id: known }) => known === salt,
    ),
  ];
  expect((await read()).map((article) => article && isOutOfStock(article))).toEqual([false, false]);

  // Five in and five out leaves a counted 0, which is out of stock. For the salt a single negative
  // correction is enough to count as a first amount.
  await productsService.updateProductStockByDelta(dish, 5);
  await productsService.updateProductStockByDelta(dish, -5);
  await ingredientsService.updateIngredientStockByDelta(salt, -5);
  expect((await read()).map((article) => article && isOutOfStock(article))).toEqual([true, true]);
});

test('a loss is taken out of the stock once, though its answer got lost, and only admins see it', async () => {
  const [before = 0] = await restaurant.stock('Empanada');
  project.switches.set('POST /rest/v1/rpc/report_catalog_loss_once', 'drop answer');
  // Both reports below carry this writeId, by which the second is recognised as the first sent
  // again: three pieces are taken out, not six.
  const loss = { writeId: crypto.randomUUID(), quantity: 3, note: ' Se cayó ' };
  const empanada = { itemType: 'product', itemId: id('Empanada') } as const;
  await inventoryLossesService.reportCatalogLoss(organizationId, empanada, loss);
  await inventoryLossesService.reportCatalogLoss(organizationId, empanada, loss);
  expect(await restaurant.stock('Empanada')).toEqual([before - 3]);

  // A minute to either side of now, so that the loss just reported falls within the range.
  const today = [new Date(Date.now() - 60_000), new Date(Date.now() + 60_000)] as const;
  const read = () => inventoryLossesService.getInventoryLosses(organizationId, ...today);
  expect(await read()).toMatchObject([
    { itemName: 'Empanada', quantity: 3, unitPrice: 1000, note: 'Se cayó', source: 'catalog' },
  ]);
  // Turns every member into a cashier, and nothing sets the roles back, so a test that needs an
  // admin cannot follow. Reading then gives an empty list, not an error.
  await project.sql(`update organization_memberships set role = 'cashier'`);
  expect(await read()).toEqual([]);
});
