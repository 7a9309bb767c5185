/*
 * Drives the staged products store through its own actions and compares the lines as short
 * strings. The tests share one store, so the lines are cleared before each of them. They settle
 * when a unit joins an existing line, when it is split off with its wishes, and what makes a line
 * go away.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Product } from '../../catalog/products/product';
import { useStagedProductsStore } from './staged-products-store';

const product = (name: string) => ({ id: name, name, price: 1000 }) as Product;
const coffee = product('Café');
const lunch = product('Almuerzo');
const milk = { modifierId: 'milk', name: 'Con leche', price: 200 };
const sugar = { modifierId: 'sugar', name: 'Con azúcar', price: 0 };
const menu = [{ groupId: 'drink', lines: [{ itemId: 'Fresco', quantity: 1 }] }];

/**
 * The actions stay the same for the life of the store, but the lines in this snapshot do not
 * follow later changes, which is why `lines` asks for the state anew.
 */
const store = useStagedProductsStore.getState();
const lines = () =>
  useStagedProductsStore
    .getState()
    .stagedProducts.map(({ product: { name }, quantity, weightKg, notes, modifiers = [] }) =>
      [weightKg ?? quantity, name, notes, ...modifiers.map((modifier) => modifier.name)]
        .filter(Boolean)
        .join(' '),
    );
/**
 * Taps without wishes join one line, so the id from the last tap stands for all the cups.
 */
const stageCoffees = (count: number) => {
  let lineId = '';
  for (let cup = 0; cup < count; cup++) lineId = store.stageProduct(coffee);
  return lineId;
};
beforeEach(store.clearStagedProducts);

test('a tap adds to the line without wishes, also when it has a seat', () => {
  const first = store.stageProduct(coffee);
  store.updateCustomerPosition(first, 2);
  expect(store.stageProduct(coffee)).toBe(first);
  store.stageProduct(coffee, { asNewLine: true });
  expect(lines()).toEqual(['2 Café', '1 Café']);
});

test('bundles and weighed products stay apart', () => {
  for (const _ of ['Ana', 'Beto']) {
    store.stageProduct(lunch, { selections: menu });
    store.stageProduct(product('Queso'), { weightKg: 0.25 });
  }
  expect(lines()).toEqual(['1 Almuerzo', '0.25 Queso', '1 Almuerzo', '0.25 Queso']);
});

test('a wish is for one unit, and the same wish again for one more', () => {
  // The id stays with the units that have no wish: 3 becomes 2 and 1, then 1 and 2. In the second
  // call the modifiers come in another order and still match.
  const bare = stageCoffees(3);
  store.stageProduct(lunch);
  store.updateNotes(bare, ' sin espuma ', [milk, sugar]);
  expect(lines()).toEqual(['2 Café', '1 Café sin espuma Con leche Con azúcar', '1 Almuerzo']);
  store.updateNotes(bare, 'sin espuma', [sugar, milk]);
  expect(lines()).toEqual(['1 Café', '2 Café sin espuma Con leche Con azúcar', '1 Almuerzo']);

  // Clearing the wishes moves the whole line back, not one unit: 1 and 2 make 3.
  const wished = useStagedProductsStore.getState().stagedProducts[1]?.id ?? '';
  store.updateNotes(wished, '', []);
  expect(lines()).toEqual(['3 Café', '1 Almuerzo']);
});

test('a note alone leaves the modifiers, and bundles never join', () => {
  const cup = stageCoffees(1);
  store.updateNotes(cup, '', [milk]);
  store.updateNotes(cup, 'tibio');
  const [first = '', second = ''] = [1, 2].map(() =>
    store.stageProduct(lunch, { selections: menu }),
  );
  store.updateNotes(first, 'sin sal');
  store.updateNotes(second, 'sin sal');
  expect(lines()).toEqual(['1 Café tibio Con leche', '1 Almuerzo sin sal', '1 Almuerzo sin sal']);
});

test.each([
  ['one less than one', (id: string) => store.decreaseQuantity(id)],
  ['no quantity', (id: string) => store.setQuantity(id, 0)],
  ['a weight that is none', (id: string) => store.setWeight(id, Number.NaN)],
  ['another tab', () => store.setStagedTab('other')],
])('%s removes the line', (_, change) => {
  store.setStagedTab('tab');
  const id = stageCoffees(1);
  // Naming the same tab again must keep the coffee; a different id empties the lines.
  store.setStagedTab('tab');
  expect(lines()).toEqual(['1 Café']);
  change(id);
  expect(lines()).toEqual([]);
});
