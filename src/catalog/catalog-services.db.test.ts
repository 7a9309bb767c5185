import { afterAll, expect, test } from 'vitest';
import { openRestaurant } from '../tabs/testing/restaurant';
import { productConfigurationsService, promotionsService } from './choices/choices-service';
import { type ProductModifierInput, productModifiersService } from './choices/modifiers-service';
import { ingredientsService } from './ingredients/ingredients-service';
import { productRecipeService } from './ingredients/product-recipe-service';
import { productsService } from './products/products-service';

const restaurant = await openRestaurant();
const { organizationId, id, product, project } = restaurant;
afterAll(restaurant.close);

const recipe = async () =>
  (await productRecipeService.getByProduct(id('Casado'))).map((line) => line.ingredientId);

test('a recipe is replaced whole and keeps its order, or stays as it was', async () => {
  const lines = ['Tomate', 'Huevo', 'Arroz'].map((name) => ({
    ingredientId: id(name),
    quantity: 1,
  }));
  await productRecipeService.setRecipe(id('Casado'), organizationId, lines);
  expect(await recipe()).toEqual([id('Tomate'), id('Huevo'), id('Arroz')]);

  const twice = [...lines, ...lines];
  await expect(
    productRecipeService.setRecipe(id('Casado'), organizationId, twice),
  ).rejects.toMatchObject({ code: '23505' });
  expect(await recipe()).toHaveLength(3);
});

test('a product and its recipe are saved together or not at all, and twice is once', async () => {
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
  expect(await find()).toEqual([]);

  await productsService.createProduct(dish, organizationId, [rice, deleted]);
  await productsService.createProduct(dish, organizationId, [rice]);
  await productsService.togglePinProduct(dish.id, true);
  const { isPinned: _pin, ...opened } = dish;
  await productsService.updateProduct({ ...opened, price: 3500.1234 }, organizationId);
  expect(await find()).toMatchObject([{ price: 3500.1234, sku: 'ARR-1', isPinned: true }]);
  expect(await productRecipeService.getByProduct(dish.id)).toMatchObject([rice]);

  await productsService.deleteProduct(dish.id);
  await expect(productsService.updateProduct(dish, organizationId)).rejects.toThrow('not found');
});

test('a modifier keeps its recipe unless one is given', async () => {
  const modifierId = crypto.randomUUID();
  const read = async () => {
    const [newest] = await productModifiersService.getProductModifiers(organizationId);
    return newest;
  };
  const ingredients = [
    { ingredientId: id('Huevo'), quantity: 2 },
    { ingredientId: id('Arroz'), quantity: 0 },
  ];
  const save = (modifier: Omit<ProductModifierInput, 'id' | 'name'>, name = 'Dos huevos') =>
    productModifiersService.saveProductModifier(
      { id: modifierId, name, ...modifier },
      organizationId,
    );
  await save({ price: 0.1234, ingredients }, 'Doble huevo');
  await save({ price: 700 });
  expect(await read()).toMatchObject({
    name: 'Dos huevos',
    price: 700,
    ingredients: [{ ingredientId: id('Huevo'), quantity: 2 }],
  });
  await save({ ingredients: [] });
  expect(await read()).toMatchObject({ price: 0, ingredients: [] });
});

test('a bundle keeps the order of its groups and is on sale with its product', async () => {
  const group = (label: string, ...names: string[]) => ({
    mode: 'choose' as const,
    requiredUnits: 1,
    label,
    options: names.map((name) => ({ itemId: id(name) })),
  });
  const input = {
    organizationId,
    productId: id('Agua'),
    groups: [group('Plato', 'Empanada', 'Casado', 'Queso'), group('Bebida', 'Cerveza')],
  };
  const created = await promotionsService.create(input);
  expect(created.groups.map(({ label }) => label)).toEqual(['Plato', 'Bebida']);
  expect(created.groups[0]?.options.map((option) => option.itemId)).toEqual([
    id('Empanada'),
    id('Casado'),
    id('Queso'),
  ]);

  const isActive = async () =>
    (await promotionsService.list(organizationId)).find(({ id }) => id === created.id)?.isActive;
  const isOnSale = async () =>
    (await productsService.getProducts(organizationId)).find(
      ({ id: other }) => other === id('Agua'),
    )?.isEnabled;

  await productsService.updateProduct({ ...product('Agua'), isEnabled: false }, organizationId);
  expect([await isActive(), await isOnSale()]).toEqual([false, false]);
  await promotionsService.update(organizationId, created.id, {
    isActive: true,
    groups: [],
  });
  expect([await isActive(), await isOnSale()]).toEqual([true, true]);

  const stranger = crypto.randomUUID();
  await expect(
    promotionsService.update(organizationId, created.id, {
      isActive: false,
      groups: [{ ...group(''), options: [{ itemId: stranger }] }],
    }),
  ).rejects.toThrow(`Product ${stranger} does not belong to this organization or does not exist`);
  expect(await isActive()).toBe(true);
});

test('a bundle cannot be configurable too', async () => {
  const options = [{ itemId: id('Huevo'), quantity: 0.5, defaultQuantity: 1 }];
  const groups = [{ mode: 'fixed' as const, requiredUnits: 1, options }];
  const define = (name: string) =>
    productConfigurationsService.create({
      organizationId,
      productId: id(name),
      groups,
    });
  await expect(define('Combo')).rejects.toThrow('This product is already a promotion');
  expect((await define('Queso')).groups[0]?.options[0]).toMatchObject(options[0] ?? {});
});

test('saving a product leaves the stock to the sales, and stock never falls below nothing', async () => {
  const { stock, ...opened } = product('Cerveza');
  await productsService.updateProductStockByDelta(id('Cerveza'), -3);
  await productsService.updateProduct({ ...opened, name: 'Cerveza fría' }, organizationId);
  await ingredientsService.updateIngredientStockByDelta(id('Huevo'), -100);
  expect(await restaurant.stock('Cerveza fría', 'Huevo')).toEqual([stock - 3, 0]);
});

test('somebody from elsewhere changes nothing', async () => {
  const stranger = project.as(await project.addPerson());
  const before = await recipe();
  const { error } = await stranger.rpc('replace_recipe', {
    p_organization_id: organizationId,
    p_product_id: id('Casado'),
    p_lines: [],
  });
  expect(error).not.toBeNull();
  expect(await recipe()).toEqual(before);
  const { error: refused } = await project.asAnyone().rpc('save_modifier', {
    p_organization_id: organizationId,
    p_id: id('Con huevo'),
    p_modifier: { name: 'Gratis', price: 0 },
  });
  expect(refused?.code).toBe('42501');
});
