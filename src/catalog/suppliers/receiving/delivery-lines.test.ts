import { expect, test } from 'vitest';
import { type DeliveryLine, findProvider, itemFinder } from './delivery-lines';
import { receivedAmount, type StockUnit } from './received-amount';

const line = (providerCode: string, name = 'Arroz', itemId?: string): DeliveryLine => ({
  id: 'product-0',
  name,
  cost: 1,
  stock: 1,
  providerCode,
  itemId,
});

const item = (id: string, providerCode: string, providerId?: string) => ({
  id,
  name: id,
  unit: 'g' as const,
  providerCode,
  providerId,
});

const items = [
  item('nameless', ' '),
  item('rice', 'A-1'),
  item('parsley', 'PEREJIL'),
  item('tomatoes', '10', 'greengrocer'),
  item('pork', '10', 'butcher'),
  item('beer', '20', 'greengrocer'),
];
const find = itemFinder(items, 'butcher');

test.each<[string, DeliveryLine, string | undefined, boolean?]>([
  ['a code with blanks around it', line(' A-1 '), 'rice'],
  ['another capital', line('a-1'), undefined],
  ['no code', line(''), undefined],
  ['no code, but the name by which it was added before', line('', 'PEREJIL '), 'parsley'],
  ['a code, but linked by hand', line('10', 'Tomate', 'tomatoes'), 'tomatoes'],
  ['a code that two suppliers use', line('10'), 'pork'],
  ['a code that only another supplier is known to use', line('20'), 'beer', true],
])('%s', (_, received, id, isDoubtful = false) => {
  const found = find(received);
  expect(found?.item.id).toBe(id);
  expect(found?.isDoubtful ?? false).toBe(isDoubtful);
});

test.each([
  ['of a supplier who is on no list', null, 'Arroz', true],
  ['of a supplier who is on no list, with the name of the article', null, 'BEER 350 ML', false],
  ['of a known supplier, with the name of the article', 'butcher', 'BEER 350 ML', false],
  ['in a file that names no supplier', undefined, 'Arroz', false],
])("another supplier's code %s", (_, providerId, name, isDoubtful) => {
  expect(itemFinder(items, providerId)(line('20', name))?.isDoubtful).toBe(isDoubtful);
});

test('a supplier is known by the name that people use', () => {
  const providers = [{ name: 'Sol' }, { name: 'Carnes El Corral' }, { name: 'La Sabana' }];
  const found = (issuer: string) => findProvider(providers, issuer)?.name;
  expect(found('DISTRIBUIDORA LA SABANA, S.A.')).toBe('La Sabana');
  expect(found('Solano e Hijos')).toBeUndefined();
  expect(found('')).toBeUndefined();
});

test.each<[string, StockUnit, number | undefined, number]>([
  ['Kg', 'g', 2500, 1.2],
  ['kg', 'kg', 2.5, 1200],
  ['L', 'oz', 84.535, 35.488],
  ['Unid', 'unit', 2.5, 1200],
  ['Caja', 'unit', 2.5, 1200],
  ['', 'g', 2.5, 1200],
  // Nobody knows how heavy a piece is, or how many pieces are in a kilogram.
  ['Unid', 'g', undefined, 1200],
  ['kg', 'unit', undefined, 1200],
])('2.5 %j at 1200 are, in %s, %s at %d', (unit, kept, stock, cost) => {
  const received = receivedAmount({ unit, cost: 1200, stock: 2.5 }, kept);
  expect(received.stock).toBe(stock);
  expect(received.cost).toBeCloseTo(cost, 3);
});

test('bags that turn out to hold 5000 g cost as much in all', () => {
  const bags = { unit: 'Unid', cost: 3000, stock: 2 };
  const corrected = { unit: 'g' as const, stock: 5000 };
  expect(receivedAmount({ ...bags, corrected }, 'g')).toEqual({ stock: 5000, cost: 1.2 });
});
