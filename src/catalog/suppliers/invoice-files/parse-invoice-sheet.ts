import { plainText } from '../../../i18n/plain-text';
import { INGREDIENT_UNITS } from '../../ingredients/ingredient-units';
import { type ImportedInvoice, type ImportedInvoiceLine, leadingNumber } from './imported-invoice';

type Cell = unknown;

/** The titles of the import template, without accents and marks. */
const COLUMNS = new Map<string, keyof ImportedInvoiceLine>([
  ['nombre de ingrediente', 'name'],
  ['nombre de producto', 'name'],
  ['categoria', 'ingredientCategory'],
  ['unidad', 'ingredientUnit'],
  ['costo', 'cost'],
  ['precio', 'price'],
  ['minimo en inventario', 'minimumStockLevel'],
  ['cantidad a guardar', 'stock'],
  ['notas', 'notes'],
  ['codigo', 'providerCode'],
]);

const INGREDIENT_TYPES = new Map([
  ['comida', 'food' as const],
  ['bebida', 'drink' as const],
]);

/** The page has to show them all. */
const MOST_LINES = 2000;

/** Some write a few notes above the titles. */
const TITLES_WITHIN = 10;

const readCellText = (cell: Cell) => String(cell ?? '').trim();

const normalize = (cell: Cell) =>
  plainText(readCellText(cell))
    .replace(/[^a-z0-9]+/g, ' ')
    .trim();

const isUnit = (text: string): text is keyof typeof INGREDIENT_UNITS =>
  Object.hasOwn(INGREDIENT_UNITS, text);

export function readCellNumber(cell: Cell) {
  if (typeof cell === 'number') return Number.isFinite(cell) ? cell : 0;
  const text = readCellText(cell);
  // Of two different marks, the first separates thousands.
  const thousands = text.lastIndexOf(',') > text.lastIndexOf('.') ? /\./g : /,(?=.*\.)/g;
  return leadingNumber(text.replace(thousands, '').replace(',', '.'));
}

function findColumns(row: readonly Cell[]) {
  const columns = new Map<keyof ImportedInvoiceLine, number>();
  row.forEach((cell, place) => {
    const field = COLUMNS.get(normalize(cell));
    if (field && !columns.has(field)) columns.set(field, place);
  });
  return columns;
}

/** Reads a sheet that follows the import template. */
export function readInvoiceRows(rows: readonly (readonly Cell[])[]): ImportedInvoice {
  const titles = rows.slice(0, TITLES_WITHIN).findIndex((row) => findColumns(row).has('name'));
  if (titles === -1) throw new Error('Required columns not found');
  const columns = findColumns(rows[titles] ?? []);

  const lines = rows.slice(titles + 1).flatMap((row) => {
    const cell = (field: keyof ImportedInvoiceLine) => row[columns.get(field) ?? -1];
    const name = readCellText(cell('name'));
    if (!name) return [];
    const unit = normalize(cell('ingredientUnit'));
    return {
      name,
      cost: readCellNumber(cell('cost')),
      stock: readCellNumber(cell('stock')),
      providerCode: readCellText(cell('providerCode')),
      price: columns.has('price') ? readCellNumber(cell('price')) : undefined,
      minimumStockLevel: readCellNumber(cell('minimumStockLevel')),
      notes: readCellText(cell('notes')),
      ingredientCategory: INGREDIENT_TYPES.get(normalize(cell('ingredientCategory'))),
      ingredientUnit: isUnit(unit) ? unit : undefined,
    };
  });
  if (lines.length === 0) throw new Error('No products found in Excel');
  if (lines.length > MOST_LINES) throw new Error('Too many products in Excel');
  return { lines: lines.map((line, position) => ({ id: `product-${position}`, ...line })) };
}
