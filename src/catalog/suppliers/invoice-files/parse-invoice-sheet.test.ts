import { expect, test } from 'vitest';
import { readCellNumber, readInvoiceRows } from './parse-invoice-sheet';

test.each([
  [12.5, 12.5],
  ['7,5', 7.5],
  ['1,234.5', 1234.5],
  ['1.234,5', 1234.5],
  ['1,234,567.89', 1_234_567.89],
  ['2500 colones', 2500],
  ['gratis', 0],
  [null, 0],
])('the cell %j holds %d', (cell, number) => {
  expect(readCellNumber(cell)).toBe(number);
});

test('titles may stand below some notes, with accents, capitals and colons', () => {
  const { lines, order } = readInvoiceRows([
    ['Pedido de la semana'],
    [null, null],
    ['CÓDIGO:', 'Nombre de Ingrediente', 'Categoría', 'Unidad', 'Costo', 'Cantidad a guardar'],
    [' A-1 ', ' Arroz ', 'Comida', 'G', '1,2', 5000],
    [],
    [77, 'Ron', 'Bebidas', 'Unidad', null, null],
  ]);
  expect(order).toBeUndefined();
  expect(lines).toMatchObject([
    {
      id: 'product-0',
      name: 'Arroz',
      providerCode: 'A-1',
      ingredientCategory: 'food',
      ingredientUnit: 'g',
      cost: 1.2,
      stock: 5000,
      price: undefined,
    },
    { id: 'product-1', name: 'Ron', providerCode: '77', cost: 0, stock: 0 },
  ]);
  expect(lines[1]?.ingredientUnit ?? lines[1]?.ingredientCategory).toBeUndefined();
});

test.each([
  ['no titles in the first ten rows', [...Array(10).fill([]), ['Nombre de producto'], ['Arroz']]],
  [
    'no rows below the titles',
    [
      ['Nombre de producto', 'Costo'],
      [null, 500],
    ],
  ],
  ['more rows than a page can show', [['Nombre de producto'], ...Array(2001).fill(['Arroz'])]],
])('a sheet with %s is refused', (_, rows) => {
  expect(() => readInvoiceRows(rows)).toThrow(/not found|No products|Too many/);
});
