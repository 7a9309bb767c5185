import { expect, test } from 'vitest';
import { findBest, toSearchable } from './search';

const dishes = [
  toSearchable('Chocolate caliente', 'Chocolate caliente', 'Bebidas'),
  toSearchable('Plátano maduro', 'Plátano maduro', 'Acompañamientos'),
  toSearchable('Coca Cola', 'Coca Cola', 'Bebidas'),
  toSearchable('Cola de res', 'Cola de res', 'Platos fuertes'),
];

test.each([
  ['cola', ['Cola de res', 'Coca Cola', 'Chocolate caliente']],
  ['platano ', ['Plátano maduro']],
  ['BEBIDAS', ['Chocolate caliente', 'Coca Cola']],
  ['', ['Chocolate caliente', 'Plátano maduro', 'Coca Cola', 'Cola de res']],
  ['undefined', []],
])('"%s" finds the best hit first', (typed, found) => {
  expect(findBest(dishes, typed)).toEqual(found);
});
